namespace Vorax.UI;

/// <summary>
/// Says in a few words what would help at this moment, and points at what it is about, until the player has understood it. From then on
/// it is silent, also after the next start of the program, unless he is lost without it.
/// </summary>
public sealed class Hints : Component
{
    public enum Hint
    {
        Hook,
        Pull,
        LetGo,
        Shoot,
        Zip,
        SlowTime,
        Boost,
        Bomb,
    }

    private const float TextSize = 30;
    private const float BoxHeight = 56;
    private const float BelowCenter = 200;
    private const float ShowTime = 0.15f;

    private const float FarthestLantern = 160;
    private const float FarthestPrey = 130;

    /// <summary>A lantern that hangs lower than this above the player only leads down.</summary>
    private const float LeastRise = 10;
    private const float LongEnoughOnRope = 1.3f;
    private const float SpeedToKeep = 20;

    /// <summary>Whoever holds a key no longer than this has only tapped it.</summary>
    private const float LongestTap = 0.3f;

    /// <summary>Who goes without a rope for so long has forgotten how to get one.</summary>
    private const float ForgottenAfter = 5;

    /// <summary>Who hangs about for so long has forgotten to pull.</summary>
    private const float LongestHanging = 7;

    /// <summary>Whoever has seen in a match for so long what he could do as well does not want to do it now.</summary>
    private const float LongestAdvice = 15;

    /// <summary>After so many matches of that he need not be told again.</summary>
    private const int MatchesInVain = 3;

    /// <summary>With less of his health the player could do with a bomb.</summary>
    private const float HealthForBomb = 0.4f;

    /// <summary>Seconds in which that is read, in pieces as well: enemies come and go. It is said once.</summary>
    private const float BombIsRead = 6;

    private const float TimeToRead = 2;

    /// <summary>How much better another thing must be before the player is pointed at that, and metres that one may move in a frame.</summary>
    private const float Stubbornness = 0.25f;
    private const float FarthestMove = 3;

    /// <summary>Each as often as it takes to know it, in the order of <see cref="Hint"/>.</summary>
    private static readonly int[] TimesToLearn = [2, 2, 2, 2, 1, 1, 2, 1];

    /// <summary>As they are kept.</summary>
    private static readonly string[] Names = Enum.GetNames<Hint>();

    /// <summary>Kept once for each match that has told him in vain: few play three in a row.</summary>
    private static readonly string[] NamesInVain = [.. Names.Select(static name => name + "?")];

    private readonly int[] done = new int[TimesToLearn.Length];

    /// <summary>Seconds for which he has been doing each.</summary>
    private readonly float[] lasting = new float[TimesToLearn.Length];
    private KeyText[] words = [];

    // Going through the registry's own collections would leave garbage in every frame.
    private readonly List<HookPoint> points = [];
    private readonly List<GrappleEnemy> enemies = [];

    public GrapplePlayer player = null!;
    public Color keyColor = Color.White;

    private Hint? shown;
    private float visible;
    private float onRope;
    private float offRope;
    private float advised;
    private float toldToPull;
    private float readOfLast;
    private float readOfBomb;
    private long gaveWay;

    /// <summary>What is being said, if anything.</summary>
    public Hint? current { get; private set; }

    /// <summary>The place of what it is about.</summary>
    public Vector3 thing { get; private set; }

    /// <summary>What it is about may be gone before the words have been read.</summary>
    public bool isThingThere { get; private set; }

    private static List<string> Understood => PersistentData.data.understoodHints;

    protected override void OnStart()
    {
        words = [.. Enum.GetValues<Hint>().Select(hint => new KeyText(IdOf(hint), $"<b><color=#{keyColor.ToHex()}>", "</color></b>"))];
        foreach (var hand in player.playerHands)
            hand.OnUnhooked += LearnToLetGo;
        player.OnZip += _ => Learn(Hint.Zip);
        player.OnKill += () => Learn(Hint.Shoot);
        player.OnSceneBegun += BeginScene;
    }

    /// <summary>In this frame something longer stands in the same place, which is read first.</summary>
    public void GiveWay() => gaveWay = Clock.FrameNumber;

    // Each match has its own patience.
    private void BeginScene()
    {
        current = shown = null;
        onRope = offRope = advised = toldToPull = visible = 0;
    }

    private void Learn(Hint hint)
    {
        if (Knows(hint) || ++done[(int)hint] < TimesToLearn[(int)hint])
            return;
        // Whoever clears his progress learns it anew.
        done[(int)hint] = 0;
        Understood.Add(Names[(int)hint]);
    }

    // A hand also tells that it lets go when there was nothing to let go of.
    private void LearnToLetGo()
    {
        if (onRope > 0 && player.rigidbody!.Velocity.Y > 0 && player.speed > SpeedToKeep)
            Learn(Hint.LetGo);
    }

