namespace Vorax.Content.Arenas;

/// <summary>
/// Where the city stands: an avenue along z, streets beside it, a plaza with the needle in the middle, and a gate at its end
/// with the moon behind it.
/// </summary>
internal static class CityLayout
{
    public static readonly Vector3 Needle = new(0, 0, 40);
    public static readonly Vector3 Gate = new(0, 0, 262);
    public static readonly Vector3 Twins = new(-190, 0, 40);
    public static readonly Vector3 Globe = new(190, 0, 40);
    public static readonly Vector3 Balcony = new(0, 0, -292);

    // Where levels begin that do not begin on the balcony.

    public static readonly Footing InEastStreet = new(new(137, 74, -300), 0);
    public static readonly Footing UnderHalo = new(new(-78, 192, 8), 90);
    public static readonly Footing OnGate = new(new(0, 221, 240), 180);
    public static readonly Footing AtGlobe = new(new(120, 118, -20), 22);

    public static readonly float[] Columns = [-275, -185, -88, 88, 185, 275];
    public static readonly float[] Rows = [-240, -150, -60, 40, 140, 230];

    /// <summary>Low and fast: between the houses, around the plaza and back.</summary>
    public static readonly Vector3[] LowLine =
    [
        new(0, 114, -235), new(-14, 100, -175), new(14, 96, -112), new(-10, 98, -50), new(-56, 100, 5), new(-58, 100, 78), new(0, 102, 128),
        new(58, 100, 78), new(56, 100, 5), new(-12, 100, 190), new(-70, 100, 186), new(-136, 98, 186), new(-137, 96, 100), new(-137, 96, 20),
        new(-137, 96, -55), new(-137, 98, -130), new(-137, 100, -195), new(-70, 100, -195), new(70, 100, 186), new(137, 98, 186),
        new(137, 96, 100), new(137, 96, 20), new(137, 96, -55), new(137, 98, -130), new(137, 100, -195), new(70, 100, -195),
    ];

    /// <summary>High and safe: lanterns over the roofs.</summary>
    public static readonly Vector3[] HighLine =
    [
        new(0, 168, -222), new(0, 205, -205), new(-58, 236, -150), new(-112, 252, -95), new(-140, 262, -28), new(-128, 266, 45),
        new(-138, 268, 118), new(-90, 262, 175), new(-28, 250, 212), new(42, 252, 205), new(98, 262, 165), new(138, 268, 108), new(130, 266, 38),
        new(140, 262, -32), new(110, 252, -98), new(56, 236, -152),
    ];

    /// <summary>For the brave: through the halo, between the twins, through the globe's ring and the gate.</summary>
    public static readonly Vector3[] BraveLine =
    [
        new(0, 150, -140), new(0, 160, -80), new(-36, 208, 40), new(36, 208, 40), new(0, 208, 4), new(0, 208, 76), new(-24, 286, 40),
        new(-112, 164, 40), new(-190, 176, 40), new(112, 164, 40), new(190, 186, 40), new(0, 150, 150), new(0, 140, 190), new(0, 132, 228),
        new(0, 150, 262),
        new(-230, 120, -195), new(-230, 124, -120), new(-230, 130, -45), new(-232, 134, 30), new(-230, 130, 105), new(-230, 122, 180),
        new(230, 120, -195), new(230, 124, -120), new(230, 130, -45), new(232, 134, 30), new(230, 130, 105), new(230, 122, 180),
        new(-184, 104, -195), new(184, 104, -195), new(-184, 104, -105), new(184, 104, -105), new(-184, 104, 186), new(184, 104, 186),
    ];

    /// <summary>On from where levels begin: deep in the eastern street, before the gate, around the globe.</summary>
    public static readonly Vector3[] FirstLine =
    [
        new(137, 60, -150), new(137, 60, -10), new(137, 60, 130), new(0, 238, 186), new(-20, 195, 8), new(139, 121, 26), new(150, 172, 105), new(232, 176, -8), new(232, 176, 92),
    ];

    /// <summary>For who has strayed into the outermost streets.</summary>
    public static readonly Vector3[] HomeLine =
    [
        new(-302, 128, -195), new(-302, 132, -105), new(-302, 132, -15), new(-302, 132, 75), new(-302, 128, 166),
        new(302, 128, -195), new(302, 132, -105), new(302, 132, -15), new(302, 132, 75), new(302, 128, 166),
    ];
}
