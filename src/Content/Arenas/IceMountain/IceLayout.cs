namespace Vorax.Content.Arenas;

/// <summary>
/// Where the needles stand: in two rings about an open bowl. Lanterns hang low between them and high above their tips in turns: one
/// falls and rises here as on waves.
/// </summary>
internal static class IceLayout
{
    private const int Waves = 22;

    public static readonly Vector3 Station = new(0, 0, -288);

    /// <summary>Half as many as waves, each between two lanterns.</summary>
    public static readonly (Vector3 Foot, float Height)[] Needles =
    [
        .. Enumerable.Range(0, Waves).Where(static i => i % 3 != 1 && i is not (0 or 11 or 21)).Select(static i => (Compass.At((i + 0.5f) * 360 / Waves, 222 + i * 37 % 26), 104f + i * 53 % 88)),
        (Compass.At(46, 300), 236), (Compass.At(134, 306), 178), (Compass.At(224, 304), 200), (Compass.At(316, 298), 252),
    ];

    /// <summary>Around the bowl, between the needles.</summary>
    public static readonly Vector3[] OuterWaves = Compass.Round(Waves, static (i, degrees) => Compass.At(degrees, i % 2 == 0 ? 198 : 194, i % 2 == 0 ? 104 : 176));

    /// <summary>Across the bowl. None hangs straight behind the first: whoever leaps without aiming hooks that one.</summary>
    public static readonly Vector3[] AxisWaves =
        [new(0, 117, -226), new(-58, 150, -262), new(58, 150, -262), .. Enumerable.Range(1, 8).Select(static i => new Vector3(i % 2 == 0 ? -24 : 6, i % 2 == 0 ? 130 : 194, -226 + i * 54))];

    public static readonly Vector3[] InnerWaves = Compass.Round(14, static (i, degrees) => Compass.At(degrees + 13, 124, i % 2 == 0 ? 136 : 208));

    /// <summary>Along the cable cars and behind the needles, for who has strayed.</summary>
    public static readonly Vector3[] HomeLine = Compass.Border(7, 300, static i => 154 + i % 2 * 16);
}
