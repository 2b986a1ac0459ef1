using System.Globalization;

namespace Vorax.Scenarios;

/// <summary>
/// Follows somebody who plays, and keeps what he does, hears, reads and suffers, with times. What he would wonder about is counted: ropes that
/// let go by themselves, flights that nobody asked for, keys that do nothing, deaths that he could not see coming.
/// </summary>
internal sealed class Film : IDisposable
{
    private const float HighFlight = 100;
    private const float Jolt = 40;
    private const double SecondsOfJolt = 0.1;

    /// <summary>Degrees a second by which nobody can tell any more where he flies.</summary>
    private const float Whirl = 720;
    private const double DeadKey = 1;
    private const double BetweenLines = 1;

    private readonly World world;
    private readonly TextWriter? paper;
    private readonly Dictionary<string, int> counts = [];
    private readonly PlayerAction[] hooks = [PlayerAction.HookLeft, PlayerAction.HookRight];
    private readonly GameObject?[] lastBitten = new GameObject?[2];
    private readonly bool[] wasHooked = new bool[2];
    private readonly double[] inVainSince = new double[2];
    private GrapplePlayer? rig;
    private Hints? hints;
    private Hints.Hint? hint;
    private string? overlay;
    private string? status;
    private Vector3 speedBefore;
    private double speedAt;
    private float leftAt;
    private bool isHigh;
    private Vector3 course;
    private float swerved;
    private double whirled;
    private double thrownBackAt = double.NegativeInfinity;
    private double nextLine;
    private double began = double.NaN;

    /// <param name="file">Where to keep it; none: it is only counted.</param>
    public Film(World world, string? file)
    {
        this.world = world;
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
        if (rig != player)
            Follow(player);
        began = double.IsNaN(began) ? player.Clock.UnscaledTime : began;
        if (player.state != GrapplePlayer.PlayerState.Play || TimeManager.isPaused)
            return;
        Seconds += player.Clock.UnscaledDeltaTime;
        for (int i = 0; i < hooks.Length; i++)
            WatchRope(i, i == 0 ? player.handLeft : player.handRight);
        WatchFlight(player);
        ReadWords(player);
        if (Now < nextLine)
            return;
        nextLine = Now + BetweenLines;
        Write($"at {player.Position:0} {player.speed:0} m/s, health {player.health:0.#}, ropes {(player.handLeft.isHooked ? "L" : "-")}{(player.handRight.isHooked ? "R" : "-")}"
            + $"{(player.slowmoActive ? ", slow" : "")}{(player.isOnFeet ? ", on feet" : "")}{(player.IsHeld ? ", held" : "")}");
    }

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

    private double Now => world.Clock.UnscaledTime;

    private void Follow(GrapplePlayer player)
    {
        rig = player;
        hints = player.Get<Hints>();
        player.OnDamageReported += Suffer;
        player.OnRespawn += () => Note("respawn");
        if (EntityManager.Instance is { } registry)
            registry.OnReboundReported += (_, thrown) => thrownBackAt = thrown == player ? Now : thrownBackAt;
        player.OnZip += _ => Note("zip");
    }

    private void WatchRope(int side, PlayerHand hand)
    {
        bool isHeld = world.Actions[hooks[side]].Held;
        bool isHooked = hand.isHooked;
        var gun = hand.activeGrappleGun;
        if (wasHooked[side] && !isHooked && isHeld && !rig!.IsHeld)
            Note(Now < thrownBackAt + SecondsOfJolt ? "rope lost to a wall" : "rope let go by itself", $"{(side == 0 ? "left" : "right")}, {rig.speed:0} m/s, other {((side == 0 ? rig.handRight : rig.handLeft).isHooked ? "hooked" : "free")}, {Describe(lastBitten[side])}");
        wasHooked[side] = isHooked;
        if (isHooked)
            lastBitten[side] = gun?.hook?.bitten;
        // A hook that flies or misses is heard; a key without anything is not.
        if (!isHeld || isHooked || gun?.hook is not null || rig!.IsHeld)
            inVainSince[side] = Now;
        if (Now - inVainSince[side] < DeadKey)
            return;
        Note("hook key does nothing", $"{(side == 0 ? "left" : "right")}, {gun?.grappleGunState}");
        inVainSince[side] = Now;
    }

    private string Describe(GameObject? thing) =>
        thing.Exists() && thing.Active ? $"{thing.Name} {Vector3.Distance(rig!.Position, thing.Position):0} m away" : "what it held is gone";

    private void WatchFlight(GrapplePlayer player)
    {
        var velocity = player.Velocity;
        if (Now > speedAt + SecondsOfJolt)
        {
            if (velocity.Length() - speedBefore.Length() > Jolt && !player.IsHeld)
                Note("flung", $"from {speedBefore.Length():0} to {velocity.Length():0} m/s at {player.Position:0}");
            if (speedBefore.Length() - velocity.Length() > Jolt && player.isHooked)
                Note("stopped by a rope", $"from {speedBefore.Length():0} to {velocity.Length():0} m/s at {player.Position:0}");
            WatchWhirl(Now - speedAt);
            (speedBefore, speedAt) = (velocity, Now);
        }
        swerved += Maths.Angle(course, velocity);
        course = velocity;
        if (player.isHooked || player.isOnFeet || player.isBoosting || player.IsHeld)
            (leftAt, isHigh) = (player.Position.Y, false);
        else if (!isHigh && player.Position.Y > leftAt + HighFlight)
        {
            isHigh = true;
            Note("flies up 100 m without a rope", $"{player.speed:0} m/s");
        }
    }

    private void WatchWhirl(double seconds)
    {
        whirled += swerved > Whirl * seconds ? seconds : 0;
        swerved = 0;
        if (whirled < 1)
            return;
        Note("second of being whirled round", $"{rig!.speed:0} m/s");
        whirled--;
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
        overlay = line;
        string? told = GameEventManager.Instance?.statusLine;
        if (told != status && !string.IsNullOrEmpty(told))
            Write($"reads status \"{told}\"");
        status = told;
    }

    private void Suffer(PlayerEntity? by, PlayerEntity suffers, DamageTypes kind, float damage)
    {
        string from = "";
        if (by is not null && rig is not null)
        {
            var (right, up) = new Gaze(rig, new ScriptedActions(), 0).To(by.Position);
            from = $"from {Vector3.Distance(by.Position, rig.Position):0} m, {right:0} degrees to the right and {up:0} up";
        }
        Note($"{(rig!.health <= 0 ? "killed" : "hurt")} by {by?.type} {kind}", $"{damage:0.#} {from}, {rig.health:0.#} left");
    }

    private void Hear(string sound, GameObject? on)
    {
        if (sound.StartsWith("Player_UI_Announce_", StringComparison.Ordinal))
            Note($"hears {sound["Player_UI_Announce_".Length..]}");
    }

    private void Write(string line)
    {
        if (paper is null)
            return;
        double at = Now - (double.IsNaN(began) ? 0 : began);
        paper.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{at,8:0.00} {line}"));
    }
}
