namespace Vorax.UI;

/// <summary>How the reticle shows one state.</summary>
public readonly record struct ReticleLook(Texture? texture, Color color);
