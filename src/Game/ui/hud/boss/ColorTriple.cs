namespace Vorax.UI;

/// <summary>The colours of the three parts that each element of the boss's health bar has, from the inside out.</summary>
public readonly record struct ColorTriple(Color inner, Color middle, Color outer)
{
    public static ColorTriple Lerp(in ColorTriple a, in ColorTriple b, float share) => new(
        Color.Lerp(a.inner, b.inner, share), Color.Lerp(a.middle, b.middle, share), Color.Lerp(a.outer, b.outer, share));
}
