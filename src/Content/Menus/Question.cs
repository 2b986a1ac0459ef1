namespace Vorax.Content.Menus;

/// <summary>A pane that asks something, with its answers below. Nothing else can be used until it is answered.</summary>
internal sealed class Question
{
    private const float Margin = 0.15f;

    private static readonly TextStyle Title = new(0.15f, MenuColors.Ink) { Align = TextAlign.Center, Weight = TextWeight.Light };
    private static readonly TextStyle Small = new(0.088f, MenuColors.Faint) { Align = TextAlign.Center };

    private readonly Vector2 size;

    public Question(GameObject screens, string titleId, Vector2 size)
    {
        this.size = size;
        var layer = UILayer.Add(screens, titleId);
        Pane = layer.Object.Add<UIContainer>();
        Pane.onVisible.Add(layer.SetOpen);
        Add(Shade.Add(Pane.Object));
        var glass = GlassPanel.Add(Pane.Object, "Glass", Vector2.Zero, size);
        glass.IsThick = true;
        Add(glass);
        Add(Caption.Say(Pane.Object, titleId, new Vector2(0, size.Y * 0.28f), Title, new Vector2(size.X - 2 * Margin, 0.22f)));
    }

    public UIContainer Pane { get; }

    public Question Explain(string textId)
    {
        Add(Caption.Say(Pane.Object, textId, new Vector2(0, size.Y * 0.04f), Small, new Vector2(size.X - 2 * Margin, 0.34f)));
        return this;
    }

    public UIButton Answer(string textId, float x, Action use)
    {
        CellButton.Add(Pane.Object, textId, new Vector2(x, -size.Y * 0.29f), new Vector2(1.15f, 0.26f), out var button);
        button.onPressed.Add(use);
        Pane.onVisible.Add(button.SetVisible);
        return button;
    }

    private void Add(Appearing part) => Pane.onVisible.Add(visible => part.IsWanted = visible);
}
