namespace Vorax.Content.Menus;

/// <summary>A pane of dark glass that things stand on.</summary>
internal sealed class GlassPanel : Appearing
{
    private const float Corner = 0.045f;
    private const float RowCorner = 0.015f;

    private static readonly Color Shade = Color.Black.WithAlpha(0.5f);

    public Vector2 Size;
    public Color Edge = MenuColors.Light;

    /// <summary>Added above and below what <see cref="Size"/> covers.</summary>
    public float Above, Below;

    /// <summary>Nothing shines through, as where it lies over other words.</summary>
    public bool IsThick;

    public static GlassPanel Add(GameObject parent, string name, Vector2 place, Vector2 size)
    {
        var panel = Add<GlassPanel>(parent, name, place);
        panel.Size = size;
        return panel;
    }

    protected override void Draw(Canvas canvas)
    {
        var size = Size + new Vector2(0, Above + Below);
        using var here = canvas.Move(new Vector2(0, (Below - Above) / 2));
        if (IsThick)
            canvas.Box(Rect.Around(Vector2.Zero, size.X, size.Y), MenuColors.DeepGlass, Corner);
        DrawPane(canvas, size, Edge);
    }

    /// <summary>The pane around the middle of a canvas that is measured in metres.</summary>
    public static void DrawPane(Canvas canvas, Vector2 size, Color edge)
    {
        var area = Rect.Around(Vector2.Zero, size.X, size.Y);
        canvas.Box(area, new Paint(Shade, Shade) { Blur = 0.14f }, Corner);
        canvas.Box(area, Paint.Down(MenuColors.Glass.WithAlpha(0.93f), MenuColors.DeepGlass.WithAlpha(0.97f)), Corner);
        canvas.Frame(area, 0.005f, Paint.Down(edge.WithAlpha(0.55f), edge.WithAlpha(0.08f)), Corner);
        canvas.Line(new Vector2(area.X + Corner, area.Y + 0.003f), new Vector2(area.X + size.X * 0.28f, area.Y + 0.003f), 0.008f, edge.Lit(2));
    }

    /// <summary>What a row of a list on the pane stands on. The player's own is golden, so faint that golden letters stay readable.</summary>
    public static void DrawRow(Canvas canvas, Rect row, int index, bool isOwn)
    {
        var area = row.Inset(0.006f);
        if (isOwn)
            canvas.Box(area, Paint.Across(MenuColors.Gold.WithAlpha(0.12f), MenuColors.Gold.WithAlpha(0.03f)), RowCorner);
        else if (index % 2 == 0)
            canvas.Box(area, MenuColors.Light.WithAlpha(0.05f), RowCorner);
    }
}
