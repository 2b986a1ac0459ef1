using Vorax.Content.Enemies;
using static Vorax.Content.Zones.Waves;
using static Vorax.Campaign.SpawnWaveData;

namespace Vorax.Content.Zones;

/// <summary>Each kind of enemy by itself, for whoever works on it: first one, then several.</summary>
internal static class EnemyLevels
{
    private const int Several = 5;

    public static readonly IReadOnlyList<LevelData> All =
        [.. EnemyCatalogue.Counted.SelectMany(static kind => kind.Forms.Take(1), static (_, form) => With(form))];

    private static LevelData With(Template enemy) => new()
    {
        levelName = $"Enemy_{enemy.Name}",
        levelDisplayName = enemy.Name,
        levelEnvironment = LevelData.LevelEnvironments.IceMountain,
        gameMode = GameManager.GameMode.Annihilation,
        music = AudioManager.MusicEvents.Music_Play_Stage1,
        spawnWaves = enemy.Specimen.Get<VoraxEnemy>() is null
            ? [Clear(1, Group(enemy, 1, Position.Front)), Clear(1, Group(enemy, Several, Position.RandomReduced))]
            : [Clear(1, Stream(enemy)), Clear(1, Stream(enemy, turn: 180))],
    };
}
