namespace Vorax.Scenarios;

/// <summary>Looks at what the HUD has drawn in a frame: whether it covers the aim, and whether letters leave the picture.</summary>
internal sealed class HudSheet : Component
{
    /// <summary>Of the picture's height and, as far as that is no wider than usual, of its width.</summary>
    private const float Middle = 0.1f;
    private const float WidestUsual = 16f / 9;
    private const int Points = 24;
    private const float Seen = 0.02f;

    /// <summary>Share of the middle tenth that was covered, at worst.</summary>
    public float Covered { get; private set; }

    public HashSet<string> Outside { get; } = [];

    /// <summary>What lay over the aim.</summary>
    public HashSet<string> Covering { get; } = [];

    /// <summary>Most letters that were drawn at once.</summary>
    public int Letters { get; private set; }

    /// <summary>What the next frames show, for the report.</summary>
    public string Moment { get; set; } = "";

    protected override void OnLateFrame()
    {
        var canvas = World.Overlay.Hud;
        var half = new Vector2(Math.Min(canvas.Width, Canvas.Height * WidestUsual), Canvas.Height) * Middle / 2;
        int covered = 0;
        for (int i = 0; i < Points * Points; i++)
        {
            var share = new Vector2(i % Points, i / Points) / (Points - 1) * 2 - Vector2.One;
            covered += IsCovered(canvas, canvas.Center + share * half) ? 1 : 0;
        }
        Covered = Math.Max(Covered, covered / (float)(Points * Points));
        int letters = 0;
        foreach (ref readonly var item in canvas.Items)
        {
            if (item.Form != CanvasForm.Letter || item.From.A < Seen)
                continue;
            letters++;
            float size = item.Half.X * item.Axis.Length();
            if (item.Place.X < 0 || item.Place.X + size * 0.5f > canvas.Width || item.Place.Y - size * 0.7f < 0 || item.Place.Y > Canvas.Height)
                Outside.Add($"{(char)item.Code} at {item.Place.X:0} {item.Place.Y:0} of {canvas.Width:0}: {Moment}");
        }
        Letters = Math.Max(Letters, letters);
    }

    private bool IsCovered(Canvas canvas, Vector2 point)
    {
        foreach (ref readonly var item in canvas.Items)
        {
            if (Math.Max(item.From.A, item.To.A) <= Seen || !Holds(item, point))
                continue;
            Covering.Add($"{item.Form} at {item.Place - canvas.Center:0}, half {item.Half:0} as large");
            return true;
        }
        return false;
    }

    // A soft edge counts from where half of it is left.
    private static bool Holds(in CanvasItem item, Vector2 point)
    {
        float unit = item.Axis.Length();
        var way = (point - item.Place) / unit;
        var axis = item.Axis / unit;
        var local = new Vector2(Vector2.Dot(way, axis), Vector2.Dot(way, new Vector2(-axis.Y, axis.X)));
        return item.Form switch
        {
            CanvasForm.Letter => local.X >= 0 && local.X <= item.Half.X * 0.7f && local.Y <= 0 && local.Y >= -item.Half.X,
            CanvasForm.Arc => way.Length() <= item.Half.X && way.Length() >= item.Half.X - item.Line
                && MathF.Abs(MathF.Atan2(local.Y, local.X)) <= item.Shape,
            _ when item.Line > 0 => Within(local, item.Half) && !Within(local, item.Half - new Vector2(item.Line)),
            _ => Within(local, item.Half),
        };
    }

    private static bool Within(Vector2 local, Vector2 half) => MathF.Abs(local.X) <= half.X && MathF.Abs(local.Y) <= half.Y;
}
