namespace Vorax.Content.Menus;

/// <summary>Stands for one page.</summary>
internal sealed class PageDot : Component, IColorElement
{
    private const float Radius = 0.032f;

    public static readonly Template Template = new("Page dot", static dot =>
    {
        var sheet = dot.Add<CanvasPanel>();
        sheet.Size = Vector2.One;
        sheet.IsOnTop = true;
        dot.Add<PageDot>();
    });

    public Color color { get; set; }

    protected override void OnLateFrame()
    {
        var sheet = Get<CanvasPanel>()!;
        using var metres = sheet.Canvas.Move(sheet.Canvas.Center, 1 / sheet.MetresPerUnit);
        sheet.Canvas.Hexagon(Vector2.Zero, Radius, color);
    }
}
