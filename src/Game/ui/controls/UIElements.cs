namespace Vorax.UI;

/// <summary>All controls of the world that could be used now.</summary>
public sealed class UIElements
{
    private readonly List<UIElementBase> all = [];
    private readonly List<UILayer> layers = [];

    public IReadOnlyList<UIElementBase> All => all;

    /// <summary>The dialogs that are open, the one on top last.</summary>
    public IReadOnlyList<UILayer> Layers => layers;

    /// <summary>The only one whose controls can be used; none while no dialog is open.</summary>
    public UILayer? topLayer => layers.Count > 0 ? layers[^1] : null;

    /// <summary>While there is one, it gets every key and the menus get none.</summary>
    public Component? keyListener { get; set; }

    public bool isListening => keyListener is { ActiveAndEnabled: true };

    /// <summary>The player uses keys or a gamepad: what has the focus must be plain to see.</summary>
    public bool showsFocus { get; internal set; }

    /// <summary>What pointer or focus is on.</summary>
    public UIElementBase? hovered { get; internal set; }

    /// <summary>Where the focus goes on, once.</summary>
    internal UIElementBase? NextFocus { get; set; }

    internal void Add(UIElementBase element) => all.Add(element);

    internal void Remove(UIElementBase element) => all.Remove(element);

    /// <returns>Its place in the stack; 0 is below all dialogs.</returns>
    internal int Open(UILayer layer)
    {
        layer.FocusBefore = hovered;
        layers.Add(layer);
        return layers.Count;
    }

    internal void Close(UILayer layer)
    {
        if (layer == topLayer)
            NextFocus = layer.FocusBefore;
        layers.Remove(layer);
    }
}
