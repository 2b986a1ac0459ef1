namespace Vorax.Content.Arenas;

/// <summary>Where everything of the rig stands. Decks hang some 90 metres over the water: room to swing below them.</summary>
internal static class RigLayout
{
    public const float DeckHeight = 98;

    public static readonly Vector3 Heart = new(0, 0, 20);
    public static readonly Vector3 FlareTower = new(-215, 0, 130);
    public static readonly Vector3 Quarters = new(190, 0, 75);
    public static readonly Vector3 Cranes = new(25, 0, 235);
    public static readonly Vector3 Tanks = new(-170, 0, -100);
    public static readonly Vector3 Tanker = new(205, 0, -125);
    public static readonly Vector3 Perch = new(0, 0, -272);

    /// <summary>Down by the stern, between the middle and the perch.</summary>
    public static readonly Vector3 SisterShip = new(-14, -30, -130);

    // Where levels begin that do not begin on the perch.

    public static readonly Footing AtTanker = new(new(209.4f, 66, -170.9f), 330);
    public static readonly Footing AboveQuarters = new(new(150.7f, 162.2f, 38.3f), 228);
    public static readonly Footing AtCranes = new(new(32, 98.6f, 196), 187);
    public static readonly Footing AtFlare = new(new(-202, 112, 115), 140);

    /// <summary>On which the cranes turn, seen from the middle of their deck.</summary>
    public static readonly Vector3[] CraneFeet = [new(-36, DeckHeight + 16, 0), new(38, DeckHeight + 12, 4)];

    /// <summary>
    /// Low and fast: under the decks, a round about everything. In the open the lanterns hang higher, or whoever hooks one from
    /// above would be on a rope that reaches into the sea.
    /// </summary>
    public static readonly Vector3[] LowLine =
    [
        new(0, 110, -212), new(-12, 118, -140), new(10, 88, -80), new(0, 76, 20), new(-10, 88, 92), new(12, 114, 155),
        new(25, 66, 235), new(-40, 86, 235), new(-118, 116, 248), new(-172, 118, 200), new(-180, 118, 130), new(-218, 120, 60),
        new(-200, 88, -20), new(-170, 62, -100), new(-110, 86, -165), new(-55, 120, -215), new(100, 86, 235), new(145, 116, 178),
        new(185, 88, 125), new(190, 66, 75), new(178, 88, 0), new(150, 114, -65), new(120, 116, -135), new(70, 120, -200),
    ];

    /// <summary>High and safe: lanterns in open air around the derrick.</summary>
    public static readonly Vector3[] HighLine =
    [
        new(0, 168, -210), new(-62, 180, -165), new(-118, 188, -108), new(-140, 192, -38), new(-132, 196, 35), new(-140, 200, 105),
        new(-95, 196, 165), new(-35, 192, 205), new(40, 196, 175), new(105, 200, 140), new(138, 206, 75), new(120, 200, 5),
        new(105, 192, -65), new(75, 184, -130), new(45, 176, -185),
    ];

    /// <summary>For the brave: through the hole in the deck, up between the legs of the derrick, along the arm to the flame.</summary>
    public static readonly Vector3[] BraveLine =
    [
        new(0, 136, 20), new(0, 262, 20), new(-66, 226, 0), new(66, 228, 40), new(-58, 142, 62), new(-118, 148, 92), new(-172, 158, 116),
        new(-215, 232, 130), new(-170, 142, -100), new(62, 146, 52), new(124, 152, 66), new(160, 148, 130), new(190, 196, 75),
        new(25, 172, 235), new(205, 96, -125), new(205, 88, -50), new(0, 150, -165), new(0, 142, -105), new(-62, 134, -50),
        new(64, 134, -45), new(-92, 146, 6), new(96, 142, 2), new(150, 130, -10), new(-215, 128, -60), new(215, 128, 160),
    ];

    /// <summary>For who has strayed: over the open sea, and high enough to bring him back.</summary>
    public static readonly Vector3[] HomeLine =
    [
        new(-275, 155, -105), new(-272, 155, -20), new(-275, 155, 65), new(-270, 155, 150), new(-262, 155, 225), new(-190, 155, 262),
        new(-80, 155, 285), new(105, 155, 280), new(190, 155, 262), new(262, 155, 225), new(270, 155, 150), new(275, 155, 65),
        new(272, 155, -20), new(275, 155, -105), new(175, 150, -195), new(-175, 150, -180),
    ];
    /// <summary>
    /// Only in the open, where a fight goes up to the clouds: whoever falls from there finds a short rope, not one that reaches into
    /// the sea.
    /// </summary>
    public static readonly Vector3[] CloudLine =
    [
        new(0, 252, -235), new(-125, 262, -190), new(-215, 250, -80), new(-225, 262, 45), new(-130, 250, 185), new(0, 262, 240),
        new(130, 250, 185), new(225, 262, 45), new(215, 250, -80), new(125, 262, -190), new(-75, 240, -85), new(78, 244, -72),
        new(70, 240, 115), new(-78, 244, 112),
    ];
}
