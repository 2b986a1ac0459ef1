namespace Vorax.Entities;

/// <summary>A splinter that somebody may still get, or that is eaten before.</summary>
public interface IShard
{
    GameObject Object { get; }

    /// <summary>It is there, and flies to nobody yet.</summary>
    bool isFree { get; }

    void Kill();
}
