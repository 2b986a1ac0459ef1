namespace Vorax.Content.Menus;

/// <summary>
/// Keeps screens as large in the picture as they were laid out, however wide the player likes his view. On displays that are
/// nearly square they become smaller, so that nothing is cut off at the sides.
/// </summary>
internal sealed class FitToView : Component
{
    /// <summary>Width to height of what every screen may fill.</summary>
    private const float Shape = 1.84f;

    /// <summary>Metres from the eyes.</summary>
    public float Distance { get; set; } = MenuStage.Distance;

    /// <summary>An object for screens, before the eyes of the one above it.</summary>
    public static GameObject Add(GameObject eyes)
    {
        var screens = new GameObject("Screens", eyes) { LocalPosition = new Vector3(0, 0, MenuStage.Distance) };
        screens.Add<FitToView>();
        return screens;
    }

    protected override void OnFrame()
    {
        if (World.Drawing.MainCamera is { } eye)
            Object.LocalScale = new Vector3(new Vector2(ScaleFor(eye)), 1);
    }

    private float ScaleFor(Camera eye) =>
        HalfHeight(eye.FieldOfView) * Distance / (HalfHeight(MenuStage.FieldOfView) * MenuStage.Distance) * Math.Min(1, eye.Aspect / Shape);

    private static float HalfHeight(float degrees) => MathF.Tan(degrees * Maths.DegreesToRadians / 2);
}
