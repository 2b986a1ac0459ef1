using System.Numerics;
using Vorax.Engine;

namespace Vorax.Content.Menus;

/// <summary>Keeps screens as large in the picture as they were laid out, however wide the player likes his view.</summary>
internal sealed class FitToView : Component
{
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
            Object.LocalScale = new Vector3(new Vector2(HalfHeight(eye.FieldOfView) / HalfHeight(MenuStage.FieldOfView)), 1);
    }

    private static float HalfHeight(float degrees) => MathF.Tan(degrees * Maths.DegreesToRadians / 2);
}
