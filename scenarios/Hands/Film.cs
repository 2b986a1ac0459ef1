/*
 * Turns the run of a player into counts by name and, if a file is given, into a log with times.
 * Watch runs after each frame and lets the watchers of ropes, flight, words and enemies compare
 * the present with what they kept from earlier frames. Events for damage, throws, contacts and
 * sounds add their notes in between. Note counts and writes, while Write only writes. Dispose must
 * be called at the end, to stop listening to the world's sounds and close the log.
 */
using System.Globalization;

namespace Vorax.Scenarios;

/// <summary>
/// Follows somebody who plays, and keeps what he does, hears, reads and suffers, with times. What he would wonder about is counted: ropes that
/// let go by themselves, flights that nobody asked for, keys that do nothing, deaths that he could not see coming.
/// </summary>
internal sealed class Film : IDisposable
{
    private const string Flung = "flung";
    private const string Whirled = "second of being whirled round";
    private const string DeadHook = "hook key does nothing";

    /// <summary>It was thrown at a lantern.</summary>
    public const string Missed = "hook flies into the blue";

    /// <summary>What nobody asks for, whatever his habit, and how often an hour it may befall him.</summary>
    public static readonly (string What, int MostAnHour)[] Troubles = [(Flung, 15), (Whirled, 90), (DeadHook, 15), (Missed, 150)];

    private const float HighFlight = 100;
    private const float Jolt = 40;
    private const double SecondsOfJolt = 0.1;

    /// <summary>Degrees a second by which nobody can tell any more where he flies.</summary>
    private const float Whirl = 720;
    private const double DeadKey = 1;
    private const double BetweenLines = 1;
    private const double LongestLost = 4;
    private const float Still = 1;
    private const float FarthestGround = 400;
    private const double LongestStill = 1;

    /// <summary>A zip takes the ropes, and throws whoever asked for it.</summary>
    private const double SecondsOfZip = 1;

    private readonly World world;
    private readonly TextWriter? paper;
    private readonly Dictionary<string, int> counts = [];
    /// <summary>
    /// Index 0 is the left hand and 1 the right, here and in the arrays below.
    /// </summary>
    private readonly PlayerAction[] hooks = [PlayerAction.HookLeft, PlayerAction.HookRight];
    private readonly bool[] wasHeld = new bool[2];
    private readonly GameObject?[] lastBitten = new GameObject?[2];
    private readonly bool[] wasHooked = new bool[2];
    private readonly double[] inVainSince = new double[2];
    private GrapplePlayer? rig;
    private LostSight? sight;
    private double lostSince;
    private EntityManager? registry;
    private Hints? hints;
    private Hints.Hint? hint;
    private string? overlay;
    private string? waitsFor;
    private string? status;
    private Vector3 speedBefore;
    private double speedAt;
    private float leftAt;
    private bool isHigh;
    private Vector3 course;
    private float swerved;
    private double whirled;
    private int touches;
    private double nextLine;
    /// <summary>
    /// So far back that no zip seems to be under way at the start.
    /// </summary>
    private double zippedAt = double.NegativeInfinity;
    private double stuckSince;
    private double began = double.NaN;

    /// <param name="file">Where to keep it; none: it is only counted.</param>
    public Film(World world, string? file)
    {
        this.world = world;
        // Flushed line by line, so that the log is there up to the last line even if the run
        // breaks off.
        if (file is not null)
            paper = new StreamWriter(file) { AutoFlush = true };
        world.Sound.Posted += Hear;
    }

    /// <summary>Seconds of play.</summary>
    public double Seconds { get; private set; }

    public IReadOnlyDictionary<string, int> Counts => counts;

    public int Count(string what) => counts.GetValueOrDefault(what);

