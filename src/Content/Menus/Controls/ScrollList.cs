namespace Vorax.Content.Menus;

/// <summary>Entries under each other, of which somebody else draws each one, and beside them how far down one is.</summary>
internal sealed class ScrollList : ControlLook
{
    private const float ShortestHandle = 0.09f;
    private const float BarLine = 0.012f;

    private Vector2 size;
    private UIScrollList list = null!;
    private EntryDrawing drawEntry = null!;

    /// <summary>Draws an entry into its row, in metres, y down.</summary>
    /// <param name="isHovered">Pointer or focus is on it.</param>
    public delegate void EntryDrawing(Canvas canvas, int entry, Rect row, bool isHovered);

    protected override Vector3 Offset => Vector3.Zero;

    private float RowHeight => size.Y / list.rowCount;

    public static UIScrollList Add(GameObject parent, string name, Vector2 place, Vector2 size, int rowCount, EntryDrawing drawEntry)
    {
        var look = Add<ScrollList, UIScrollList>(parent, name, place, size, out var list);
        (look.size, look.list, look.drawEntry) = (size, list, drawEntry);
        list.rowCount = rowCount;
        return list;
    }

    protected override void Draw(Canvas canvas)
    {
        var view = Rect.Around(Vector2.Zero, size.X, size.Y);
        using (canvas.Clip(view))
            DrawEntries(canvas, view with { Width = size.X - (list.hasBar ? UIScrollList.BarWidth : 0) });
        if (list.hasBar)
            DrawBar(canvas, view);
    }

    private void DrawEntries(Canvas canvas, Rect view)
    {
        int first = (int)list.position;
        int end = Math.Min(list.entryCount, first + list.rowCount + 1);
        int hovered = list.hoveredEntry;
        for (int entry = first; entry < end; entry++)
        {
            var row = view with { Y = view.Y + (entry - list.position) * RowHeight, Height = RowHeight };
            if (entry == hovered)
                canvas.Box(row.Inset(0.006f), MenuColors.Light.WithAlpha(0.1f + 0.2f * Afterglow), 0.015f);
            if (entry == hovered && Focus > 0.01f)
                canvas.Frame(row.Inset(0.006f), 0.009f, MenuColors.Ink.WithAlpha(Focus), 0.015f);
            drawEntry(canvas, entry, row, entry == hovered);
        }
    }

    private void DrawBar(Canvas canvas, Rect view)
    {
        float x = view.Right - UIScrollList.BarWidth / 2;
        float length = Math.Max(ShortestHandle, size.Y * list.rowCount / list.entryCount);
        float top = view.Y + (size.Y - length) * list.position / (list.entryCount - list.rowCount);
        canvas.Line(new Vector2(x, view.Y), new Vector2(x, view.Bottom), BarLine / 2, MenuColors.Faint.WithAlpha(0.25f));
        canvas.Line(new Vector2(x, top), new Vector2(x, top + length), BarLine * (1 + Light), MenuColors.Light.WithAlpha(0.6f + 0.4f * Light));
    }
}
