namespace Vorax.UI;

/// <summary>
/// A dialog over the screens below it. While it is open only its own controls can be used, by pointer, focus and the key
/// that steps back; when it closes, the focus is where it was before.
/// </summary>
public sealed class UILayer : Component
{
    private FrontLayer front = null!;

    /// <summary>What had the focus when it opened.</summary>
    internal UIElementBase? FocusBefore { get; set; }

    public bool isOpen => World.Shared<UIElements>().Layers.Contains(this);

    /// <summary>An object for everything that belongs to the layer.</summary>
    public static UILayer Add(GameObject parent, string name) => new GameObject(name, parent).Add<UILayer>();

    protected override void OnCreate() => front = Get<FrontLayer>() ?? Object.Add<FrontLayer>();

    protected override void OnDisable() => SetOpen(false);

    /// <summary>Puts it on top of all that are open, or takes it away.</summary>
    public void SetOpen(bool open)
    {
        var elements = World.Shared<UIElements>();
        if (open == isOpen)
            return;
        if (open)
            front.Order = elements.Open(this);
        else
            elements.Close(this);
    }
}
