using System.Numerics;
using Vorax.Campaign;
using Vorax.Engine;

namespace Vorax.Content.Levels;

/// <summary>What a match must know of the place that it is played in.</summary>
public sealed record Arena
{
    /// <summary>Where enemies appear and fly about.</summary>
    public required Bounds SpawnBounds { get; init; }

    /// <summary>Where the player begins, looking along the z axis.</summary>
    public required Vector3 Start { get; init; }

    /// <summary>Where a player comes back who fell and may go on; the start when there is none.</summary>
    public IReadOnlyList<Vector3> Respawns { get; init; } = [];

    /// <summary>The inner side of the outer walls and of the roof.</summary>
    public required Bounds Walls { get; init; }

    /// <summary>Whoever falls this far is lost.</summary>
    public float FallHeight { get; init; }

    public FallingThreshold.FallSoundEvents FallSound { get; init; } = FallingThreshold.FallSoundEvents.Player_UI_Rig_Fall_No_Shark;
}
