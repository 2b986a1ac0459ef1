namespace Vorax.Engine;

/// <summary>Which sides of a triangle are drawn.</summary>
public enum Sides
{
    Front,
    Back,
    Both,
}
