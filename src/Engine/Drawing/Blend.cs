namespace Vorax.Engine;

/// <summary>How a surface mixes with what is behind it.</summary>
public enum Blend
{
    None,
    Alpha,
    Additive,
}
