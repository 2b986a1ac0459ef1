using System.Numerics;
using Vorax.Campaign;
using Vorax.Content.Online;
using Vorax.Engine;
using Vorax.Multiplayer;
using EntityManager = Vorax.Campaign.EntityManager;

namespace Vorax.Scenarios;

/// <summary>
/// Somebody watches another player swing past on a server between them; something is damaged, and a third comes later. How true is
/// what they see?
/// </summary>
public sealed partial class OnlineScenario : Scenario
{
    private const float WayThere = 0.05f;
    private const float LostShare = 0.02f;
    private const float Unevenness = 0.004f;

    private const double FarthestPose = 0.3;
    private const double LongestDamage = 0.5;
    private const double LargestClockError = 0.005;
    private const double Most = 0.99;

    private const float SecondsBetweenHits = 0.4f;
    private const float SecondsToSettle = 3;

    // Beyond the lookout on which everybody begins.
    private static readonly Vector3 Goal = new(0, 150, 60);
    private static readonly Vector3 BeaconPlace = new(30, 150, -120);

    private readonly List<WorldBeside> others = [];
    private readonly List<Viewer> viewers = [];
    private readonly FlownPath path = new();
    private readonly Samples poseErrors = new();
    private readonly Samples clockErrors = new();
    private readonly Samples damageDelays = new();
    private MemoryNetwork network = null!;
    private WorldBeside server = null!;
    private WorldBeside pilot = null!;
    private Beacon beacon = null!;

    public override string Name => "online";

    public override string About => "two see each other on a server: how true poses, damage and clock are, and what visits leave behind";

    public override float Seconds => 400;

    private int AnySeed => World.Random.Range(0, int.MaxValue);

    private double Now => World.Clock.UnscaledTime;

    public override void Build()
    {
        network = new MemoryNetwork(AnySeed) { Delay = WayThere - Unevenness / 2, Jitter = Unevenness, Loss = LostShare };
        server = Add(80);
        using (server.World.Enter())
            Lobby.AddServer(LevelManager.Instance.plateauScene).Templates.Add(Beacon.Template);
        World.Create("Others").Add<Others>().Scenario = this;
        World.Shared<Lobby.LinkChoice>().Make = () => network.Link(worldBegan: 0);
        Join(World);
        pilot = Add(72);
        Join(pilot.World);
    }

    public override IEnumerator<Wait> Script()
    {
        yield return Wait.Run(Await("both_play", () => IsPlaying(World) && IsPlaying(pilot.World)));
        viewers.Add(new Viewer(this, World));
        Raise(server.World);
        pilot.World.Create("Bot").Add<Pilot>().Keys = pilot.Keys;
        yield return Wait.RealSeconds(SecondsToSettle);
        yield return Wait.Run(Watch(IsShort ? 5 : 20));

        var late = Add(60);
        Join(late.World);
        yield return Wait.Run(Await("third_plays", () => IsPlaying(late.World)));
        viewers.Add(new Viewer(this, late.World));
        yield return Wait.RealSeconds(SecondsToSettle);
        var seen = late.World.FindAny<Beacon>();
        Check("third_sees_damage", seen is { isAlive: true } && seen.data!.health <= beacon.data!.health + 1, $"{seen?.data?.health} where there is {beacon.data!.health}");
        yield return Wait.Run(Watch(IsShort ? 5 : 20));
        Judge();
    }

    public override void Finish() => others.ForEach(static other => other.World.Dispose());

    private WorldBeside Add(float frameRate)
    {
        var added = new WorldBeside(network, AnySeed, frameRate, Now);
        others.Add(added);
        return added;
    }

    private static void Join(World world)
    {
        using var turn = world.Enter();
        var session = Lobby.AddSession();
        session.Templates.Add(Beacon.Template);
        session.Object.Enter();
    }

    private static bool IsPlaying(World world)
    {
        using var turn = world.Enter();
        return Multiplayer.EntityManager.Instance is { localMultiplayerAvatar: not null, networkedPlayer: not null };
    }

    private void Raise(World world)
    {
        using var turn = world.Enter();
        var made = Beacon.Template.Create(BeaconPlace);
        world.Network!.Spawn(made);
        beacon = made.Get<Beacon>()!;
    }

    private IEnumerator<Wait> Watch(float seconds)
    {
        var gaze = new Gaze(EntityManager.Instance!.player!, Player, degreesPerSecond: 300);
        double end = Now + seconds;
        double nextHit = Now;
        double nearest = double.MaxValue;
        while (Now < end)
        {
            if (Now >= nextHit)
            {
                nextHit += SecondsBetweenHits;
                Hit();
            }
            if (PilotBody is { } body && World.Network?.Find(body.NetId) is { } avatar)
            {
                gaze.LookAt(avatar.Position);
                double distance = Vector3.Distance(avatar.Position, EntityManager.Instance!.player!.Position);
                if (distance < nearest - 15)
                {
                    nearest = distance;
                    Mark($"at {distance:0} m");
                }
            }
            yield return Wait.Frame;
        }
    }

    private void Hit()
    {
        using var turn = server.World.Enter();
        beacon.Damage(null, DamageTypes.Projectile, 1);
        foreach (var viewer in viewers)
            viewer.Expect(beacon.data!.health);
    }

    private void Judge()
    {
        Figure("pose_error", poseErrors.Within(Most), "m");
        Figure("damage_delay", damageDelays.Within(Most), "s");
        Figure("clock_error", clockErrors.Within(Most) * 1000, "ms");
        Check("poses_are_true", poseErrors.Within(Most) <= FarthestPose, $"1 % are off by more than {poseErrors.Within(Most):0.00} m");
        Check("damage_shows_soon", damageDelays.Within(Most) <= LongestDamage, $"1 % take longer than {damageDelays.Within(Most):0.00} s");
        Check("clocks_agree", clockErrors.Within(Most) <= LargestClockError, $"1 % are off by more than {clockErrors.Within(Most) * 1000:0.0} ms");
        Check("all_was_seen", poseErrors.Count > 100 && damageDelays.Count > 10, $"{poseErrors.Count} poses, {damageDelays.Count} hits");
    }

    private IEnumerator<Wait> Await(string what, Func<bool> condition)
    {
        double end = Now + 20;
        while (!condition() && Now < end)
            yield return Wait.Frame;
        Check(what, condition(), "not within 20 s");
    }
}
