namespace Vorax.Content.Style;

/// <summary>What the player holds: dark metal, and one light that always means "your own".</summary>
internal static class PlayerColors
{
    public static readonly Color Metal = Color.Hex("#2B2E45");
    public static readonly Color DarkMetal = Color.Hex("#161828");
    public static readonly Color Trim = Color.Hex("#C9CDE8");
    public static readonly Color Glove = Color.Hex("#3A2C4F");
    public static readonly Color GlovePad = Color.Hex("#6B5490");

    /// <summary>Hooks, ropes, sights.</summary>
    public static readonly Color Light = Color.Hex("#5CF2D6");

    /// <summary>From light to dark, as screens keep colours.</summary>
    public static readonly (byte R, byte G, byte B)[] SkinTones =
        [(241, 203, 176), (219, 167, 124), (181, 124, 83), (130, 84, 57), (78, 50, 38)];

    public static readonly Color Danger = Color.Hex("#FF4D5E");
    public static readonly Color Wind = new(0.8f, 0.85f, 1, 0.55f);

    /// <summary>Ropes under full tension and the heat of a shot.</summary>
    public static readonly Color Heat = Color.Hex("#FFC46B");

    /// <summary>Shots of a kill streak.</summary>
    public static readonly Color Streak = Color.Hex("#FFF0C8");

    // What tells one found weapon from another, on its pickup, in the hand and in the air.
    public static readonly Color Laser = Color.Hex("#FF4FC3");
    public static readonly Color Lightning = Color.Hex("#8DA2FF");
    public static readonly Color Missile = Color.Hex("#FFEF5C");
    public static readonly Color Grenade = Color.Hex("#7DFFA0");
    public static readonly Color BlackHole = Color.Hex("#9B5CFF");
}
