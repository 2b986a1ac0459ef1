namespace Vorax.Engine;

/// <summary>Everything luminous, moving and written that lives in a world, for whoever draws it.</summary>
public sealed class EffectRegistry
{
    /// <summary>Room for what a large fight shows at once.</summary>
    private const int Prepared = 512;

    public List<ParticleSystem> Particles { get; } = new(Prepared);

    public List<ParticleForce> Forces { get; } = [];

    public List<Ribbon> Ribbons { get; } = new(Prepared);

    public List<TextRenderer> Texts { get; } = [];

    /// <summary>In the order in which they were made, however often they come and go: nothing is covered by what it stands on.</summary>
    public IReadOnlyList<CanvasPanel> Panels => panels;

    private readonly List<CanvasPanel> panels = [];
    private int madePanels;

    internal int CountPanel() => ++madePanels;

    internal void Add(CanvasPanel panel)
    {
        int place = panels.Count;
        while (place > 0 && panels[place - 1].Number > panel.Number)
            place--;
        panels.Insert(place, panel);
    }

    internal void Remove(CanvasPanel panel) => panels.Remove(panel);
}
