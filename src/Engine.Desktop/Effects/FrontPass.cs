namespace Vorax.Engine.Desktop;

/// <summary>Draws what nothing in the world hides, layer by layer: panels, models before them, texts.</summary>
internal sealed class FrontPass(Renderer renderer, LetterAtlas letters) : IDrawPass
{
    private readonly SheetBatch batch = new(renderer.Device, letters);

    public DrawStage Stage => DrawStage.Front;

    public void Draw(Frame frame)
    {
        letters.BeginFrame();
        batch.IsOnScreen = frame.IsFinished;
        // What has left the picture's finish behind must fade by itself.
        batch.Opacity = frame.IsFinished ? 1 - frame.Drawing.Screen.Fade.A : 1;
        var effects = frame.World.Effects;
        for (int? order = NextLayer(effects, int.MinValue); order is { } layer; order = NextLayer(effects, layer))
            DrawLayer(frame, layer);
        batch.End(frame);
    }

    private void DrawLayer(Frame frame, int order)
    {
        foreach (var panel in frame.World.Effects.Panels)
        {
            if (panel.IsOnTop && panel.FrontOrder == order)
                batch.Add(frame, panel);
        }
        if (renderer.HasModels(order))
        {
            batch.End(frame);
            renderer.DrawModels(order);
        }
        foreach (var text in frame.World.Effects.Texts)
        {
            if (text.IsOnTop && text.Alpha > 0 && text.FrontOrder == order)
                batch.Add(frame, text);
        }
    }

    // A model alone makes no layer: it stands before something.
    private static int? NextLayer(EffectRegistry effects, int after)
    {
        int? next = null;
        foreach (var panel in effects.Panels)
        {
            if (panel.IsOnTop && panel.FrontOrder > after && !(panel.FrontOrder >= next))
                next = panel.FrontOrder;
        }
        foreach (var text in effects.Texts)
        {
            if (text.IsOnTop && text.FrontOrder > after && !(text.FrontOrder >= next))
                next = text.FrontOrder;
        }
        return next;
    }
}
