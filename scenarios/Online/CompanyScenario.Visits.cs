/*
 * Lets one visitor join, play briefly and leave again and again while a witness stays. ComeAndGo
 * measures how long each join takes until the visitor can steer, and at the end asks the server
 * and the witness for objects left behind.
 */
namespace Vorax.Scenarios;

// Many come into an empty place and leave in the middle of everything.
public sealed partial class CompanyScenario
{
    private const int Visits = 100;
    private const int VisitsWhenShort = 12;
    private const double LongestJoin = 1;
    private const float SecondsOfVisit = 1.2f;

    private void ComeAndGo(float roundTrip)
    {
        using var bench = OpenYard();
        var (witness, visitor) = (bench.Add(roundTrip, LostShare), bench.Add(roundTrip, LostShare, frameRate: 60));
        bench.Join(witness);
        bench.RunUntil(() => Bench.IsPlaying(witness.World), 10);
        bench.Run(1);
        // Made once the witness has settled and before the first visit, so that the visits are
        // what the later search is about.
        var leftovers = new[] { bench.Server.World, witness.World }.Select(static world => new Leftovers(world)).ToArray();
        var joins = new Samples();
        for (int i = 0; i < (IsShort ? VisitsWhenShort : Visits); i++)
        {
            bench.Join(visitor);
            bench.RunUntil(() => visitor.World.Network is { IsConnected: true }, 10);
            // The time runs from the connection and not from the call to Join.
            double letIn = bench.Now;
            bool steers = bench.RunUntil(() => Steers(visitor.World), 10);
            // A failed join counts as 999 s, far above the limit of 1 s.
            joins.Add(steers ? bench.Now - letIn : 999);
            // The loop has a single i for all rounds, so the function needs a copy of its own.
            int number = i;
            visitor.Play((rig, keys) => new CompanyBot(rig, keys, number, static () => false).Play);
            bench.Run(SecondsOfVisit);
            using (visitor.World.Enter())
            {
                visitor.Session.StopClient();
                visitor.Session.Object.Destroy();
            }
            // One connection is the witness alone; the next visit starts when the server has let
            // go of this one, or after 10 s.
            bench.RunUntil(() => bench.Server.Session.Connections.Count == 1, 10);
        }
        bench.Run(2);
        var left = leftovers.SelectMany(static world => world.Find()).ToList();
        Bar("join_time", roundTrip, joins.Within(Most), LongestJoin, "s");
        Figure(Named("left_behind", roundTrip), left.Count, "objects");
        Check(Named("nothing_stays", roundTrip), left.Count == 0, string.Join(", ", left));
    }

    private static bool Steers(World world)
    {
        if (!Bench.IsPlaying(world))
            return false;
        using var turn = world.Enter();
        // Playing is not enough: the player must be alive and allowed to grapple.
        return EntityManager.Instance!.player is { isAlive: true, grapplingEnabled: true };
    }
}
