namespace Vorax.Content.Progress;

/// <summary>A place for a large model on a screen, with lamps of its own: it looks the same by day, by night and in a storm.</summary>
internal static class Showcase
{
    private const float Reach = 4;

    private static readonly Color Key = Color.Hex("#FFE9D0").Lit(2.2f);
    private static readonly Color Rim = MenuColors.Light.Lit(2.6f);

    /// <param name="size">Metres that the longest side of a model takes.</param>
    public static ModelStand Add(GameObject screen, FrontLayer front, Vector2 place, float size)
    {
        var showcase = new GameObject("Showcase", screen) { LocalPosition = new Vector3(place, 0), LocalScale = new Vector3(size) };
        // One sees it a little from above.
        var tilted = new GameObject("Tilted", showcase) { LocalRotation = Maths.Euler(-14, 0, 0) };
        var stand = new GameObject("Stand", tilted).Add<ModelStand>();
        stand.front = front;
        AddLamp(showcase, new Vector3(-0.9f, 0.9f, -1.1f), Key);
        AddLamp(showcase, new Vector3(1, 0.3f, 0.7f), Rim);
        return stand;
    }

    private static void AddLamp(GameObject showcase, Vector3 place, Color color)
    {
        var lamp = new GameObject("Lamp", showcase) { LocalPosition = place }.Add<Light>();
        lamp.Kind = LightKind.Glow;
        lamp.Color = color;
        lamp.Range = Reach;
    }
}