    /// <summary>Call it once a frame of play, after the frame.</summary>
    public void Watch(GrapplePlayer player)
    {
        // Follow subscribes to events of the player, so it runs when the player changes and not
        // each frame; otherwise one hit would be noted many times.
        if (rig != player)
            Follow(player);
        // Renewed while the key is held or the zip lasts, so IsZipping stays true for one second
        // after the last such frame.
        if (world.Actions[PlayerAction.Zip].Held || player.blinkActive)
            zippedAt = Now;
        // Each level has its own.
        if (registry != EntityManager.Instance)
        {
            registry = EntityManager.Instance;
            registry!.OnReboundReported += NoteThrow;
        }
        began = double.IsNaN(began) ? player.Clock.UnscaledTime : began;
        // In menus and pauses neither Seconds nor the watchers go on, so a rate by the hour refers
        // to play alone.
        if (player.state != GrapplePlayer.PlayerState.Play || TimeManager.isPaused)
            return;
        Seconds += player.Clock.UnscaledDeltaTime;
        for (int i = 0; i < hooks.Length; i++)
            WatchRope(i, i == 0 ? player.handLeft : player.handRight);
        WatchFlight(player);
        ReadWords(player);
        WatchEnemies();
        if (Now < nextLine)
            return;
        nextLine = Now + BetweenLines;
        Write($"at {player.Position:0} {player.speed:0} m/s, {HeightOver(player):0} m up, health {player.health:0.#}, ropes {Tell(player.handLeft)} {Tell(player.handRight)}{(world.Actions[PlayerAction.Pull].Held ? ", pulls" : "")}"
            + $"{(player.slowmoActive ? ", slow" : "")}{(player.isOnFeet ? ", on feet" : "")}{(player.IsHeld ? ", held" : "")}");
    }

    /// <summary>
    /// With no ground within 400 below him, the height over zero stands in.
    /// </summary>
    private float HeightOver(GrapplePlayer player) =>
        world.Physics.Raycast(player.Position, -Vector3.UnitY, out var ground, FarthestGround, Layers.Mask(Layers.Environment)) ? ground.Distance : player.Position.Y;

    /// <summary>
    /// The first text is the key of the count, so what differs from time to time, such as speeds
    /// and places, belongs in the second, or each case would be counted by itself.
    /// </summary>
    public void Note(string what, string more = "")
    {
        counts[what] = Count(what) + 1;
        Write($"** {what} {more}");
    }

    public void Dispose()
    {
        world.Sound.Posted -= Hear;
        paper?.Dispose();
    }

    private static string Tell(PlayerHand hand) =>
        hand.activeGrappleGun is { isHooked: true, hook: { } hook } gun ? $"{Vector3.Distance(hook.Position, gun.Position):0} m to {hook.Position:0}" : "-";

    private bool IsZipping => Now < zippedAt + SecondsOfZip;

    private double Now => world.Clock.UnscaledTime;

    private void Follow(GrapplePlayer player)
    {
        rig = player;
        hints = player.Get<Hints>();
        sight = new LostSight(player);
        player.OnDamageReported += Suffer;
        player.OnRespawn += () => Note("respawn");
        player.OnZip += _ => Note("zip");
        player.OnEnvironmentContactsChanged += touched => Touch(player, touched.Count);
    }

    // That takes both ropes away.
    private void NoteThrow(ReboundSurface surface, PlayerEntity thrown)
    {
        if (thrown != rig)
            return;
        Note(surface.arenaBounds ? "thrown back by the outer wall" : "thrown back", $"{speedBefore.Length():0} m/s");
        // Forgets the ropes, so that WatchRope does not take their loss for ropes that let go by
        // themselves.
        Array.Clear(wasHooked);
    }

    private void Touch(GrapplePlayer player, int count)
    {
        // Only a new contact counts, not one that ends. speedBefore is a sample up to about a
        // tenth of a second old, so it usually still tells the speed before the impact.
        if (count > touches)
            Note("touches", $"{player.environmentContacts[^1].Name} at {speedBefore.Length():0} m/s, flies on at {player.speed:0} m/s");
        touches = count;
    }

