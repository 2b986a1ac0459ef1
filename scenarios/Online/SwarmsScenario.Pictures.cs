/*
 * Takes pictures of swarms as they look on several clients of one server. BuildStage must come
 * first, as it makes the bench that joins the server, the scenario's own world and two more
 * clients; Show waits until they have gathered and then goes through its four parts. Where a part
 * brings its own enemies, Send spawns them on the server and Look places the cameras through which
 * Mark takes the pictures. The chase instead removes those cameras and lets bots fly.
 */
using Vorax.Content.Enemies;

namespace Vorax.Scenarios;

// One stream on three screens, the chase from within, a squad with and without its shield, and a brain's end.
public sealed partial class SwarmsScenario
{
    private const float RoundTripShown = 0.1f;

    /// <summary>
    /// One camera for each world, kept so that Look moves it instead of making another.
    /// </summary>
    private readonly Dictionary<World, GameObject> eyes = [];
    private Bench? stage;

    private World Server => stage!.Server.World;

    private void BuildStage()
    {
        stage = new Bench(World.Random.Range(0, int.MaxValue));
        stage.Accompany(World, RoundTripShown, LostShare);
        // The order gives the index: client 0 has a line without delay or loss, client 1 one with
        // the longest round trip, and they become the second and third screen.
        stage.Add(0, 0);
        stage.Add(LongestRoundTrip, LostShare);
    }

    private IEnumerator<Wait> Show()
    {
        yield return Wait.Run(stage!.Gather(World));
        yield return Wait.Run(ShowStream());
        yield return Wait.Run(ShowChase());
        yield return Wait.Run(ShowSquad());
        yield return Wait.Run(ShowBrain());
    }

    private IEnumerator<Wait> ShowStream()
    {
        var stream = Send(StreamTemplates.Round, Middle).Get<VoraxEnemy>()!;
        yield return Wait.RealSeconds(7);
        // From the same place, so that the pictures can be laid upon each other.
        var place = stream.activeVoraxUnits.First().Position;
        // 60 m out from the middle on the side of the first unit, and 24 m up. It is computed once
        // and used for all three worlds.
        var from = Maths.NormalizeSafely((place - Middle) with { Y = 0 }) * 60 + Middle + new Vector3(0, 24, 0);
        foreach (var world in stage!.Clients.Select(static client => client.World).Prepend(World))
            Look(world, from, place);
        yield return Wait.Frame;
        Mark("stream on the first screen");
        Mark("stream on the second screen", stage.Clients[0].World);
        Mark("stream on the third screen", stage.Clients[1].World);
        yield return Wait.Frame;
        place = stream.activeVoraxUnits.First().Position;
        // The minus puts the camera on the other side: 20 m beyond the middle, 45 m up.
        Look(World, Middle + new Vector3(0, 45, 0) - Maths.NormalizeSafely((place - Middle) with { Y = 0 }) * 20, place);
        yield return Wait.Frame;
        Mark("stream from afar");
        yield return Wait.Frame;
        Clear();
    }

    private IEnumerator<Wait> ShowChase()
    {
        // The cameras of Look go, so that the chase is seen from within. The dictionary is cleared
        // too, or Look would later move destroyed ones.
        foreach (var eye in eyes.Values)
            eye.Destroy();
        eyes.Clear();
        Machine.Play(World, Player, FlyAlong);
        foreach (var client in stage!.Clients)
            client.Play(FlyAlong);
        int taken = 0;
        // Ends after four pictures or 200 s. A picture needs at least three units in view, and 2 s
        // pass after each.
        for (double end = World.Clock.UnscaledTime + 200; taken < 4 && World.Clock.UnscaledTime < end;)
        {
            yield return Wait.Frame;
            if (CountUnitsInView() < 3)
                continue;
            taken++;
            Mark("chase");
            yield return Wait.RealSeconds(2);
        }
    }

    /// <summary>Those near enough to be seen well.</summary>
    private static int CountUnitsInView()
    {
        // The eyes of the player, not the cameras in the field of the same name.
        var eyes = EntityManager.Instance!.player!.eyes;
        return EntityManager.Instance.enemies.Count(enemy => enemy is VoraxUnit && Vector3.Distance(enemy.Position, eyes.Position) < 70
            && Maths.Angle(eyes.Forward, enemy.Position - eyes.Position) < 28);
    }

    private IEnumerator<Wait> ShowSquad()
    {
        var place = Middle + new Vector3(0, 20, 0);
        var leader = Send(ZoidTemplate.Leader, place).Get<SquadGrunt>()!;
        for (int i = 0; i < 6; i++)
            Send(ZoidTemplate.Follower, place + World.Random.OnUnitSphere * 22);
        yield return Wait.RealSeconds(9);
        LookAt(leader);
        yield return Wait.Frame;
        Mark("squad with its shield");
        // Enemies live on the server, so its world is entered to kill them; a shield that is
        // already gone is passed over.
        using (Server.Enter())
            leader.activeShield.OrNone()?.Kill(null, DamageTypes.Projectile);
        yield return Wait.RealSeconds(3);
        LookAt(leader);
        yield return Wait.Frame;
        Mark("squad without its shield");
        using (Server.Enter())
            leader.Kill(null, DamageTypes.Projectile);
        yield return Wait.RealSeconds(0.7f);
        Mark("squad without its leader");
        yield return Wait.Frame;
        Clear();
    }

    private IEnumerator<Wait> ShowBrain()
    {
        var brain = Send(BrainTemplates.Brain, Middle).Get<GrappleEnemy>()!;
        yield return Wait.RealSeconds(6);
        Look(World, brain.Position + new Vector3(-20, 25, -75), brain.Position);
        yield return Wait.Frame;
        Mark("cloud of a brain");
        using (Server.Enter())
            brain.Kill(null, DamageTypes.Projectile);
        yield return Wait.RealSeconds(0.25f);
        Mark("end of a brain");
        yield return Wait.Frame;
    }

    /// <summary>
    /// Enters the server's world on each read, so that Ground.home is the server's; without a home
    /// it fails.
    /// </summary>
    private Vector3 Middle
    {
        get
        {
            using var turn = Server.Enter();
            return Ground.home!.box.Center;
        }
    }

    /// <summary>
    /// What it returns is the server's object, not the copy that a client shows.
    /// </summary>
    private GameObject Send(Template kind, Vector3 place)
    {
        using var turn = Server.Enter();
        return Ground.home!.Spawn(kind, place, Quaternion.Identity)!;
    }

    private void Clear()
    {
        using var turn = Server.Enter();
        EntityManager.Instance!.DespawnAllEnemies(silent: true);
    }

    private void LookAt(GrappleEnemy enemy) => Look(World, enemy.Position + new Vector3(-26, 12, -46), enemy.Position);

    private void Look(World world, Vector3 from, Vector3 at)
    {
        using var turn = world.Enter();
        if (!eyes.TryGetValue(world, out var eye))
        {
            eyes[world] = eye = world.Create("Camera");
            eye.Add<Camera>().Priority = 10;
        }
        eye.Position = from;
        eye.LookAt(at);
    }
}
