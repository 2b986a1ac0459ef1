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

    public List<CanvasPanel> Panels { get; } = [];
}
