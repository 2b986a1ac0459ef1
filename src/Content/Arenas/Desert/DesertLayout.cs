using System.Numerics;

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
        new(0, 118, -226), new(0, 122, -172), new(96, 120, -196), new(214, 114, -176), new(246, 128, -84), new(236, 126, 10), new(246, 130, 104),
        new(206, 118, 198), new(136, 128, 222), new(0, 140, 226), new(-136, 128, 222), new(-204, 122, 208), new(-240, 124, 138),
        new(-232, 92, 84), new(-232, 90, 4), new(-232, 92, -76), new(-244, 120, -134), new(-212, 114, -186), new(-100, 120, -200),
    ];

    /// <summary>High and wide: over the keystones, a rope's length from each other.</summary>
    public static readonly Vector3[] HighLine =
    [
        new(0, 178, -224), new(0, 206, -140), new(88, 202, -118), new(152, 206, -50), new(158, 210, 48), new(104, 208, 134), new(0, 212, 152),
        new(-102, 208, 130), new(-156, 208, 44), new(-150, 204, -54), new(-86, 202, -122), new(-46, 214, 6), new(46, 214, 6),
    ];

    /// <summary>For the brave: down into the wheel, along the digger's arm and up again.</summary>
    public static readonly Vector3[] BraveLine =
    [
        new(0, 126, -104), new(-6, 92, -44), new(-8, 84, 32), new(60, 104, 70), new(-86, 112, 54), new(94, 116, -44), new(-92, 114, -52), new(0, 130, 130),
        new(-232, 132, 4), new(-232, 132, 70), new(-232, 130, -62),
    ];

    /// <summary>For who has strayed into the dunes.</summary>
    public static readonly Vector3[] HomeLine =
    [
        new(-290, 160, -110), new(-292, 164, 30), new(-288, 160, 150), new(-130, 162, 292), new(60, 166, 296), new(150, 160, 284),
        new(292, 160, 110), new(294, 164, -60), new(284, 156, -240), new(130, 152, -268), new(-130, 152, -268), new(-284, 156, -240),
    ];
}
