using System.Diagnostics;
using System.Globalization;
using Vorax.Content.Online;
using Vorax.Content;

namespace Vorax.Scenarios;

/// <summary>
/// One of three processes that play with each other through sockets. All know where the pilot is and when something is hurt at each
/// moment of the shared time; each says on its output what it has seen.
/// </summary>
/// <param name="port">Where the server listens.</param>
/// <param name="seconds">How long the players look once they are in.</param>
internal sealed class Peer(int port, float seconds)
{
    public const string Server = "server";
    public const string Pilot = "pilot";
    public const string Viewer = "viewer";

    private const float ServerRate = 80;
    private const float ClientRate = 72;
    private const double SecondsToSettle = 3;
    private const double LongestLife = 60;
    private const double SecondsBetweenHits = 0.4;
    private const double FirstHit = 4;

    private readonly long begin = Stopwatch.GetTimestamp();
    private double frameBegan;

    private double Elapsed => Stopwatch.GetElapsedTime(begin).TotalSeconds;

    /// <summary>A process that plays that part, and tells on its output what it sees.</summary>
    public static Process Start(string role, int port, float seconds) => Process.Start(new ProcessStartInfo(
        Environment.ProcessPath!, ["peer", role, port.ToString(CultureInfo.InvariantCulture), seconds.ToString(CultureInfo.InvariantCulture)])
    {
        RedirectStandardOutput = true,
    })!;

    public void Run(string role)
    {
        switch (role)
        {
            case Server:
                Serve();
                break;
            case Pilot:
                Play(static _ => { });
                break;
            case Viewer:
                Watch();
                break;
            default:
                throw new StartFailure($"There is no part named {role}.");
        }
    }

    private void Serve()
    {
        using var world = new World { Storage = new MemoryStorage() };
        using var turn = world.Enter();
        GameContent.Register(world);
        BareHub.Register(world);
        PlatformManager.launchDetails.arguments = [$"-port={port}"];
        var session = Lobby.AddServer(LevelManager.Instance.plateauScene);
        session.Templates.Add(Beacon.Template);
        Beacon? beacon = null;
        bool wasVisited = false;
        while (Elapsed < LongestLife && !(wasVisited && session.PlayerCount == 0))
        {
            Step(world, ServerRate);
            wasVisited |= session.PlayerCount == 2;
            TellTime(session);
            if (beacon is null && world.Scenes.ActiveName != "")
            {
                beacon = Beacon.Template.Create().Get<Beacon>()!;
                session.Spawn(beacon.Object);
            }
            while (beacon is not null && session.Time >= FirstHit && beacon.health > HealthAt(session.Time))
                beacon.Damage(null, DamageTypes.Projectile, 1);
        }
    }

    private void Watch()
    {
        var poses = new Samples();
        var hits = new Samples();
        float? seen = null;
        Play(visitor =>
        {
            double now = visitor.Session.Time;
            if (visitor.Other is { } other)
                poses.Add(Vector3.Distance(other.Position, PathOfPilot(other.ShownTime)));
            // Each point of health less is one more hit, and each hit has its moment.
            if (visitor.World.FindAny<Beacon>() is not { health: > 0 } beacon)
                return;
            // What was before he came does not count.
            for (seen ??= beacon.health; seen > beacon.health; seen--)
                hits.Add(now - FirstHit - (Beacon.Health - seen.Value) * SecondsBetweenHits);
        });
        Tell("poses", poses.Count);
        Tell("hits", hits.Count);
        Tell("pose_error", poses.Within(0.99));
        Tell("damage_delay", hits.Within(0.99));
    }

    private void Play(Action<Visitor> look)
    {
        using var visitor = new Visitor(static () => new UdpLink(), new ServerAddress("127.0.0.1", port), PathOfPilot);
        visitor.Session.Templates.Add(Beacon.Template);
        double? begun = null;
        while (Elapsed < LongestLife && !(frameBegan > begun + SecondsToSettle + seconds))
        {
            Step(visitor.World, ClientRate);
            if (visitor.IsPlaying)
                begun ??= frameBegan;
            if (begun is null || frameBegan < begun + SecondsToSettle)
                continue;
            TellTime(visitor.Session);
            using var turn = visitor.World.Enter();
            look(visitor);
        }
    }

    private void Step(World world, float rate)
    {
        double last = frameBegan;
        Thread.Sleep(TimeSpan.FromSeconds(Math.Max(0, last + 1 / rate - Elapsed)));
        frameBegan = Elapsed;
        world.Frame((float)(frameBegan - last));
    }

    // Swings as fast as somebody on a rope.
    private static Vector3 PathOfPilot(double time) =>
        new(70 * (float)Math.Sin(time * 0.9), 60 - 25 * (float)Math.Cos(time * 1.8), 40 * (float)Math.Sin(time * 0.45));

    private static float HealthAt(double time) => Beacon.Health - 1 - (float)Math.Floor((time - FirstHit) / SecondsBetweenHits);

    private static void Tell(string name, double value) => Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name} {value:0.000000}"));

    /// <summary>The shared time of the last frame, and when that began by the machine's clock, which is the same for all three.</summary>
    private void TellTime(NetworkManager session) => Console.WriteLine(string.Create(
        CultureInfo.InvariantCulture, $"time {begin / (double)Stopwatch.Frequency + frameBegan:0.000000} {session.Time:0.000000}"));
}
