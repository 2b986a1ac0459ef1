using System.Numerics;
using Vorax.Campaign.Weapons;
using Vorax.Engine;

namespace Vorax.Campaign;

/// <summary>
/// Says in a few words what would help at this moment, and points at what it is about, until the player has done it. The keys
/// that it names are the ones that are bound.
/// </summary>
public sealed class Lessons : Component
{
    public enum Lesson
    {
        Hook,
        Pull,
        LetGo,
        Shoot,
        Zip,
        SlowTime,

        /// <summary>Where the way on is, said once where nothing else ends the flight.</summary>
        Leave,
    }

    private const float TextSize = 30;
    private const float BoxHeight = 56;
    private const float BelowCenter = 200;
    private const float MarkRadius = 26;
    private const float ShowTime = 0.15f;

    private const float FarthestLantern = 160;
    private const float FarthestPrey = 130;

    /// <summary>A lantern that hangs lower than this above the player only leads down.</summary>
    private const float LeastRise = 10;
    private const float LongEnoughOnRope = 1.3f;
    private const float SpeedToKeep = 20;

    /// <summary>Who goes without a rope for so long has forgotten how to get one.</summary>
    private const float ForgottenAfter = 5;
    private const float TimeToRead = 6;

    /// <summary>Each as often as it takes to know it, in the order of <see cref="Lesson"/>.</summary>
    private static readonly int[] TimesToLearn = [2, 2, 2, 2, 1, 1, 1];

    private readonly int[] done = new int[TimesToLearn.Length];
    private KeyText[] words = [];

    // Going through the registry's own collections would leave garbage in every frame.
    private readonly List<HookPoint> points = [];
    private readonly List<GrappleEnemy> enemies = [];

    public GrapplePlayer player = null!;
    public Color keyColor = Color.White;

    private Lesson? shown;
    private float visible;
    private float onRope;
    private float offRope;
    private float leaving;

    /// <summary>What is being said, if anything.</summary>
    public Lesson? current { get; private set; }

    /// <summary>The place of what it is about.</summary>
    public Vector3 thing { get; private set; }

    public bool isOver => !Array.Exists(Enum.GetValues<Lesson>(), IsDue);

    protected override void OnStart()
    {
        words = [.. Enum.GetValues<Lesson>().Select(lesson => new KeyText(IdOf(lesson), $"<b><color=#{keyColor.ToHex()}>", "</color></b>"))];
        foreach (var hand in player.playerHands)
        {
            hand.OnHooked += () => Learn(Lesson.Hook);
            hand.OnUnhooked += LearnToLetGo;
        }
        player.OnZip += _ => Learn(Lesson.Zip);
        player.OnSlowmoStarted += () => Learn(Lesson.SlowTime);
        player.OnKill += () => Learn(Lesson.Shoot);
    }

    private void Learn(Lesson lesson) => done[(int)lesson]++;

    // A hand also tells that it lets go when there was nothing to let go of.
    private void LearnToLetGo()
    {
        if (onRope > 0 && player.rigidbody!.Velocity.Y > 0 && player.speed > SpeedToKeep)
            Learn(Lesson.LetGo);
    }

    // What the player does not have yet need not be learned.
    private bool IsDue(Lesson lesson) => !Knows(lesson) && lesson switch
    {
        Lesson.Zip => UnlockManager.hasZip,
        Lesson.SlowTime => UnlockManager.hasSlowmo,
        _ => true,
    };

    private bool Knows(Lesson lesson) => done[(int)lesson] >= TimesToLearn[(int)lesson];

    protected override void OnLateFrame()
    {
        if (player.state != GrapplePlayer.PlayerState.Play || TimeManager.isPaused || UnlockManager.Instance is { isPlayingExperience: true })
            return;
        onRope = player.isHooked ? onRope + Clock.DeltaTime : 0;
        offRope = player.isHooked ? 0 : offRope + Clock.DeltaTime;
        if (player.isHooked && World.Actions[PlayerAction.Pull].Pressed)
            Learn(Lesson.Pull);
        current = IsMatchOver ? null : Choose();
        if (current is { } lesson && lesson != shown)
            (shown, visible) = (lesson, 0);
        visible = Math.Clamp(visible + (current is null ? -1 : 1) * Clock.UnscaledDeltaTime / ShowTime, 0, 1);
        if (shown is { } present && visible > 0)
            Draw(words[(int)present].GetValue());
        leaving += current == Lesson.Leave ? Clock.DeltaTime : 0;
        if (leaving > TimeToRead && !Knows(Lesson.Leave))
            Learn(Lesson.Leave);
    }

