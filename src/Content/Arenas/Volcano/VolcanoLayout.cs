namespace Vorax.Content.Arenas;

/// <summary>
/// Where basalt stands in the lake of lava. Five stairs of lanterns wind up around the open middle: one climbs, lets go, and dives
/// to the foot of the next.
/// </summary>
internal static class VolcanoLayout
{
    private const int Stairs = 5;
    private const int Steps = 8;

    public static readonly Vector3 Leap = new(0, 0, -288);

    /// <summary>Where clusters of columns stand, and how high the highest reaches.</summary>
    public static readonly (Vector3 Foot, float Height)[] Clusters =
    [
        (Compass.At(27, 256), 196), (Compass.At(76, 244), 112), (Compass.At(117, 254), 168),
        (Compass.At(150, 292), 96), (Compass.At(212, 292), 104), (Compass.At(241, 250), 142), (Compass.At(284, 246), 204), (Compass.At(331, 262), 124),
    ];

    /// <summary>Up from the heat to the rim.</summary>
    public static readonly Vector3[] StairLine =
        [.. Enumerable.Range(0, Stairs * Steps).Select(static i => Compass.At(i / Steps * 360f / Stairs + i % Steps * 19 + 8, 172 - i % Steps * 5, 86 + i % Steps * 19))];

    /// <summary>About the mouth of the crater, high over its middle.</summary>
    public static readonly Vector3[] CrownLine = [new(0, 175, 0), .. Compass.Round(7, static (_, degrees) => Compass.At(degrees, 74, 214))];

    /// <summary>From where one leaps.</summary>
    public static readonly Vector3[] FirstLine = [new(0, 118, -226), new(0, 176, -222), new(0, 134, -166), new(-58, 150, -262), new(58, 150, -262)];

    /// <summary>Between the columns and the wall, and back in.</summary>
    public static readonly Vector3[] RimLine = Compass.Border(7, 304, static i => 168 + i % 2 * 14);

    /// <summary>For the brave: under the fallen columns.</summary>
    public static readonly Vector3[] BraveLine =
    [
        Compass.At(51, 222, 92), Compass.At(97, 212, 88), Compass.At(262, 212, 90), Compass.At(308, 222, 92), new(0, 96, 190), new(0, 100, 110), new(0, 102, -90), new(0, 96, 20),
    ];
}
