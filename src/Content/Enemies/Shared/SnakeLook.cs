namespace Vorax.Content.Enemies;

/// <summary>What the body of a snake is made of.</summary>
internal sealed record SnakeLook
{
    public required Mesh Segment { get; init; }

    /// <summary>A weak point as long as it stands, and what is left of it.</summary>
    public required Mesh WeakPoint { get; init; }

    public required Mesh Wreck { get; init; }

    public required Material Skin { get; init; }

    public required RendererColorData Colors { get; init; }

    /// <summary>Of its weak points and of its fire.</summary>
    public required Color Light { get; init; }

    /// <summary>Of a segment. Weak points are easier to hit by half.</summary>
    public required float Radius { get; init; }
}