    private void WatchRope(int side, PlayerHand hand)
    {
        bool isHeld = world.Actions[hooks[side]].Held;
        // Whoever throws anew at once has let go himself, and a zip takes both ropes.
        if (!wasHeld[side] || IsZipping)
            wasHooked[side] = false;
        wasHeld[side] = isHeld;
        bool isHooked = hand.isHooked;
        var gun = hand.activeGrappleGun;
        // The rope was there a frame ago and is gone now, though the key was held in both frames
        // and nobody holds the player. If he lets go of the key, isHeld is false and nothing is
        // noted.
        if (wasHooked[side] && !isHooked && isHeld && !rig!.IsHeld)
            Note("rope let go by itself", $"{(side == 0 ? "left" : "right")}, {rig.speed:0} m/s, other {((side == 0 ? rig.handRight : rig.handLeft).isHooked ? "hooked" : "free")}, {Describe(lastBitten[side])}");
        wasHooked[side] = isHooked;
        // Kept after the rope is gone, so that the note can tell what it was fixed to.
        if (isHooked)
            lastBitten[side] = gun?.hook?.bitten;
        // A hook that flies or misses is heard; a key without anything is not.
        if (!isHeld || isHooked || gun?.hook is not null || rig!.IsHeld)
            inVainSince[side] = Now;
        // The time moves along while the key is up, a hook flies or bites, or the player is held.
        // So only a full second of pressing in vain gets here, and starting anew below notes each
        // further second.
        if (Now - inVainSince[side] < DeadKey)
            return;
        Note(DeadHook, $"{(side == 0 ? "left" : "right")}, {gun?.grappleGunState}");
        inVainSince[side] = Now;
    }

    private string Describe(GameObject? thing) =>
        thing.Exists() && thing.Active ? $"{thing.Name} {Vector3.Distance(rig!.Position, thing.Position):0} m away" : "what it held is gone";

    private void WatchFlight(GrapplePlayer player)
    {
        var velocity = player.Velocity;
        // Speeds are compared over at least a tenth of a second and not between frames, so the
        // frame rate matters little. From 30 to 75 m/s is a gain of 45 and counts as flung; the
        // same loss counts only on a rope.
        if (Now > speedAt + SecondsOfJolt)
        {
            if (velocity.Length() - speedBefore.Length() > Jolt && !player.IsHeld && !IsZipping)
                Note(Flung, $"from {speedBefore.Length():0} to {velocity.Length():0} m/s at {player.Position:0}");
            if (speedBefore.Length() - velocity.Length() > Jolt && player.isHooked)
                Note("stopped by a rope", $"from {speedBefore.Length():0} to {velocity.Length():0} m/s at {player.Position:0}");
            // Must run before speedAt is renewed, as it needs the length of the span just ended.
            WatchWhirl(Now - speedAt);
            (speedBefore, speedAt) = (velocity, Now);
        }
        // Adds up the turns between frames, so that a full circle counts as 360 degrees, though
        // the course is the same at its end.
        swerved += Maths.Angle(course, velocity);
        course = velocity;
        bool isStuck = player.isHooked && player.speed < Still && world.Actions[PlayerAction.Pull].Held && !player.IsHeld;
        stuckSince = isStuck ? stuckSince : Now;
        if (Now > stuckSince + LongestStill)
        {
            // Never reached by the clock, so one standstill gives one note; as soon as he moves or
            // stops pulling, the time starts afresh.
            stuckSince = double.PositiveInfinity;
            Note("pulls and stays where he is", $"at {player.Position:0.0}");
        }
        // Whatever carries or holds him renews the height to measure from. If he leaves a rope at
        // 60, he is noted once above 160, and again only after something has reset isHigh.
        if (player.isHooked || player.isOnFeet || player.isBoosting || player.IsHeld || !player.isStarted)
            (leftAt, isHigh) = (player.Position.Y, false);
        else if (!isHigh && player.Position.Y > leftAt + HighFlight)
        {
            isHigh = true;
            Note("flies up 100 m without a rope", $"{player.speed:0} m/s");
        }
    }

