namespace Vorax.Content.Menus;

/// <summary>One step of an amount: all steps up to the chosen one shine.</summary>
internal sealed class ScaleStep : ControlLook
{
    private const float Slant = 0.22f;
    private const float FillLeft = 2e-9f;

    private Vector2 size;
    private int index;
    private UIButton button = null!;
    private float filled;

    public static UIButton Add(GameObject parent, string name, Vector2 place, Vector2 size, int index)
    {
        var look = Add<ScaleStep, UIButton>(parent, name, place, size, out var button);
        look.size = size;
        look.index = index;
        look.button = button;
        return button;
    }

    protected override void Draw(Canvas canvas)
    {
        bool isFilled = button.group is { toggledButton: { } chosen } group && index <= group.buttons.IndexOf(chosen);
        filled = Maths.Ease(filled, isFilled ? 1 : 0, FillLeft, Clock.UnscaledDeltaTime);
        float height = size.Y * (index == 0 ? 0.16f : 0.3f + 0.06f * index);
        var bar = new Rect(-size.X / 2 + 0.012f, size.Y * 0.36f - height, size.X - 0.024f, height);
        var color = Color.Lerp(MenuColors.Faint.WithAlpha(0.22f + 0.4f * Light), MenuColors.Gold.Lit(1.2f + Light), filled);
        canvas.Box(bar, color, 0.008f, Slant);
        if (Focus > 0.01f)
            canvas.Frame(bar.Inset(-0.022f), 0.009f, MenuColors.Ink.WithAlpha(Focus), 0.02f, Slant);
    }
}
