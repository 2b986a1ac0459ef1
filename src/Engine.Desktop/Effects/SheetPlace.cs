namespace Vorax.Engine.Desktop;

/// <summary>From sheets that stand in the world to the picture.</summary>
internal static class SheetPlace
{
    public static Matrix4x4 Of(CanvasPanel panel, Frame frame)
    {
        float size = panel.MetresPerUnit;
        var middle = panel.Canvas.Center * size;
        return Matrix4x4.CreateScale(size, -size, 1)
            * Matrix4x4.CreateTranslation(-middle.X, middle.Y, 0)
            * panel.Object.LocalToWorld
            * frame.ViewProjection;
    }

    public static Matrix4x4 Of(TextRenderer text, Frame frame)
    {
        var toWorld = text.Object.LocalToWorld;
        if (text.FacesEye && frame.Camera is { } camera)
            toWorld = Maths.PoseMatrix(text.Position, camera.Rotation, text.Object.Scale * Shrinking(text, camera));
        return Matrix4x4.CreateScale(1, -1, 1) * toWorld * frame.ViewProjection;
    }

    private static float Shrinking(TextRenderer text, Camera camera)
    {
        float pictureHeight = 2 * Vector3.Distance(text.Position, camera.Position) * MathF.Tan(camera.FieldOfView * Maths.DegreesToRadians / 2);
        return Math.Min(1, text.MostInView * pictureHeight / text.Style.Size);
    }
}
