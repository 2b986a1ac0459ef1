using System.Numerics;
using Vorax.Campaign;
using Vorax.Campaign.AI.States.FactoryBoss;
using Vorax.Content.Enemies;
using Vorax.Content.Zones;
using static Vorax.Content.Zones.Waves;

namespace Vorax.Content.Bosses;

/// <summary>Streams first, then works that build whatever else there is. The level ends with them.</summary>
internal static class FactoryLevel
{
    public static readonly LevelData Level = new()
    {
        levelName = "Level_5-3",
        levelDisplayName = "level_name_5_3",
        levelEnvironment = LevelData.LevelEnvironments.Volcano,
        levelEnvironmentStyle = LevelData.LevelEnvironmentStyles.Open,
        gameMode = GameManager.GameMode.Annihilation,
        music = AudioManager.MusicEvents.Music_Play_Boss_Stage,
        trackPlayerScore = true,
        arenaPrefab = Relief.OnEasy,
        objectives = [Stars.Within(6), Stars.HealthLeft(5), Stars.CompleteKills(2)],
        spawnWaves =
        [
            Clear(0.5f, Stream(StreamTemplates.First), Stream(StreamTemplates.Round, turn: 150, delay: 3)),
            Last(1, Health(), new SpawnWaveData.SpawnDefinition
            {
                entityPrefab = FactoryTemplates.Boss,
                position = SpawnWaveData.Position.Center,
                positionOffset = new Vector3(0, -15, 0),
                lookAtPlayer = true,
                endGameOnEntitiesCleared = true,
            }),
        ],
    };

    private static readonly Type[] Attacks =
    [
        typeof(FactoryBossFinalPhaseDiveBombState), typeof(FactoryBossFinalPhaseMegaLaserState), typeof(FactoryBossFinalPhaseFireLasersState),
        typeof(FactoryBossFinalPhaseFireMissilesState),
    ];

    public static readonly BossKind Kind = new(
        "factory", Level,
        [
            .. Attacks, typeof(FactoryBossFinalPhaseChaseState), typeof(FactoryBossFinalPhaseStrafeState), typeof(FactoryBossProjectilePhase),
            typeof(FactoryBossMinionPhase), typeof(FactoryBossFinalPhaseTransition), typeof(FactoryBossFinalPhase),
        ])
    {
        LateStates = [.. Attacks, typeof(FactoryBossFinalPhaseStrafeState)],
    };
}
