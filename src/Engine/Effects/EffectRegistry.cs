namespace Vorax.Engine;

/// <summary>Everything luminous, moving and written that lives in a world, for whoever draws it.</summary>
public sealed class EffectRegistry
{
    public List<ParticleSystem> Particles { get; } = [];

    public List<ParticleForce> Forces { get; } = [];

    public List<Ribbon> Ribbons { get; } = [];

    public List<TextRenderer> Texts { get; } = [];

    public List<CanvasPanel> Panels { get; } = [];
}
