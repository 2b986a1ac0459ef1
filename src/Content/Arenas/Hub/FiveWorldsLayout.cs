namespace Vorax.Content.Arenas;

/// <summary>
/// Where everything of the hub stands. The land is cut like a cake: five slices of 72 degrees, one for each zone, with a bowl in the middle
/// that all look into. Up to 174 metres from the middle stands nothing, up to 300 nothing high.
/// </summary>
internal static class FiveWorldsLayout
{
    /// <summary>Degrees of the line on which each slice lies.</summary>
    public const float LandingAxis = 180;
    public const float ArchesAxis = 108;
    public const float CanyonAxis = 36;
    public const float CraterAxis = 324;
    public const float PylonsAxis = 252;

    /// <summary>Degrees from the axis of a slice to its edges.</summary>
    public const float HalfSlice = 36;

    /// <summary>Degrees of the lines on which two slices meet.</summary>
    public static readonly float[] Seams = [0, 72, 144, 216, 288];

    private static readonly float[] Axes = [LandingAxis, ArchesAxis, CanyonAxis, CraterAxis, PylonsAxis];

    /// <summary>From the middle to the jetties on the seams.</summary>
    public const float RimDistance = 180;

    /// <summary>Where giants fight.</summary>
    public static readonly Bounds Bowl = new(new Vector3(0, 150, 0), new Vector3(280, 120, 280));

    /// <summary>Those about which enemies gather, and the middle of the room that belongs to each: over the arches, the crater and the pylons.</summary>
    public static readonly (Vector3 Place, Vector3 Room)[] Beacons =
    [
        (new(304, 130, -99), new(297, 140, -96)), (new(-188, 130, 259), new(-183, 140, 252)), (new(-304, 130, -99), new(-297, 140, -96)),
    ];

    /// <summary>Where players fight each other.</summary>
    public static readonly Vector3 CanyonMiddle = new(188, 150, 259);

    /// <summary>
    /// From which events begin: the sprint, the long race, the rush and the deathmatch, each with the degrees that it faces. Who arrives on
    /// the landing sees them side by side, and who comes from the middle none of them edge on.
    /// </summary>
    public static readonly (Vector3 Place, float Facing)[] StartRings =
        [(new(70, 150, -190), 2), (new(185, 150, -120), 81), (new(-185, 150, -120), 279), (new(105, 150, 205), 194)];

    public static readonly Vector3 Quarters = new(0, 0, -380);
    public static readonly Vector3 FlareTower = new(118, 0, -385);

    /// <summary>On which all arrive, side by side at its edge.</summary>
    public const float DeckHeight = RigLayout.DeckHeight;

    /// <summary>At its edge, and behind it for those who come later.</summary>
    public static readonly Vector3[] StartPlaces =
        [.. Enumerable.Range(0, 16).Select(static i => new Vector3(4.5f + (i % 8 + 1) / 2 * (i % 2 == 0 ? 9 : -9), DeckHeight, i < 8 ? -351 : -357))];

    /// <summary>At the side of the deck, turned to those who arrive.</summary>
    public static readonly Pose Shop = new(new Vector3(34, DeckHeight, -362), Maths.Euler(0, 115, 0));

    /// <summary>At the other side of the deck, turned to the range.</summary>
    public static readonly Pose Stand = new(new Vector3(-36.2f, DeckHeight, -349.2f), Maths.Euler(0, RangeAxis, 0));

    /// <summary>Degrees of the line on which one shoots there: over the sea, beside the way from the landing to the bowl.</summary>
    private const float RangeAxis = 340;

    /// <summary>
    /// From the stand: metres ahead, aside and above the deck; metres that a target slides, half of them to each side; seconds for that; its size.
    /// </summary>
    public static readonly (Vector3 Place, float Slide, float Seconds, float Size)[] Targets =
    [
        (new(-14, -4, 36), 8, 5, 1), (new(-10, -10, 46), 10, 4.5f, 1), (new(-13, -1, 58), 16, 5, 1),
        (new(-6, -9, 82), 26, 3.6f, 1.2f), (new(-14, 0, 96), 22, 3, 1.2f),
        (new(-4, -14, 128), 44, 2.6f, 1.5f), (new(-8, -3, 150), 52, 2.1f, 1.5f),
    ];

    /// <summary>Over the sea before the deck, looking into the bowl: here one comes out who flies home from a race.</summary>
    public static readonly Pose HomeGate = new(new Vector3(0, 122, -336), Quaternion.Identity);

    /// <summary>The middle of the canyon's halo, and its radius.</summary>
    public static readonly Vector3 HaloMiddle = In(CanyonAxis, 432, 0, 208);
    public const float HaloRadius = 62;

    /// <summary>Lanterns under the halo, which carries them round.</summary>
    public const int HaloLanterns = 6;

    /// <summary>Houses like stairs: out, aside, height and the seed of their looks.</summary>
    public static readonly (float Out, float Aside, float Height, int Seed)[] Towers =
    [
        (262, -62, 85, 21), (262, 62, 85, 21), (291, 0, 95, 22), (320, -62, 120, 24), (320, 62, 120, 24), (349, 0, 140, 23),
        (378, -62, 165, 25), (378, 62, 165, 25),
    ];

    public static readonly (Vector3 Foot, float Height)[] Columns =
        [(In(CraterAxis, 440, 0, 0), 204), (In(CraterAxis, 345, -108, 0), 142), (In(CraterAxis, 345, 108, 0), 124)];

