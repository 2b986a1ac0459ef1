namespace Vorax.Engine;

/// <summary>Whether a query sees colliders that are triggers.</summary>
public enum Triggers
{
    Ignore,
    Include,
}
