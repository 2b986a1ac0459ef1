namespace Vorax.Engine.Desktop;

/// <summary>Draws HUD and menus over the picture.</summary>
internal sealed class OverlayPass(GpuDevice device, LetterAtlas letters) : IDrawPass
{
    private readonly SheetBatch batch = new(device, letters) { IsOnScreen = true };

    public DrawStage Stage => DrawStage.Screen;

    public void Draw(Frame frame)
    {
        letters.BeginFrame();
        var overlay = frame.World.Overlay;
        var toPicture = Matrix4x4.CreateScale(2 / overlay.Hud.Width, -2 / Canvas.Height, 1) * Matrix4x4.CreateTranslation(-1, 1, 0);
        batch.BeginSheet(frame, toPicture);
        // They belong to the picture and go with it when it fades.
        batch.Opacity = 1 - frame.World.Drawing.Screen.Fade.A;
        batch.Add(frame, overlay.Hud);
        batch.Add(frame, overlay.Menu);
        batch.Opacity = 1;
        batch.Add(frame, overlay.Top);
        batch.End(frame);
    }
}
