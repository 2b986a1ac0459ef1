namespace Vorax.Content.Training;

/// <summary>Where things are. The way leads along z: through three arches, between two towers, through the ring, to the lighthouse.</summary>
internal static class StraitsLayout
{
    /// <summary>The top of the first island.</summary>
    public static readonly Vector3 Start = new(0, 130, 0);

    public static readonly Vector3 Ring = new(0, 236, 688);
    public const float RingRadius = 96;

    public static readonly Vector3 Lighthouse = new(0, 0, 1328);

    /// <summary>Middle of the gate, half its width, its height.</summary>
    public static readonly (float Z, float HalfWidth, float Height)[] Arches = [(112, 92, 206), (240, 106, 228), (378, 118, 252)];

    public static readonly Vector3[] Towers = [new(-154, 0, 512), new(154, 0, 512)];

    public static readonly Vector3[] HookPoints =
    [
        // Under the keystones and beside them.
        new(0, 181, 112), new(-48, 170, 99), new(48, 170, 99),
        new(0, 202, 240), new(-58, 189, 227), new(58, 189, 227),
        new(0, 224, 378), new(-64, 208, 365), new(64, 208, 365),

        // Between the arches.
        new(-29, 202, 176), new(29, 202, 176), new(-32, 221, 307), new(32, 221, 307),

        // Around the towers.
        new(-125, 162, 490), new(-128, 205, 528), new(-122, 251, 499), new(125, 162, 490), new(128, 205, 528), new(122, 251, 499),
        new(-38, 238, 461), new(38, 238, 461), new(0, 251, 544),

        // On the ring.
        new(0, 309, 688), new(-77, 273, 688), new(77, 273, 688), new(-80, 202, 688), new(80, 202, 688), new(0, 270, 618),

        // Over the loose rocks to the lighthouse.
        new(-42, 265, 765), new(45, 273, 832), new(-48, 275, 906), new(38, 281, 979), new(-35, 284, 1053), new(35, 286, 1126),
        new(0, 292, 1200), new(-112, 256, 896), new(115, 262, 960), new(-102, 265, 1088),

        // Around its light.
        new(-48, 278, 1290), new(48, 278, 1290),
    ];

    /// <summary>Place and width of the rocks in the air.</summary>
    public static readonly (Vector3 Place, float Width)[] Islands =
    [
        (Start - new Vector3(0, 2.8f, 15), 39), (new(-106, 100, 54), 27), (new(131, 119, 45), 33), (new(-192, 162, 176), 51), (new(205, 130, 288), 45),
        (new(-224, 202, 384), 36), (new(240, 230, 480), 57), (new(-96, 289, 768), 24), (new(99, 300, 838), 30),
        (new(-106, 227, 864), 42), (new(138, 213, 1024), 51), (new(-147, 230, 1120), 39), (new(64, 316, 1056), 21),
        (new(-304, 122, 672), 78), (new(336, 176, 752), 90), (new(-272, 284, 992), 45), (new(304, 297, 1216), 54),
        (new(0, 202, 1280), 66),
    ];
}