    public static readonly Vector3 Coil = In(PylonsAxis, 415, 0, 0);

    /// <summary>Those nearer to the middle first.</summary>
    public static readonly Vector3[] Pylons =
        [In(PylonsAxis, 318, -100, 0), In(PylonsAxis, 318, 100, 0), In(PylonsAxis, 425, -100, 0), In(PylonsAxis, 425, 100, 0)];

    /// <summary>Where the giants fight: all about the middle, and a crown above it.</summary>
    public static readonly Vector3[] BowlLine =
    [
        new(0, 182, 0),
        .. Compass.Round(10, static (i, degrees) => i % 2 == 0 ? Compass.At(degrees, 118, 124) : Compass.At(degrees, 158, 140)),
        .. Compass.Round(10, static (i, degrees) => Compass.At(degrees + 18, 128, i % 2 == 0 ? 212 : 226)),
        .. Compass.Round(5, static (_, degrees) => Compass.At(degrees + 36, 70, 244)),
    ];

    /// <summary>About which one turns on the way round the bowl and across it.</summary>
    public static readonly Vector3[] PivotLine =
        [.. Axes.Select(static axis => Compass.At(axis, 250, 200)), .. Seams.Select(static seam => Compass.At(seam, 262, 262))];

    /// <summary>Short ropes for the first flight.</summary>
    public static readonly Vector3[] LandingLine =
    [
        new(0, 104, -295), new(-46, 120, -282), new(46, 120, -282), new(0, 134, -226), new(-78, 120, -330), new(78, 120, -330),
        new(-122, 138, -286), new(122, 138, -286), new(-150, 150, -350), new(176, 150, -352), new(0, 196, -330), new(-66, 176, -400),
        new(64, 186, -410), new(0, 64, -380), new(118, 34, -385), new(118, 46, -306),
    ];

    /// <summary>Long sweeps under keystones.</summary>
    public static readonly Vector3[] ArchesLine = Places(ArchesAxis,
        (300, 0, 128), (318, -62, 112), (318, 62, 112), (335, -125, 104), (335, 125, 104), (340, 0, 190), (385, 0, 146), (425, -60, 170),
        (425, 60, 170), (352, 168, 168), (250, -90, 150), (250, 90, 150));

    /// <summary>Round corners, low and high.</summary>
    public static readonly Vector3[] CanyonLine = Places(CanyonAxis,
        (262, -31, 70), (276, 31, 92), (305, -31, 76), (320, 31, 100), (349, -31, 84), (364, 31, 112), (320, 0, 150), (262, 0, 130),
        (290, -95, 110), (290, 95, 110), (349, -95, 130), (349, 95, 130), (384, 0, 190), (349, -62, 176), (349, 62, 176), (425, -70, 150),
        (425, 70, 150), (395, 0, 110));

    /// <summary>A stair that winds up over the lava.</summary>
    public static readonly Vector3[] CraterLine =
    [
        .. Enumerable.Range(0, 9).Select(static i =>
        {
            var (sin, cos) = MathF.SinCos((180 + 50 * i) * Maths.DegreesToRadians);
            return In(CraterAxis, 320 + 58 * cos, 58 * sin, 92 + 19 * i);
        }),
        .. Places(CraterAxis, (395, -62, 150), (395, 62, 150), (290, 0, 118), (300, -150, 140), (300, 150, 140), (345, 0, 260)),
    ];

    /// <summary>Left and right, low and high in turns; all of them are under current now and then.</summary>
    public static readonly Vector3[] ChargedLine =
    [
        .. Places(PylonsAxis, [.. Enumerable.Range(0, 8).Select(static i => (272 + 19f * i, i % 2 == 0 ? -34f : 34f, i % 2 == 0 ? 142f : 122f))]),
        .. Places(PylonsAxis, (300, -126, 132), (300, 126, 132), (365, -70, 150), (365, 70, 150), (372, -130, 160), (372, 0, 205)),
    ];

    /// <summary>For who has strayed: along the walls, under the sky, and behind the feet of the arches.</summary>
    public static readonly Vector3[] HomeLine =
    [
        new(395, 116, -215), new(428, 104, -78), new(330, 96, -330),
        .. Compass.Border(8, 418, static i => 120 + i % 2 * 34),
        .. from x in Enumerable.Range(0, 6) from z in Enumerable.Range(0, 6) select new Vector3(-360 + 144 * x, 286, -360 + 144 * z),
    ];

    /// <param name="axis">Degrees of the slice's middle line.</param>
    /// <param name="far">From the middle of the hub, along the axis.</param>
    /// <param name="aside">Clockwise of the axis.</param>
    public static Vector3 In(float axis, float far, float aside, float up) => Compass.At(axis, far, up) + Compass.At(axis + 90, aside);

    /// <summary>Where in the hub's slices this lies, as the degrees of that slice's axis.</summary>
    public static float AxisAt(Vector3 place)
    {
        float degrees = MathF.Atan2(place.X, place.Z) / Maths.DegreesToRadians;
        float best = LandingAxis;
        foreach (float axis in Axes)
        {
            if (MathF.Abs(Maths.DeltaAngle(degrees, axis)) <= HalfSlice)
                best = axis;
        }
        return best;
    }

    private static Vector3[] Places(float axis, params ReadOnlySpan<(float Far, float Aside, float Up)> places)
    {
        var made = new Vector3[places.Length];
        for (int i = 0; i < made.Length; i++)
            made[i] = In(axis, places[i].Far, places[i].Aside, places[i].Up);
        return made;
    }
}
