using Vorax.Content.Arenas;
using Vorax.Content.Enemies;
using Vorax.Content.Hazards;
using Vorax.Content.Zones;
using static Vorax.Content.Zones.Waves;

namespace Vorax.Content.Bosses;

/// <summary>Streams first, and soon the works that build whatever else there is. The level ends with them.</summary>
internal static class FactoryLevel
{
    /// <summary>Dark, so that their furnace is the brightest thing about.</summary>
    private static readonly Template Embers = Hour.Of("Embers", sun: new(0.9f, 0.4f, 1), air: new(0.7f, 0.4f, 2.4f), stars: 1);

    public static readonly LevelData Level = new()
    {
        levelName = "Level_5-3",
        levelDisplayName = "level_name_5_3",
        levelEnvironment = LevelData.LevelEnvironments.Volcano,
        levelEnvironmentStyle = LevelData.LevelEnvironmentStyles.Open,
        gameMode = GameManager.GameMode.Annihilation,
        music = AudioManager.MusicEvents.Music_Play_Boss_Stage,
        trackPlayerScore = true,
        // Between the teeth of what they forge.
        start = VolcanoLayout.InMouth.Place,
        startTurn = VolcanoLayout.InMouth.Turn,
        arenaPrefab = ArenaPiece.Of("Works", Embers.At(0, 0, 0), Mercy.Every(35).At(0, 0, 0)),
        objectives = [Stars.Within(6), Stars.HealthLeft(5), Stars.CompleteKills(2)],
        spawnWaves =
        [
            Timed(0.5f, 14, Stream(StreamTemplates.First, turn: 180), Stream(StreamTemplates.Round, turn: 330, delay: 3)),
            Last(1, Health(beside: new(15, 62, 205)), new SpawnWaveData.SpawnDefinition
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
