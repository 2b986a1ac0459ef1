using System.Numerics;

namespace Vorax.Engine.Desktop;

/// <summary>Draws the texts and panels that stand in the world: those that things hide, or those that nothing hides.</summary>
internal sealed class WorldTextPass(GpuDevice device, LetterAtlas letters, bool isOnTop) : IDrawPass
{
    private readonly SheetBatch batch = new(device, letters);

    public DrawStage Stage => isOnTop ? DrawStage.Front : DrawStage.World;

    public void Draw(Frame frame)
    {
        letters.BeginFrame();
        batch.IsOnScreen = frame.IsFinished;
        // What has left the picture's finish behind must fade by itself.
        batch.Opacity = frame.IsFinished ? 1 - frame.Drawing.Screen.Fade.A : 1;
        foreach (var panel in frame.World.Effects.Panels)
        {
            if (panel.IsOnTop != isOnTop)
                continue;
            batch.BeginSheet(frame, PanelToPicture(panel, frame));
            batch.Add(frame, panel.Canvas);
        }
        foreach (var text in frame.World.Effects.Texts)
        {
            if (text.IsOnTop != isOnTop || text.Alpha <= 0)
                continue;
            batch.BeginSheet(frame, TextToPicture(text, frame));
            batch.Add(text);
        }
        batch.End(frame);
    }

    private static Matrix4x4 PanelToPicture(CanvasPanel panel, Frame frame)
    {
        float size = panel.MetresPerUnit;
        var middle = panel.Canvas.Center * size;
        return Matrix4x4.CreateScale(size, -size, 1)
            * Matrix4x4.CreateTranslation(-middle.X, middle.Y, 0)
            * panel.Object.LocalToWorld
            * frame.ViewProjection;
    }

    private static Matrix4x4 TextToPicture(TextRenderer text, Frame frame)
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
