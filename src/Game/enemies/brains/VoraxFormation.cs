namespace Vorax.Enemies;

/// <summary>The course on which children circle about their brain.</summary>
public enum VoraxFormation
{
    Knot1 = 0,
    Knot2 = 1,
    Knot3 = 2,

    /// <summary>A column straight up.</summary>
    Stream = 3,
}
