using Vorax.Content.Arenas;

namespace Vorax.Scenarios;

// Whether anybody is ever put where somebody else is: he would see nothing but the inside of him.
public sealed partial class HubScenario
{
    private const int Company = 8;
    private const float Elbowroom = 2;

    // Eight at a time: they arrive, press the drop key, and die on each ground. Then as many more arrive where the first ones stand.
    private void CountInside()
    {
        using var bench = new Bench(seed: 13);
        bench.Open();
        int inside = Arrive(bench) + PressDrop(bench);
        var grounds = Grounds(bench);
        // Where as many places are, all goes the same way.
        if (IsShort)
            grounds = [.. grounds.DistinctBy(static ground => ground.returnPlaces.Count)];
        foreach (var ground in grounds)
            inside += DieOn(bench, ground);
        inside += PressDrop(bench) + Arrive(bench);
        Figure("inside", inside, $"players closer than {Elbowroom} m to another at an arrival, a return or a press of the drop key, on {grounds.Count} grounds");
        Check("inside", inside == 0, $"{inside}");
    }

    private static List<HubGround> Grounds(Bench bench)
    {
        using var turn = bench.Server.World.Enter();
        return [.. HubGrounds.Instance!.all];
    }

    private static int Arrive(Bench bench)
    {
        for (int i = 0; i < Company; i++)
            bench.Join(bench.Add(RoundTrip, LostShare));
        bench.AwaitAll();
        bench.Run(SecondsToAppear);
        return CountInside(bench, "arrival");
    }

    private static int PressDrop(Bench bench)
    {
        foreach (var client in bench.Clients)
            client.Keys.Hold(PlayerAction.Drop);
        bench.Run(SecondsOfPress);
        foreach (var client in bench.Clients)
            client.Keys.Release(PlayerAction.Drop);
        bench.Run(SecondsToAppear);
        return CountInside(bench, "drop key");
    }

    private static int DieOn(Bench bench, HubGround ground)
    {
        var bodies = bench.Clients.Select(client => BodyOf(bench, client)).ToArray();
        using (bench.Server.World.Enter())
        {
            foreach (var body in bodies)
                body.Warp(new Pose(ground.middle, Quaternion.Identity), Vector3.Zero);
        }
        // The hollow is open only while its giant fights.
        if (ground is HollowGround hollow)
            hollow.isOpen = true;
        bench.Run(SecondsToAppear);
        using (bench.Server.World.Enter())
        {
            foreach (var body in bodies)
                body.Kill(null, DamageTypes.Falling);
        }
        bench.Run(RemotePlayer.SecondsDown + SecondsToAppear);
        return CountInside(bench, $"return at {ground.middle:0}");
    }

    private static int CountInside(Bench bench, string when)
    {
        var places = bench.Clients.Select(client => BodyOf(bench, client).Position).ToArray();
        int inside = places.Where((place, i) => places.Where((other, j) => i != j && Vector3.Distance(place, other) < Elbowroom).Any()).Count();
        if (inside > 0)
            Log.Warning($"{inside} of {places.Length} are in each other: {when}");
        return inside;
    }
}
