using Vorax.Engine;

namespace Vorax;

/// <summary>All controls of the world that could be used now.</summary>
public sealed class UIElements
{
    private readonly List<UIElementBase> all = [];

    public IReadOnlyList<UIElementBase> All => all;

    /// <summary>While there is one, it gets every key and the menus get none.</summary>
    public Component? KeyListener { get; set; }

    public bool IsListening => KeyListener is { ActiveAndEnabled: true };

    /// <summary>The player uses keys or a gamepad: what has the focus must be plain to see.</summary>
    public bool ShowsFocus { get; internal set; }

    internal void Add(UIElementBase element) => all.Add(element);

    internal void Remove(UIElementBase element) => all.Remove(element);
}
