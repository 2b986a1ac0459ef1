namespace Vorax.Engine;

/// <summary>What one particle looks like. All are drawn by formula, so they stay sharp at any size.</summary>
public enum ParticleLook
{
    /// <summary>A soft ball of light.</summary>
    Glow,

    /// <summary>A bright core with a faint halo, pointed at both ends when stretched.</summary>
    Spark,

    /// <summary>A filled circle with a clean edge.</summary>
    Disc,

    /// <summary>A thin circle.</summary>
    Ring,

    /// <summary>A ragged puff that thins out as it ages.</summary>
    Smoke,

    /// <summary>A star of four rays.</summary>
    Flare,

    /// <summary>A flat triangle that tumbles.</summary>
    Shard,

    /// <summary>A square.</summary>
    Square,
}
