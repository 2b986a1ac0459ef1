namespace Vorax.Content.Arenas;

/// <summary>
/// Where islands drift, and the three orbits that lead about them, each tilted another way. Whoever flies here never stops turning.
/// </summary>
internal static class VoidLayout
{
    /// <summary>Far ahead of the start, in the plane of all that falls towards it.</summary>
    public static readonly Vector3 DarkStar = new(0, -30, 2500);

    public static readonly Vector3 Pier = new(0, 0, -288);

    /// <summary>Where gates stand on their islands, and the way that they look.</summary>
    public static readonly (Vector3 Foot, float Turn)[] Gates = [(new(-262, 96, 30), 82), (new(262, 132, -30), -98)];

    /// <summary>The middle of an island's top, and its size.</summary>
    public static readonly (Vector3 Top, float Radius)[] Islands =
    [
        (Gates[0].Foot, 34), (Gates[1].Foot, 32),
        (Compass.At(24, 232, 74), 40), (Compass.At(62, 282, 168), 26), (Compass.At(118, 246, 66), 34), (Compass.At(146, 300, 140), 22),
        (Compass.At(208, 296, 118), 24), (Compass.At(236, 252, 168), 30), (Compass.At(302, 284, 64), 38), (Compass.At(334, 250, 190), 28), (Compass.At(2, 290, 128), 26),
        (Compass.At(164, 176, 52), 22), (Compass.At(40, 184, 58), 18), (Compass.At(278, 186, 54), 20),
    ];

    public static readonly Vector3[] InnerOrbit = Orbit(12, 130, Maths.Euler(27, 0, 0));
    public static readonly Vector3[] MiddleOrbit = Orbit(18, 196, Maths.Euler(0, 0, -17));
    public static readonly Vector3[] OuterOrbit = Orbit(22, 268, Maths.Euler(-6, 0, 7));

    /// <summary>From the pier to the orbits, and through the middle.</summary>
    public static readonly Vector3[] Spokes =
    [
        new(0, 118, -226), new(0, 170, -226), new(0, 132, -166), new(0, 196, 0), new(0, 150, -70), new(0, 168, 74), new(-74, 170, 0), new(74, 166, 0),
    ];

    private static Vector3[] Orbit(int count, float radius, Quaternion tilt) => Compass.Round(count, (_, degrees) =>
        new Vector3(0, 150, 0) + Vector3.Transform(Compass.At(degrees + 7, radius), tilt));
}
