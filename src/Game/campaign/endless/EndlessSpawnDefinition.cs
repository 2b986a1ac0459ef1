namespace Vorax.Campaign;

/// <summary>A group of enemies that combat waves are put together from.</summary>
public sealed class EndlessSpawnDefinition
{
    public SpawnWaveData.SpawnDefinition spawnDefinition = new();

    /// <summary>Unknown: the kind that the template says.</summary>
    public PlayerEntity.PlayerEntityType entityTypeOverride;
    public float weight = 0.5f;

    /// <summary>What it takes of a wave's budget; at least 1.</summary>
    public int difficultyCost = 1;

    /// <summary>Below 0: no limit. The levels of difficulty run from 0 to 9.</summary>
    public int minimumDifficulty = -1;
    public int maximumDifficulty = -1;

    public PlayerEntity.PlayerEntityType entityType =>
        entityTypeOverride != PlayerEntity.PlayerEntityType.Unknown
            ? entityTypeOverride
            : spawnDefinition.entityPrefab?.Specimen.Get<PlayerEntity>()?.type ?? PlayerEntity.PlayerEntityType.Unknown;

    public bool Fits(int difficulty) =>
        (minimumDifficulty < 0 || difficulty >= minimumDifficulty) && (maximumDifficulty < 0 || difficulty <= maximumDifficulty);
}
