namespace Vorax.Engine;

/// <summary>What a <see cref="Ribbon"/> is made of.</summary>
public enum RibbonLook
{
    /// <summary>Light that fades towards both edges.</summary>
    Soft,

    /// <summary>One colour from edge to edge.</summary>
    Flat,

    /// <summary>A white-hot core in a coloured halo.</summary>
    Beam,

    /// <summary>Twisted strands, round like a tube.</summary>
    Rope,
}
