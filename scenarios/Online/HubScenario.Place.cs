/*
 * Measures the hub for those who stand, swing or fly there: what they see from where they come
 * back, whether a hook point is in reach from anywhere in the air, and how soon two kinds of bot
 * get to each district. The first two are answered at once, by casts against the environment. The
 * flights are coroutines: `FlyAcross` runs `FlyTo` for each district, and `FlyTo` hands over to
 * `ComeBack` after a fall. They share the world's one player and his keys, so they must run one
 * after another.
 */
using Vorax.Content.Arenas;

namespace Vorax.Scenarios;

// What the place itself is worth to who stands or flies in it.
public sealed partial class HubScenario
{
    private const int LeastInSight = 3;
    private const float EyeHeight = 1.36f;

    private const int RandomPlaces = 5000;
    private const float UsefulRope = 170;

    /// <summary>Whoever is lower has fallen.</summary>
    private const float LowestFlight = 20;

    /// <summary>A body needs as much room.</summary>
    private const float Room = 2;

    private const float LongestForBeginner = 30;
    private const float LongestForPractised = 12;
    private const float Patience = 60;

    /// <summary>Metres from the middle of a district, on the map, at which one has come there.</summary>
    private const float Arrived = 80;

    private static readonly int Opaque = Layers.Mask(Layers.Environment);

    /// <summary>
    /// The names rest on the order of `Beacons`: whoever reorders those must reorder these, or the
    /// figures go by the wrong name.
    /// </summary>
    private static readonly (string Name, Vector3 Middle)[] Districts =
    [
        ("bowl", FiveWorldsLayout.Bowl.Center), ("canyon", FiveWorldsLayout.CanyonMiddle),
        ("arches", FiveWorldsLayout.Beacons[0].Place), ("crater", FiveWorldsLayout.Beacons[1].Place), ("pylons", FiveWorldsLayout.Beacons[2].Place),
    ];

    // From each place where one arrives or comes back: what is on, with nothing in between.
    private void CountWhatIsSeen()
    {
        Vector3[] worthIt =
        [
            FiveWorldsLayout.Bowl.Center, .. FiveWorldsLayout.Beacons.Select(static beacon => beacon.Place),
            .. FiveWorldsLayout.StartRings.Select(static ring => ring.Place),
        ];
        // Begins at the full number, so only a place that misses something can lower it; if none
        // does, `worst` stays at zero.
        int least = worthIt.Length;
        var worst = Vector3.Zero;
        foreach (var place in Place.BuildGrounds!().SelectMany(static ground => ground.returnPlaces))
        {
            var eye = place.Position + new Vector3(0, EyeHeight, 0);
            // A hit means that something stands in between, so the casts without one are counted.
            int seen = worthIt.Count(thing => !World.Physics.Linecast(eye, thing, out _, Opaque));
            if (seen >= least)
                continue;
            least = seen;
            worst = place.Position;
        }
        Figure("in_sight", least, "things that are on, from the worst place to come back");
        Check("much_is_in_sight", least >= LeastInSight, $"{least} from {worst:0}");
    }

    /// <summary>
    /// Tries random points between the walls and counts those from which `HasHold` finds nothing.
    /// The fixed seed gives the same points on each run as long as the place is unchanged.
    /// </summary>
    private void CountPlacesWithoutHold()
    {
        var chance = new Rng(7);
        var (low, high) = (Place.Walls.Min with { Y = LowestFlight }, Place.Walls.Max);
        int lost = 0;
        string first = "";
        // `tried` rises only for points with room for a body, so those inside walls do not dilute
        // the 5000.
        for (int tried = 0; tried < RandomPlaces;)
        {
            var place = new Vector3(chance.Range(low.X, high.X), chance.Range(low.Y, high.Y), chance.Range(low.Z, high.Z));
            // Space for one collider is enough, as it only matters whether there is any.
            if (World.Physics.OverlapSphere(place, Room, new Collider[1], Opaque) > 0)
                continue;
            tried++;
            if (HasHold(place))
                continue;
            // Only the first lost point is kept, as an example for the report.
            if (lost++ == 0)
                first = $"{place:0}";
        }
        Figure("no_hold", lost, $"of {RandomPlaces} places in the air");
        Check("everywhere_is_a_hold", lost == 0, $"{lost}, as {first}");
    }

