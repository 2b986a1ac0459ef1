/*
 * Plays the arrival of two players on a bench of its own and checks what each notices. The first
 * is alone: he must be protected until he is moved, read a status of his own and have nobody
 * pointed out to him. Then the second joins, and ShootsAtOnce tries his first shot, once on
 * arrival and again after each of twelve returns. The order matters, as what is noted about the
 * first alone must be taken before the second is there.
 */
namespace Vorax.Scenarios;

// Who comes first, and who meets him there.
public sealed partial class DuelScenario
{
    private const double SecondsToLookAround = 3;
    private const double SecondsToBeSeen = 0.3;

    /// <summary>Metres: so near a bullet strikes as soon as it is fired.</summary>
    private const float Near = 5;
    private const int FirstShots = 12;

    private void Arrive()
    {
        using var bench = new Bench(World.Random.Range(0, int.MaxValue), isArena: true);
        bench.Open();
        var first = Join(bench);
        // The server's body of the first player. Any one will do only while nobody else has
        // joined.
        var body = bench.Server.World.FindAny<RemotePlayer>()!;
        bench.Run(SecondsToLookAround);
        string alone = StatusOf(first);
        bool wasSafe = body.invulnerable;
        // He is moved in his own world but judged by the server's body, so the bench must run
        // before that can show it.
        PlayerPlace.Put(first.World, body.Position + new Vector3(0, 20, 0), Vector3.Zero);
        bench.Run(1);
        Check("who_arrives_is_safe_until_he_moves", wasSafe && !body.invulnerable, $"safe at first: {wasSafe}, later: {body.invulnerable}");
        int before = CountPointers(first.World);
        var second = Join(bench);
        bench.Run(1);
        Check("who_is_alone_reads_it", alone.Length > 0 && alone != StatusOf(first), $"he reads \"{alone}\", and \"{StatusOf(first)}\" in company");
        Check("players_are_pointed_at", before == 0 && CountPointers(first.World) == 1, $"{before} alone, {CountPointers(first.World)} in company");
        Check("the_first_shot_of_who_arrives_counts", ShootsAtOnce(bench, second, body), "it went through whom it struck");
        int counted = 0;
        for (int i = 0; i < FirstShots; i++)
        {
            StartAnew(second);
            // Long enough to be down and back again, with three seconds over, so that the next
            // shot is the first of a new life.
            bench.Run(RemotePlayer.SecondsDown + SecondsToLookAround);
            counted += ShootsAtOnce(bench, second, body) ? 1 : 0;
        }
        Check("so_does_the_first_after_each_return", counted == FirstShots, $"{counted} of {FirstShots}");
    }

    private static void StartAnew(Machine client)
    {
        using var turn = client.World.Enter();
        EntityManager.Instance!.localMultiplayerAvatar!.AskToRespawn();
    }

    private static bool ShootsAtOnce(Bench bench, Machine shooter, RemotePlayer target)
    {
        // Full health before each shot keeps him alive through all thirteen, and the sum with the
        // shield shows a loss from either.
        target.health = target.healthMax;
        float before = target.health + target.shield;
        bool wasSafe;
        Vector3 from;
        using (shooter.World.Enter())
            from = EntityManager.Instance!.player!.eyes.Position;
        // Clients[0] must be the machine of the target, which holds because he joined first. The
        // run after it lets the shooter's machine see him at his new place.
        PlayerPlace.Put(bench.Clients[0].World, from + new Vector3(Near, 0, 0), Vector3.Zero);
        bench.Run(SecondsToBeSeen);
        using (shooter.World.Enter())
        {
            wasSafe = EntityManager.Instance!.player!.invulnerable;
            var seen = EntityManager.Instance.players.OfType<RemotePlayer>().Single();
            GlobalEvents.Instance!.Fire(from, Maths.NormalizeSafely(seen.Position - from), damage: 1);
        }
        bench.Run(1);
        // A hit alone is not enough: the shooter must still have been protected as he fired, or it
        // was not the case to be tried.
        return wasSafe && target.health + target.shield < before;
    }

    private static Machine Join(Bench bench)
    {
        var client = bench.Add(RoundTrips[1], LostShare);
        bench.Join(client);
        bench.AwaitAll();
        return client;
    }

    private static string StatusOf(Machine client)
    {
        using var turn = client.World.Enter();
        return EntityManager.Instance!.player!.hudController!.status;
    }

    private static int CountPointers(World world)
    {
        var marks = new List<PointOfInterest>();
        world.FindAll(marks);
        return marks.Count(static mark => mark.type == PointOfInterest.PointOfInterestType.Player);
    }
}
