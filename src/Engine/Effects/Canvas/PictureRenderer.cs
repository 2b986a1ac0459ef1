/*
 * Draws the picture again in every late frame, since a canvas keeps nothing from one frame to the
 * next.
 */
namespace Vorax.Engine;

/// <summary>Fills the panel on its object with a picture.</summary>
public sealed class PictureRenderer : Component, IPictureElement
{
    private CanvasPanel? panel;

    public Texture? Picture { get; set; }

    public Color Color { get; set; } = Color.White;

    protected override void OnCreate() => panel = Get<CanvasPanel>() ?? Object.Add<CanvasPanel>();

    protected override void OnLateFrame()
    {
        // A panel of 1.6 by 0.9 metres gives 1920 by 1080 units.
        if (Picture is not null && panel is { Canvas: var sheet })
            sheet.Picture(Picture, new Rect(0, 0, sheet.Width, Canvas.Height), Color);
    }
}