    private void LearnByHolding(Hint hint, bool isDoing, float longestTap = LongestTap)
    {
        ref float seconds = ref lasting[(int)hint];
        float before = seconds;
        seconds = isDoing ? before + Clock.UnscaledDeltaTime : 0;
        if (before <= longestTap && seconds > longestTap)
            Learn(hint);
    }

    private void Advise(Hint hint, ref float seconds)
    {
        bool hadPatience = seconds < LongestAdvice;
        seconds += Clock.UnscaledDeltaTime;
        if (!hadPatience || seconds < LongestAdvice || Knows(hint))
            return;
        Understood.Add(NamesInVain[(int)hint]);
        if (TimesInVain(hint) >= MatchesInVain)
            Understood.Add(Names[(int)hint]);
    }

    // Apart from the above, where the closure would be made in each frame.
    private static int TimesInVain(Hint hint) => Understood.Count(told => told == NamesInVain[(int)hint]);

    // What the player does not have yet need not be learned.
    private bool IsDue(Hint hint) => advised < LongestAdvice && !Knows(hint) && hint switch
    {
        Hint.Zip => UnlockManager.hasZip,
        Hint.SlowTime => UnlockManager.hasSlowmo,
        Hint.Boost => player.hasBooster,
        _ => true,
    };

    public static bool Knows(Hint hint) => Understood.Contains(Names[(int)hint]);

    protected override void OnLateFrame()
    {
        if (EntityManager.Instance is null || player.state != GrapplePlayer.PlayerState.Play || TimeManager.isPaused)
            return;
        onRope = player.isHooked ? onRope + Clock.DeltaTime : 0;
        // Whoever flies by his booster or stands on his feet needs none.
        offRope = player.isHooked || player.isBoosting || player.isOnFeet || player.IsHeld ? 0 : offRope + Clock.DeltaTime;
        LearnByHolding(Hint.Hook, player.isHooked);
        // A tap pulls as well.
        LearnByHolding(Hint.Pull, player.isHooked && World.Actions[PlayerAction.Pull].Held, longestTap: 0);
        LearnByHolding(Hint.SlowTime, player.slowmoActive);
        // The key that pulls on a rope lights it too, by taps that miss the rope.
        LearnByHolding(Hint.Boost, player.isBoosting);
        if (BombAbility.Instance is { isClearing: true } || readOfBomb > BombIsRead)
        {
            Learn(Hint.Bomb);
            readOfBomb = 0;
        }
        var last = current;
        var advice = IsMatchOver || IsToldOtherwise || player.IsHeld ? null : StayWithLast() ?? Choose();
        current = advice?.What;
        readOfLast = current == last ? readOfLast + Clock.UnscaledDeltaTime : 0;
        if (current is { } hint && hint != shown)
            (shown, visible) = (hint, 0);
        if (advice is { } given)
            (thing, isThingThere) = (given.Thing ?? thing, given.Thing is not null);
        if (current is Hint.Zip or Hint.SlowTime or Hint.Boost)
            Advise(current.Value, ref advised);
        if (current is Hint.Pull)
            Advise(Hint.Pull, ref toldToPull);
        readOfBomb += current is Hint.Bomb ? Clock.UnscaledDeltaTime : 0;
        visible = Math.Clamp(visible + (current is null ? -1 : 1) * Clock.UnscaledDeltaTime / ShowTime, 0, 1);
        if (shown is { } present && visible > 0)
            Draw(words[(int)present].GetValue());
    }

    // Between two ropes there is little time: what is not about them stays until it can be read.
    private Advice? StayWithLast()
    {
        if (current is not (Hint.Shoot or Hint.Zip or Hint.SlowTime or Hint.Boost) || Knows(current.Value) || readOfLast >= TimeToRead)
            return null;
        return new Advice(current.Value, current is Hint.Shoot or Hint.SlowTime ? FindPrey() : FindLantern());
    }

    /// <summary>What the moment calls for.</summary>
    private Advice? Choose()
    {
        if (!Knows(Hint.Bomb) && player.normalizedHealth < HealthForBomb && BombAbility.Instance is { bombCount: > 0 } && FindPrey() is { } near)
            return new Advice(Hint.Bomb, near);
        if (player.isHooked)
            return ChooseOnRope();
        if (!Knows(Hint.Hook) || (offRope > ForgottenAfter && !IsLesson))
            return player.isStarted || WaitsWithoutPrompt ? About(FindLantern(), Hint.Hook) : null;
        if ((!Knows(Hint.Pull) && toldToPull < LongestAdvice) || !player.isStarted)
            return null;
        // The key slows time at home: whoever reaches for it should know what it does here.
        if (IsDue(Hint.Boost))
            return player.remainingSlowmoTime > 0 ? About(FindLantern(), Hint.Boost) : null;
        if (!Knows(Hint.Shoot))
            return player.shootingEnabled ? About(FindPrey(), Hint.Shoot) : null;
        if (IsDue(Hint.Zip))
            return player is { zipEnabled: true, hasZip: true } ? About(FindLantern(), Hint.Zip) : null;
        return IsDue(Hint.SlowTime) && player.slowmoEnabled ? About(FindPrey(), Hint.SlowTime) : null;
    }

