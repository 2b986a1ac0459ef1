namespace Vorax.Content.Arenas;

/// <summary>
/// Where the power field stands: six coils around an open middle, and another form on each side of them. Wires in the east, a street of
/// halls in the south-west, a giant in the north-west. Lanterns hang close together, in turns left and right, low and high: one flies here
/// in short, quick leaps.
/// </summary>
internal static class ElectroLayout
{
    public const float CoilRadius = 208;
    public const float CoilHeight = 172;

    public static readonly Vector3 Substation = new(0, 0, -288);
    public static readonly Vector3[] Coils = Compass.Round(6, static (_, degrees) => Compass.At(degrees + 30, CoilRadius));

    public static readonly float[] PylonRows = [-225, -112, 0, 112, 225];
    public const float PylonColumn = 282;

    public static readonly Vector3 Giant = new(-232, 0, 232);
    public const float GiantScale = 1.7f;

    /// <summary>Both sides of the street that points at the middle.</summary>
    public static readonly (Vector3 Foot, float Height)[] Halls = [(new(-276, 0, -92), 136), (new(-218, 0, -193), 122)];
    public const float StreetTurn = 60;

    // Where levels begin that do not begin on the substation.

    public static readonly Footing OnWires = new(new(252, 110, 225), 180);
    public static readonly Footing OnCrown = new(new(78, 173, 164), 270);
    public static readonly Footing InStreet = new(new(-265, 96, -153), StreetTurn);
    public static readonly Footing OnGiant = new(new(-218, 262, 218), 135);

    /// <summary>Straight through the middle.</summary>
    public static readonly Vector3[] AvenueLine =
        [.. Enumerable.Range(0, 13).Select(static i => new Vector3(i == 0 ? 0 : i % 2 == 0 ? 16 : -16, i % 2 == 0 ? 118 : 128, -226 + i * 38))];

    /// <summary>From coil to coil, inside and outside in turns.</summary>
    public static readonly Vector3[] CoilLine = Compass.Round(30, static (i, degrees) =>
        Compass.At(degrees, i % 2 == 0 ? CoilRadius - 30 : CoilRadius - 12, i % 2 == 0 ? 112 : 124));

    /// <summary>Over the coils.</summary>
    public static readonly Vector3[] HighLine = Compass.Round(20, static (i, degrees) =>
        Compass.At(degrees + 9, i % 2 == 0 ? 130 : 150, i % 2 == 0 ? 198 : 212));

    /// <summary>Along the cables, in turns before and behind the pylons. One is straight before the eyes of who begins there.</summary>
    public static readonly Vector3[] CableLine =
        [.. Enumerable.Range(0, 12).Select(static i => new Vector3(i % 2 == 0 ? 306 : 252, i == 9 ? 112 : i % 2 == 0 ? 134 : 118, -215 + i * 42))];

    /// <summary>Through the street, north past its mouth, and up to the giant.</summary>
    public static readonly Vector3[] WestLine =
    [
        new(-217, 103, -125), new(-290, 116, -167), new(-252, 165, -146), new(-218, 150, -193), new(-272, 128, -20), new(-262, 134, 60),
        new(-268, 150, 140), new(-290, 144, 215), new(-215, 190, 165), new(-175, 266, 175), new(-118, 230, 118), new(-50, 226, 50), new(22, 180, 164),
    ];

    /// <summary>Up from the middle, and back from the far ends.</summary>
    public static readonly Vector3[] RestLine =
    [
        new(0, 172, -226), new(0, 168, -70), new(0, 212, 0), new(0, 168, 70), new(-62, 150, 0), new(62, 150, 0), new(-60, 150, -284), new(60, 150, -284),
        new(-130, 146, -268), new(130, 146, -268), new(-200, 136, -262), new(215, 136, -245),
        new(-256, 140, 284), new(-200, 136, 270), new(-120, 146, 288), new(-40, 142, 292), new(40, 142, 292), new(120, 146, 288), new(200, 136, 270), new(256, 140, 284),
    ];
}
