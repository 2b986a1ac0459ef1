using Vorax.Content.Arenas;
using Vorax.Content.Training;
using Cap = Vorax.GameSettings.DisplayRefreshRate;

namespace Vorax.Scenarios;

/// <summary>The same pull at every choice of the setting that limits pictures a second, and on a slow machine: nobody may fly better for it.</summary>
public sealed class RopeScenario : Scenario
{
    private const double MostDifference = 0.02;
    private const float PullSeconds = 3;

    /// <summary>Metres a second of the lantern that flies away.</summary>
    private const float Leaving = 25;

    /// <summary>Pictures a second of a machine that can do no more.</summary>
    private const float Slow = 30;

    /// <summary>Pictures a second of somebody whose display is faster than any choice.</summary>
    private const float Unlimited = 144;

    private const float HighestChange = 100;

    /// <summary>Degrees round the line between two lanterns: half a turn carries him over it.</summary>
    private const float MostWhirl = 270;

    /// <summary>Of each kind of situation with two ropes.</summary>
    private const int Tries = 200;
    private const int ShortTries = 25;

    private static readonly float[] Gaps = [30, 60, 90, 120];
    private static readonly float[] BothHeld = [0.1f, 0.3f, 0.5f];

    private static readonly string[] SameEverywhere = ["pull", "slow_pull", "moving_hook"];

    private GrapplePlayer player = null!;
    private RopeTrials rope = null!;

    public override string Name => "rope";

    public override string About => "pulls, slow motion, moving hooks and two ropes at once at all limits of pictures a second";

    public override float Seconds => 10_000;

    public override float FrameRate => 72;

    public override IReadOnlyList<float> OtherFrameRates => IsShort ? [Slow, Unlimited] : [Slow, 90, 120, Unlimited];

    public override void Build() => FreeArena.Load(World, Straits.Arena with { Walls = new Bounds(Vector3.Zero, new Vector3(5000)) });

    public override IEnumerator<Wait> Script()
    {
        yield return Wait.Seconds(0.2f);
        GameSettingsManager.displayRefreshRate = MathF.Round(1 / World.Clock.UnscaledDeltaTime) switch
        {
            72 => Cap.HZ_72,
            90 => Cap.HZ_90,
            120 => Cap.HZ_120,
            _ => Cap.Display,
        };
        player = World.FindAny<GrapplePlayer>()!;
        rope = new RopeTrials(World, player, Player);
        var lantern = HookPointTemplate.Template.Create(RopeTrials.Hook);
        yield return Wait.Run(Pull("pull", inSlowMotion: false));
        yield return Wait.Run(Pull("slow_pull", inSlowMotion: true));
        yield return Wait.Run(ChangeLanterns());
        yield return Wait.Run(HoldTwoRopes(lantern));
        yield return Wait.Run(HangOnMoving(lantern));
    }

    // In seconds of the player, who looks at his watch.
    private IEnumerator<Wait> Pull(string name, bool inSlowMotion)
    {
        yield return Wait.Run(rope.HookFrom(RopeTrials.Hook - new Vector3(0, 300, 0)));
        if (inSlowMotion)
        {
            player.remainingSlowmoTime = SlowmoEnergy.Most;
            Player.Hold(PlayerAction.SlowMotion);
            yield return Wait.RealSeconds(PullSeconds);
        }
        float before = Vector3.Distance(player.Position, RopeTrials.Hook);
        double start = World.Clock.Time;
        Player.Hold(PlayerAction.Pull);
        yield return Wait.RealSeconds(PullSeconds);
        Figure(name, (before - Vector3.Distance(player.Position, RopeTrials.Hook)) / (World.Clock.Time - start), "m/s");
        Player.ReleaseAll();
        yield return Wait.Seconds(1);
    }

    private IEnumerator<Wait> ChangeLanterns()
    {
        var change = new LanternChange(World, player, Player, rope);
        foreach (float gap in Gaps)
        {
            foreach (float seconds in BothHeld)
            {
                yield return Wait.Run(change.Try(gap, seconds, pulls: false));
                yield return Wait.Run(change.Try(gap, seconds, pulls: true));
            }
        }
        Figure("lost_ropes", change.LostRopes, $"of {change.Tries} changes");
        Figure("change_rise", change.HighestRise, "m above both lanterns");
        Figure("change_whirl", change.LongestWhirl, "degrees round the line between them");
        Check("change_keeps_rope", change.LostRopes == 0, $"{change.LostRopes} of {change.Tries} new ropes were let go of by themselves");
        Check("change_rise", change.HighestRise < HighestChange, $"flung {change.HighestRise:0} m above both lanterns");
        Check("change_whirl", change.LongestWhirl < MostWhirl, $"whirled {change.LongestWhirl:0} degrees round the line between them");
    }

    private IEnumerator<Wait> HoldTwoRopes(GameObject lantern)
    {
        var atlas = new RopeAtlas(World, player, Player, rope, lantern);
        foreach (var (name, situation, mostWrong) in atlas.Kinds)
        {
            yield return Wait.Run(atlas.Fly(situation, IsShort ? ShortTries : Tries));
            Figure($"{name}_wrong", atlas.ShareWrong * 100, "% end otherwise than he means");
            Check(name, atlas.ShareWrong < mostWrong, $"{atlas.ShareWrong:0%} end otherwise than he means");
        }
    }

    private IEnumerator<Wait> HangOnMoving(GameObject lantern)
    {
        yield return Wait.Run(rope.HookFrom(RopeTrials.Hook - new Vector3(0, 60, 0)));
        var start = player.Position;
        lantern.Add<Drifting>();
        yield return Wait.Seconds(3);
        Figure("moving_hook", player.Position.Z - start.Z, "m that it takes somebody along");
        Player.ReleaseAll();
    }

    public override void Compare(float otherFrameRate, Figures here, Figures there)
    {
        foreach (string name in SameEverywhere)
            Check($"same_{name}", Math.Abs(there[name] / here[name] - 1) <= MostDifference, $"{there[name]:0.00} instead of {here[name]:0.00}");
    }

    private sealed class Drifting : Component
    {
        protected override void OnPhysicsStep() => Position += Vector3.UnitZ * (Leaving * Clock.PhysicsDelta);
    }
}
