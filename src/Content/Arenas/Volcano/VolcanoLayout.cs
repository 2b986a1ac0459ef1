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

    /// <summary>Where clusters of columns stand, and how high the highest reaches: two posts in the north, high ones in the west.</summary>
    public static readonly (Vector3 Foot, float Height)[] Clusters =
    [
        (Compass.At(27, 256), 150), (Compass.At(76, 244), 112), (Compass.At(212, 292), 104), (Compass.At(241, 250), 142), (Compass.At(331, 262), 150),
    ];

    /// <summary>Hardly above the lake.</summary>
    public static readonly (Vector3 Foot, float Height)[] Reefs = [(Compass.At(117, 254), 52), (Compass.At(150, 292), 40)];

    /// <summary>The highest wall of the crater, sheer towards its middle.</summary>
    public static readonly Vector3 Organ = Compass.At(OrganTurn, 246);
    public const float OrganTurn = 284;

    /// <summary>What the flying works forge, in the breach of the crater.</summary>
    public static readonly Vector3 Mouth = new(15, 226, 205);

    /// <summary>Single columns, and how high they are: levels begin on the first four.</summary>
    public static readonly (Vector3 Foot, float Height)[] Lone =
    [
        (new(206, 0, -102), 84), (new(-322, 0, -64), 190), (new(15, 0, 329), 222), (new(-267, 0, -251), 124), (new(179, 0, -124), 66), (new(172, 0, -82), 58),
    ];

    public static readonly Footing OnReef = new(new(199, 84, -102), 268);
    public static readonly Footing AtOrgan = new(new(-315, 190, -64), 84);
    public static readonly Footing InMouth = new(new(15, 222, 322), 183);
    public static readonly Footing BetweenHeaps = new(new(-263.5f, 124, -247.5f), 44);

    /// <summary>Up from the heat to the rim.</summary>
    public static readonly Vector3[] StairLine =
        [.. Enumerable.Range(0, Stairs * Steps).Select(static i => Compass.At(i / Steps * 360f / Stairs + i % Steps * 19 + 8, 172 - i % Steps * 5, 86 + i % Steps * 19))];

    /// <summary>About the mouth of the crater, high over its middle.</summary>
    public static readonly Vector3[] CrownLine = [new(0, 175, 0), .. Compass.Round(7, static (_, degrees) => Compass.At(degrees, 74, 214))];

    /// <summary>From where one leaps.</summary>
    public static readonly Vector3[] FirstLine = [new(0, 118, -226), new(0, 176, -222), new(0, 134, -166), new(-58, 150, -262), new(58, 150, -262)];

    /// <summary>On from each of the lone columns, and through the mouth.</summary>
    public static readonly Vector3[] LoneLine =
    [
        new(150, 87, -104), new(104, 112, -105), new(-255, 200, -58), new(-195, 196, -52), Mouth + new Vector3(0, 0, 28), Mouth - new Vector3(0, 0, 45), new(15, 152, 222), new(-218, 134, -205), new(-165, 140, -160),
    ];

    /// <summary>Up the organ.</summary>
    public static readonly Vector3[] OrganLine = [new(-152, 232, 42), new(-160, 288, 78), new(-168, 292, 12), new(-236, 328, 56), new(-304, 240, 30), new(-296, 240, 118)];

    /// <summary>Between the columns and the wall, and back in.</summary>
    public static readonly Vector3[] RimLine = Compass.Border(7, 304, static i => 168 + i % 2 * 14);

    /// <summary>For the brave: under the fallen columns.</summary>
    public static readonly Vector3[] BraveLine =
    [
        Compass.At(51, 222, 92), Compass.At(97, 212, 88), Compass.At(262, 212, 90), Compass.At(308, 222, 92), new(0, 96, 190), new(0, 100, 110), new(0, 102, -90), new(0, 96, 20),
    ];
}