    /// <summary>The one lesson that the moment calls for; also finds the thing that it is about.</summary>
    private Lesson? Choose()
    {
        if (player.isHooked)
            return ChooseOnRope();
        if (!Knows(Lesson.Hook) || offRope > ForgottenAfter)
            return player.isStarted || WaitsWithoutPrompt ? If(FindLantern(), Lesson.Hook) : null;
        if (!Knows(Lesson.Pull) || !player.isStarted)
            return null;
        if (!Knows(Lesson.Shoot))
            return If(FindPrey(), Lesson.Shoot);
        if (IsDue(Lesson.Zip))
            return player is { zipEnabled: true, HasZip: true } ? If(FindLantern(), Lesson.Zip) : null;
        if (IsDue(Lesson.SlowTime))
            return player.slowmoEnabled ? If(FindPrey(), Lesson.SlowTime) : null;
        return !Knows(Lesson.Leave) && GameManager.Instance is { IsSandbox: true } ? Lesson.Leave : null;
    }

    private Lesson? ChooseOnRope()
    {
        if ((player.LeftGun?.HookPosition ?? player.RightGun?.HookPosition) is not { } hook)
            return null;
        thing = hook;
        if (!Knows(Lesson.Pull))
            return Lesson.Pull;
        if (!Knows(Lesson.LetGo) && onRope > LongEnoughOnRope)
            return Lesson.LetGo;
        return !Knows(Lesson.Shoot) ? If(FindPrey(), Lesson.Shoot) : null;
    }

    private static Lesson? If(bool holds, Lesson lesson) => holds ? lesson : null;

    private static bool IsMatchOver => GameManager.Instance is { state: GameManager.GameState.Complete };

    /// <summary>A match asks for the first hook by itself.</summary>
    private static bool WaitsWithoutPrompt => GameManager.Instance is not { fireGrapplesToStartText.ActiveSelf: true };

    private bool FindLantern()
    {
        float best = float.MaxValue;
        points.Clear();
        points.AddRange(EntityManager.Instance!.hookPoints);
        foreach (var point in points)
        {
            if (point.Position.Y > player.Position.Y + LeastRise)
                Consider(point.Position, FarthestLantern, ref best);
        }
        return best < float.MaxValue;
    }

    private bool FindPrey()
    {
        float best = float.MaxValue;
        enemies.Clear();
        enemies.AddRange(EntityManager.Instance!.enemies);
        foreach (var enemy in enemies)
        {
            if (enemy.canBeTargeted)
                Consider(enemy.Position, FarthestPrey, ref best);
        }
        return best < float.MaxValue;
    }

    // What the player looks at, more or less, and rather the near.
    private void Consider(Vector3 place, float farthest, ref float best)
    {
        float distance = Vector3.Distance(place, player.Position);
        var inView = player.hmdCamera.WorldToViewport(place);
        float aside = new Vector2((inView.X - 0.5f) * player.hmdCamera.Aspect, inView.Y - 0.5f).Length();
        float value = aside + distance / farthest * 0.3f;
        if (inView.Z <= 0 || aside > 0.5f || distance > farthest || value >= best)
            return;
        best = value;
        thing = place;
    }

    private static string IdOf(Lesson lesson) => lesson switch
    {
        Lesson.Hook => "lesson_hook",
        Lesson.Pull => "lesson_pull",
        Lesson.LetGo => "lesson_let_go",
        Lesson.Shoot => "lesson_shoot",
        Lesson.Zip => "lesson_zip",
        Lesson.SlowTime => "lesson_slow_time",
        _ => "lesson_leave",
    };

    // The words stand still, so that they can be read in full flight; a line leads to what they are about.
    private void Draw(string text)
    {
        var canvas = World.Overlay.Hud;
        using var here = canvas.Move(canvas.Center, alpha: visible);
        var inView = player.hmdCamera.WorldToViewport(thing);
        var mark = new Vector2(inView.X - 0.5f, 0.5f - inView.Y) * canvas.Size;
        var foot = new Vector2(0, BelowCenter - BoxHeight / 2);
        var way = mark - foot;
        if (shown != Lesson.Leave && inView.Z > 0 && way.Length() > MarkRadius)
        {
            canvas.Line(foot, mark - Vector2.Normalize(way) * MarkRadius, 2, keyColor.WithAlpha(0.45f));
            canvas.Ring(mark, MarkRadius, 2, keyColor.WithAlpha(0.8f));
        }
        var place = new Vector2(0, BelowCenter);
        var style = new TextStyle(TextSize, Color.White) { Align = TextAlign.Center, Anchor = TextAnchor.Middle };
        canvas.Box(Rect.Around(place, TextMetrics.Measure(text, style).X + 40, BoxHeight), Color.Black.WithAlpha(0.55f), corner: 12);
        canvas.Text(text, place, style);
    }
}