    private Advice? ChooseOnRope()
    {
        if ((player.leftGun?.hookPosition ?? player.rightGun?.hookPosition) is not { } hook)
            return null;
        if (!Knows(Hint.Hook) && onRope <= LongestTap)
            return new Advice(Hint.Hook, hook);
        bool hangsAbout = onRope > LongestHanging && player.speed < SpeedToKeep && !IsLesson;
        // Whoever has read it for so long likes to hang there.
        if ((!Knows(Hint.Pull) || hangsAbout) && (toldToPull < LongestAdvice || IsTaughtToPull))
            return new Advice(Hint.Pull, hook);
        if (!Knows(Hint.LetGo) && onRope > LongEnoughOnRope)
            return new Advice(Hint.LetGo, hook);
        return !Knows(Hint.Shoot) && player.shootingEnabled ? About(FindPrey(), Hint.Shoot) : null;
    }

    private static Advice? About(Vector3? found, Hint hint) => found is null ? null : new Advice(hint, found);

    private static bool IsMatchOver => !IsTaught && GameManager.Instance is { state: GameManager.GameState.Complete };

    /// <summary>What a match has earned him is taught after its end.</summary>
    private static bool IsTaught => UnlockManager.Instance is { isPlayingExperience: true };

    private static bool IsLesson => IsTaught || GameManager.Instance is { isTutorial: true };

    /// <summary>Without that nobody gets to the next step.</summary>
    private static bool IsTaughtToPull => TutorialBase.Instance
        is ComprehensiveTutorial { tutorialState: ComprehensiveTutorial.ComprehensiveTutorialState.Tension }
        or BasicMovementTutorial { tutorialState: BasicMovementTutorial.BasicMovementTutorialState.Tension };

    /// <summary>A lesson says by itself how each step begins.</summary>
    private bool IsToldOtherwise => (IsLesson && !player.isStarted) || Clock.FrameNumber - gaveWay <= 1;

    /// <summary>A match asks for the first hook by itself.</summary>
    private static bool WaitsWithoutPrompt => GameManager.Instance is not { fireGrapplesToStartText.ActiveSelf: true };

    private Vector3? FindLantern()
    {
        (float Value, Vector3? Place) best = (float.MaxValue, null);
        points.Clear();
        points.AddRange(EntityManager.Instance!.hookPoints);
        foreach (var point in points)
        {
            if (point.Position.Y > player.Position.Y + LeastRise)
                Consider(point.Position, FarthestLantern, ref best);
        }
        return best.Place;
    }

    private Vector3? FindPrey()
    {
        (float Value, Vector3? Place) best = (float.MaxValue, null);
        enemies.Clear();
        enemies.AddRange(EntityManager.Instance!.enemies);
        foreach (var enemy in enemies)
        {
            if (enemy.canBeTargeted)
                Consider(enemy.Position, FarthestPrey, ref best);
        }
        return best.Place;
    }

    // What the player looks at, more or less, and rather the near.
    private void Consider(Vector3 place, float farthest, ref (float Value, Vector3? Place) best)
    {
        float distance = Vector3.Distance(place, player.Position);
        var inView = player.hmdCamera.WorldToViewport(place);
        float aside = new Vector2((inView.X - 0.5f) * player.hmdCamera.Aspect, inView.Y - 0.5f).Length();
        float value = aside + distance / farthest * 0.3f - (Vector3.Distance(place, thing) < FarthestMove ? Stubbornness : 0);
        if (inView.Z > 0 && aside <= 0.5f && distance <= farthest && value < best.Value)
            best = (value, place);
    }

    /// <param name="Thing">The place of what it is about; none: that is gone.</param>
    private readonly record struct Advice(Hint What, Vector3? Thing);

    private static string IdOf(Hint hint) => hint switch
    {
        Hint.Hook => "hint_hook",
        Hint.Pull => "hint_pull",
        Hint.LetGo => "hint_let_go",
        Hint.Shoot => "hint_shoot",
        Hint.Zip => "hint_zip",
        Hint.Boost => "hint_boost",
        Hint.Bomb => "hint_bomb",
        _ => "hint_slow_time",
    };

    // The words stand still, so that they can be read in full flight.
    private void Draw(string text)
    {
        var canvas = World.Overlay.Hud;
        using var here = canvas.Move(canvas.Center, alpha: visible);
        var place = new Vector2(0, BelowCenter);
        if (isThingThere)
            PointingLine.Draw(canvas, player.hmdCamera, thing, place - new Vector2(0, BoxHeight / 2), keyColor);
        var style = new TextStyle(TextSize, Color.White) { Align = TextAlign.Center, Anchor = TextAnchor.Middle };
        canvas.Box(Rect.Around(place, TextMetrics.Measure(text, style).X + 40, BoxHeight), Color.Black.WithAlpha(0.55f), corner: 12);
        canvas.Text(text, place, style);
    }
}
