namespace Vorax.Content.Arenas;

/// <summary>
/// Where the desert's arches stand: two on the axis between start and sun, the others around the open middle, so that one long
/// sweep leads through all of them. Lanterns hang far apart under their keystones.
/// </summary>
internal static class DesertLayout
{
    public static readonly Vector3 Lookout = new(0, 0, -288);
    public static readonly Vector3 Ribs = new(-232, 0, 4);
    public static readonly Vector3 Wheel = new(-8, 0, 10);
    public static readonly Vector3 Digger = new(66, 0, 52);
    public static readonly Vector3 Colossus = new(-120, 0, 118);
    public static readonly Vector3 Hand = new(-122, 0, -52);

    // Where levels begin that do not begin on the lookout.

    public static readonly Footing OnEastGate = new(new(198, 188, 11), 270);
    public static readonly Footing BeforeTheNeedles = new(new(210, 62, -284), 7);
    public static readonly Footing InTheNave = new(new(-228, 92, 112), 188);
    public static readonly Footing OnTheWheel = new(new(-19, 72, 21), 314);
    public static readonly Footing BehindGreatGate = new(new(0, 112, 296), 180);

    /// <summary>Middle, the way that one flies through, half the span, height of the keystone.</summary>
    public static readonly (Vector3 Foot, float Turn, float Half, float Crown)[] Arches =
    [
        (new(0, 0, -172), 0, 66, 168),
        (new(214, 0, -176), 40, 56, 150),
        (new(236, 0, 10), -4, 50, 172),
        (new(206, 0, 198), -44, 58, 156),
        (new(0, 0, 226), 0, 84, 200),
        (new(-204, 0, 208), 42, 56, 164),
        (new(-212, 0, -186), -42, 54, 152),
    ];

    /// <summary>Long and low: one sweep from arch to arch, around everything.</summary>
    public static readonly Vector3[] LowLine =
    [
        new(0, 118, -226), new(70, 120, -232), new(140, 118, -216), new(214, 114, -176), new(250, 128, -100), new(238, 126, -16), new(238, 126, 66),
        new(232, 126, 140), new(206, 118, 198), new(128, 128, 190), new(56, 134, 160), new(-56, 134, 160), new(-132, 128, 202), new(-204, 122, 208),
        new(-238, 97, 134), new(-234, 92, 84), new(-232, 91, 4), new(-230, 92, -76), new(-240, 108, -130), new(-212, 114, -186), new(-140, 118, -216),
        new(-70, 120, -232),
    ];

    /// <summary>Through both gates on the axis.</summary>
    public static readonly Vector3[] GateLine = [new(-58, 150, -262), new(58, 150, -262), new(0, 176, -222), new(0, 122, -172), new(0, 128, -108), new(0, 138, 146), new(0, 140, 226)];

    /// <summary>High and wide: over the keystones, and about the open middle.</summary>
    public static readonly Vector3[] HighLine =
    [
        .. Compass.Round(10, static (i, degrees) => Compass.At(degrees, 149, 202 + i % 2 * 10)),
        .. Compass.Round(5, static (_, degrees) => Compass.At(degrees + 36, 78, 216)),
    ];

    /// <summary>For the brave: close about the wheel.</summary>
    public static readonly Vector3[] BraveLine = Compass.Round(6, static (i, degrees) => Compass.At(degrees + 22, 91, 106 + i % 2 * 12));

    /// <summary>For who has strayed into the dunes.</summary>
    public static readonly Vector3[] HomeLine = Compass.Border(7, 300, static i => 156 + i % 2 * 12);
}
