using System.Numerics;

namespace Vorax.Content.Training;

/// <summary>Where things are. The way leads along z: through three arches, between two towers, through the ring, to the lighthouse.</summary>
internal static class TrainingLayout
{
    /// <summary>The top of the first island.</summary>
    public static readonly Vector3 Start = new(0, 96, 0);

    public static readonly Vector3 Ring = new(0, 175, 430);
    public const float RingRadius = 66;

    public static readonly Vector3 Lighthouse = new(0, 0, 830);

    /// <summary>Middle of the gate, half its width, its height.</summary>
    public static readonly (float Z, float HalfWidth, float Height)[] Arches = [(70, 58, 150), (150, 66, 166), (236, 74, 184)];

    public static readonly Vector3[] Towers = [new(-96, 0, 320), new(96, 0, 320)];

    public static readonly Vector3[] HookPoints =
    [
        // Under the keystones and beside them.
        new(0, 134, 70), new(-30, 126, 62), new(30, 126, 62),
        new(0, 150, 150), new(-36, 140, 142), new(36, 140, 142),
        new(0, 166, 236), new(-40, 154, 228), new(40, 154, 228),

        // Between the arches.
        new(-18, 150, 110), new(18, 150, 110), new(-20, 164, 192), new(20, 164, 192),

        // Around the towers.
        new(-78, 120, 306), new(-80, 152, 330), new(-76, 186, 312), new(78, 120, 306), new(80, 152, 330), new(76, 186, 312),
        new(-24, 176, 288), new(24, 176, 288), new(0, 186, 340),

        // On the ring.
        new(0, 229, 430), new(-48, 202, 430), new(48, 202, 430), new(-50, 150, 430), new(50, 150, 430), new(0, 200, 386),

        // Over the loose rocks to the lighthouse.
        new(-26, 196, 478), new(28, 202, 520), new(-30, 204, 566), new(24, 208, 612), new(-22, 210, 658), new(22, 212, 704),
        new(0, 216, 750), new(-70, 190, 560), new(72, 194, 600), new(-64, 196, 680),

        // Around its light.
        new(-30, 206, 806), new(30, 206, 806),
    ];

    /// <summary>Place and width of the rocks in the air.</summary>
    public static readonly (Vector3 Place, float Width)[] Islands =
    [
        (Start, 26), (new(-66, 74, 34), 18), (new(82, 88, 28), 22), (new(-120, 120, 110), 34), (new(128, 96, 180), 30),
        (new(-140, 150, 240), 24), (new(150, 170, 300), 38), (new(-60, 214, 480), 16), (new(62, 222, 524), 20),
        (new(-66, 168, 540), 28), (new(86, 158, 640), 34), (new(-92, 170, 700), 26), (new(40, 234, 660), 14),
        (new(-190, 90, 420), 52), (new(210, 130, 470), 60), (new(-170, 210, 620), 30), (new(190, 220, 760), 36),
        (new(0, 150, 800), 44),
    ];

    /// <summary>Middle, radius and height of the circles that targets fly, and seconds for a round.</summary>
    public static readonly (Vector3 Middle, float Radius, float Rise, float Seconds)[] TargetCourses =
    [
        (new(0, 128, 110), 34, 8, 11), (new(0, 128, 110), 34, 8, 11), (new(0, 142, 196), 42, 12, -13), (new(0, 142, 196), 42, 12, -13),
        (new(-96, 150, 320), 34, 20, 12), (new(96, 150, 320), 34, 20, -12), (new(0, 175, 430), 88, 26, 16), (new(0, 175, 430), 88, 26, 16),
        (new(0, 175, 430), 88, 26, 16), (new(0, 186, 600), 52, 14, -14), (new(0, 186, 600), 52, 14, -14), (new(0, 190, 820), 46, 10, 12),
    ];
}
