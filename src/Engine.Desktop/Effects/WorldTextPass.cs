namespace Vorax.Engine.Desktop;

/// <summary>Draws the texts and panels that stand in the world and are hidden by what stands before them.</summary>
internal sealed class WorldTextPass(GpuDevice device, LetterAtlas letters) : IDrawPass
{
    private readonly SheetBatch batch = new(device, letters);

    public DrawStage Stage => DrawStage.World;

    public void Draw(Frame frame)
    {
        letters.BeginFrame();
        foreach (var panel in frame.World.Effects.Panels)
        {
            if (!panel.IsOnTop)
                batch.Add(frame, panel);
        }
        foreach (var text in frame.World.Effects.Texts)
        {
            if (!text.IsOnTop && text.Alpha > 0)
                batch.Add(frame, text);
        }
        batch.End(frame);
    }
}