    private void WatchWhirl(double seconds)
    {
        // Over a tenth of a second the limit is 72 degrees. The spans above it are added up even
        // if calmer ones lie between, and a note is due when they make a second.
        whirled += swerved > Whirl * seconds ? seconds : 0;
        swerved = 0;
        if (whirled < 1)
            return;
        Note(Whirled, $"{rig!.speed:0} m/s");
        // Takes off only the second that was noted, so the rest counts towards the next.
        whirled--;
    }

    private void WatchEnemies()
    {
        // Online there is always something else to do.
        if (world.Network is not null || sight!.SeesWay)
            lostSince = Now;
        if (Now < lostSince + LongestLost)
            return;
        // Starts anew, so while he still sees no way to them the note returns every four seconds
        // or so.
        lostSince = Now;
        Note("has lost his enemies", string.Join(", ", EntityManager.Instance!.enemies.Where(static enemy => enemy.canBeTargeted).Select(enemy => $"{enemy.Object.Name} at {enemy.Position:0}")));
    }

    private void ReadWords(GrapplePlayer player)
    {
        if (hints?.current != hint)
        {
            hint = hints?.current;
            if (hint is not null)
                Note($"reads hint {hint}");
        }
        string? line = player.hudController?.textOverlayText?.Get<ITextElement>()?.Text;
        if (line != overlay && !string.IsNullOrEmpty(line))
            Note($"reads \"{line.ReplaceLineEndings(" ")}\"");
        // Kept even when empty, so a text that vanishes and comes back counts as read again.
        overlay = line;
        string? cause = player.hudController?.countdown?.tmpTitle.Text;
        if (cause != waitsFor && !string.IsNullOrEmpty(cause))
            Note($"reads \"{cause.ReplaceLineEndings(" ")}\"");
        waitsFor = cause;
        string? told = GameEventManager.Instance?.statusLine;
        // Only written and not counted, unlike the overlay and the countdown.
        if (told != status && !string.IsNullOrEmpty(told))
            Write($"reads status \"{told}\"");
        status = told;
    }

    private void Suffer(PlayerEntity? by, PlayerEntity suffers, DamageTypes kind, float damage)
    {
        string from = "";
        if (by is not null && rig is not null)
        {
            // Gives the direction as seen from where the player looks, which tells whether he
            // could have seen it coming.
            var (right, up) = new Gaze(rig, new ScriptedActions(), 0).To(by.Position);
            from = $"from {Vector3.Distance(by.Position, rig.Position):0} m, {right:0} degrees to the right and {up:0} up";
        }
        // Who and how make the key; damage, distance and health left go into the second text, so
        // that like hits are counted together.
        Note($"{(rig!.health <= 0 ? "killed" : "hurt")} by {NameOf(by)} {kind}", $"{damage:0.#} {from}, {rig.health:0.#} left");
    }

    // Giants, their limbs and turrets are of no type.
    private static string? NameOf(PlayerEntity? by) => by is { type: PlayerEntity.PlayerEntityType.Unknown } ? by.Object.Name : by?.type.ToString();

    /// <summary>
    /// Gets each sound the world posts and passes over those it does not know. An announcement is
    /// counted under what follows the prefix.
    /// </summary>
    private void Hear(string sound, GameObject? on)
    {
        if (sound.StartsWith("Player_UI_Announce_", StringComparison.Ordinal))
            Note($"hears {sound["Player_UI_Announce_".Length..]}");
        else if (sound == "Player_UI_Play_Grapple_Miss")
            Note(Missed);
        else if (sound == "Player_UI_Cant_Grapple_No_Energy")
            Note("is refused slow motion or a zip");
    }

    private void Write(string line)
    {
        if (paper is null)
            return;
        // Sounds are heard from the constructor on, so a line may come before the first Watch has
        // set began; it then bears the plain time of the clock.
        double at = Now - (double.IsNaN(began) ? 0 : began);
        paper.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{at,8:0.00} {line}"));
    }
}
