using static Vorax.Content.Arenas.FiveWorldsLayout;

namespace Vorax.Content.Arenas;

/// <summary>Who belongs where in the hub: the room of each ground, and where those come back who die there.</summary>
internal static class FiveWorldsGrounds
{
    /// <summary>The corners of its room are that far from a beacon and less. Whoever hunts farther still has to turn back before 120 metres.</summary>
    private const float Pursuit = 95;

    private const float BowlPursuit = 230;

    /// <summary>Of the hundred enemies of the hub, forty belong into the bowl and ten anywhere.</summary>
    private const int BeaconShare = 16;
    private const float SpawnRadius = 50;

    /// <summary>From a beacon to where one comes back, and the height of it.</summary>
    private const float ReturnDistance = 80;
    private const float ReturnHeight = 165;

    private static readonly Vector3 BeaconRoom = new(100, 80, 100);

    /// <summary>Feet on the jetties around the bowl, and how far along them one stands.</summary>
    private static readonly (float Height, float Near, float Far)[] Jetties = [(112, 0.5f, 6.5f), (122, -3.5f, 2.5f), (112, 0.5f, 6.5f), (104, 0.5f, 6.5f), (112, 0.5f, 6.5f)];

    public static IEnumerable<HubGround> Build() =>
    [
        new GiantsGround { middle = Bowl.Center, box = Bowl, pursuit = BowlPursuit, returnPlaces = OnJetties() },
        new() { middle = FiveWorlds.Arena.Start, returnPlaces = [.. StartPlaces.Select(static place => new Pose(place, Quaternion.Identity))] },
        new() { middle = CanyonMiddle, returnPlaces = Before(CanyonMiddle) },
        .. Beacons.Select(static beacon => new HubGround
        {
            middle = beacon.Place, box = new Bounds(beacon.Room, BeaconRoom), pursuit = Pursuit, share = BeaconShare, spawnRadius = SpawnRadius,
            returnPlaces = Before(beacon.Place),
        }),
    ];

    private static Pose[] OnJetties()
    {
        const float Aside = 2.6f;
        var places = new List<Pose>();
        for (int i = 0; i < Seams.Length; i++)
        {
            var (height, near, far) = Jetties[i];
            var facing = Maths.Euler(0, Seams[i] + 180, 0);
            foreach (float behind in (float[])[near, far])
            {
                for (int side = -1; side <= 1; side += 2)
                    places.Add(new Pose(Compass.At(Seams[i], RimDistance + behind, height) + Compass.At(Seams[i] + 90, side * Aside), facing));
            }
        }
        return [.. places];
    }

    // Between it and the middle of the hub, high enough for the next rope.
    private static Pose[] Before(Vector3 place)
    {
        float home = MathF.Atan2(-place.X, -place.Z) / Maths.DegreesToRadians;
        return [.. new float[] { -75, -45, -15, 15, 45, 75 }.Select(aside => new Pose(
            place with { Y = ReturnHeight } + Compass.At(home + aside, ReturnDistance), Maths.Euler(0, home + aside + 180, 0)))];
    }
}