    /// <summary>
    /// Being near is not enough: the point must be closer than `UsefulRope` and nothing opaque may
    /// lie on the line to it.
    /// </summary>
    private bool HasHold(Vector3 place)
    {
        foreach (var point in EntityManager.Instance!.hookPoints)
        {
            if (Vector3.Distance(point.Position, place) < UsefulRope && !World.Physics.Linecast(place, point.Position, out _, Opaque))
                return true;
        }
        return false;
    }

    private IEnumerator<Wait> FlyAcross()
    {
        foreach (var (name, middle) in Districts)
        {
            // The numbers of tries are odd, 15 and 9 or 5 and 3 when short, so that there is a
            // middle one.
            yield return Wait.Run(FlyTo($"across_{name}_beginner", middle, LongestForBeginner, tries: IsShort ? 5 : 15, (rig, who) =>
                new Beginner(rig, Player, new LostSight(rig), who, matchesPlayed: 3) { Goal = middle }.Play));
            yield return Wait.Run(FlyTo($"across_{name}_practised", middle, LongestForPractised, tries: IsShort ? 3 : 9, (rig, _) =>
                new SwingBot(rig, Player) { Goal = middle, WantedSpeed = 72, ShunsElectricity = true }.Play));
        }
    }

    // The middle one of several counts. Whoever falls comes back where the hub would let him, and flies on.
    private IEnumerator<Wait> FlyTo(string figure, Vector3 middle, float longest, int tries, Func<GrapplePlayer, int, Action> makeHands)
    {
        var times = new Samples();
        var rig = EntityManager.Instance!.player!;
        for (int i = 0; i < tries; i++)
        {
            rig.Reset();
            rig.StopPlayerImmediate(unhookGrapples: true);
            // The start places take turns: with four of them, the fifth try begins at the first
            // again.
            rig.Object.SetPose(Place.StartPlaces[i % Place.StartPlaces.Count], Quaternion.Identity);
            yield return Wait.Seconds(0.1f);
            var play = makeHands(rig, i + 1);
            double begun = World.Clock.Time;
            // Height does not count, only the distance on the map. The clock runs on through falls
            // and returns, and a try is given up after 60 seconds.
            while (Vector3.Distance(rig.Position with { Y = 0 }, middle with { Y = 0 }) > Arrived && World.Clock.Time < begun + Patience)
            {
                play();
                yield return Wait.Frame;
                if (rig.Position.Y < Place.FallHeight)
                    yield return Wait.Run(ComeBack(rig));
            }
            // A try that was given up counts with its 60 seconds or a little more instead of being
            // dropped. Of five tries two may fail so, and the middle one is still a real arrival.
            times.Add(World.Clock.Time - begun);
            // Keys still held would carry over into the next try.
            Player.ReleaseAll();
            yield return Wait.Frame;
        }
        Figure(figure, times.Within(0.5), "s");
        Check(figure, times.Within(0.5) <= longest, $"{times.Within(0.5):0.0} s");
    }

    /// <summary>
    /// Lets a fallen player lie for as long as a remote one is down, then puts him at a random
    /// return place of the ground nearest to where he fell. The ground is chosen before the wait,
    /// from his position at that moment.
    /// </summary>
    private IEnumerator<Wait> ComeBack(GrapplePlayer rig)
    {
        Player.ReleaseAll();
        rig.StopPlayerImmediate(unhookGrapples: true);
        var ground = Place.BuildGrounds!().MinBy(ground => Vector3.DistanceSquared(ground.middle, rig.Position))!;
        var place = ground.returnPlaces[World.Random.Range(0, ground.returnPlaces.Count)];
        yield return Wait.Seconds(RemotePlayer.SecondsDown);
        rig.Reset();
        rig.ReturnTo(place);
    }
}
