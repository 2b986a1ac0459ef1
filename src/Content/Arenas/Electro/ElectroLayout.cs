namespace Vorax.Content.Arenas;

/// <summary>
/// Where the power field stands: six coils around an open middle, two lines of pylons beside them. Lanterns hang close together, in
/// turns left and right, low and high: one flies here in short, quick leaps.
/// </summary>
internal static class ElectroLayout
{
    public const float CoilRadius = 208;
    public const float CoilHeight = 172;

    public static readonly Vector3 Substation = new(0, 0, -288);
    public static readonly Vector3[] Coils = Compass.Round(6, static (_, degrees) => Compass.At(degrees + 30, CoilRadius));

    public static readonly float[] PylonRows = [-225, -112, 0, 112, 225];
    public const float PylonColumn = 282;

    /// <summary>Straight through the middle.</summary>
    public static readonly Vector3[] AvenueLine =
        [.. Enumerable.Range(0, 13).Select(static i => new Vector3(i == 0 ? 0 : i % 2 == 0 ? 16 : -16, i % 2 == 0 ? 118 : 128, -226 + i * 38))];

    /// <summary>From coil to coil, inside and outside in turns.</summary>
    public static readonly Vector3[] CoilLine = Compass.Round(30, static (i, degrees) =>
        Compass.At(degrees, i % 2 == 0 ? CoilRadius - 30 : CoilRadius - 12, i % 2 == 0 ? 112 : 124));

    /// <summary>Over the coils.</summary>
    public static readonly Vector3[] HighLine = Compass.Round(20, static (i, degrees) =>
        Compass.At(degrees + 9, i % 2 == 0 ? 130 : 150, i % 2 == 0 ? 198 : 212));

    /// <summary>Along the cables on both sides, in turns before and behind the pylons.</summary>
    public static readonly Vector3[] CableLine =
        [.. Enumerable.Range(0, 24).Select(static i => new Vector3((i < 12 ? 1 : -1) * (i % 2 == 0 ? 260 : 306), i % 2 == 0 ? 122 : 134, -213 + i % 12 * 42))];

    /// <summary>Up from the middle, and back from the far ends.</summary>
    public static readonly Vector3[] RestLine =
    [
        new(0, 172, -226), new(0, 168, -70), new(0, 212, 0), new(0, 168, 70), new(-62, 150, 0), new(62, 150, 0), new(-60, 150, -284), new(60, 150, -284),
        new(-130, 146, -268), new(130, 146, -268), new(-200, 136, -262), new(200, 136, -262),
        new(-256, 140, 284), new(-200, 136, 270), new(-120, 146, 288), new(-40, 142, 292), new(40, 142, 292), new(120, 146, 288), new(200, 136, 270), new(256, 140, 284),
    ];
}
