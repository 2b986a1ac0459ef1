namespace Vorax.Content.Menus;

/// <summary>On or off.</summary>
internal sealed class SwitchButton : ControlLook
{
    private const float Slant = 0.22f;
    private const float Way = 0.1f;

    private static readonly Vector2 Size = new(0.42f, 0.19f);

    public static UIButton Add(GameObject parent, string name, Vector2 place)
    {
        Add<SwitchButton, Switch>(parent, name, place, Size, out var button);
        button.toggleable = true;
        return button;
    }

    protected override void Draw(Canvas canvas)
    {
        var area = Rect.Around(Vector2.Zero, Size.X - 0.02f, Size.Y - 0.05f);
        var color = Color.Lerp(MenuColors.Faint, MenuColors.Gold, On);
        canvas.Box(area, color.WithAlpha(0.06f + 0.22f * On + 0.12f * Light), 0.02f, Slant);
        canvas.Frame(area, 0.006f, color.Lit(1 + On).WithAlpha(0.35f + 0.4f * On + 0.25f * Light), 0.02f, Slant);
        var knob = Rect.Around(new Vector2(Way * (On * 2 - 1), 0), 0.15f, Size.Y - 0.095f);
        canvas.Box(knob, Color.Lerp(MenuColors.Faint.WithAlpha(0.55f + 0.45f * Light), MenuColors.Gold.Lit(1.6f), On), 0.012f, Slant);
        if (Focus > 0.01f)
            canvas.Frame(area.Inset(-0.026f), 0.01f, MenuColors.Ink.WithAlpha(Focus), 0.035f, Slant);
    }

    /// <summary>Keeps the focus when it is pushed to the right: what begins farther there belongs to another line.</summary>
    private sealed class Switch : UIButton
    {
        public override bool Step(Vector2 way) => way.X > 0;
    }
}
