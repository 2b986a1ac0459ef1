using Vorax.Content.Arenas;
using Vorax.Content.Hazards;
using Vorax.Content.Sounds.Voices;
using Vorax.Content.Zones;

namespace Vorax.Content.Bosses;

/// <summary>The end of the first zone.</summary>
internal static class SnakeLevel
{
    /// <summary>The sun is about to go out.</summary>
    private static readonly Template Eclipse = Hour.Of("Eclipse", sun: new(0.45f, 0.6f, 1.3f), air: new(1.2f, 0.4f, 1.1f));

    public static readonly LevelData Level = new()
    {
        levelName = "Level_1-5",
        levelDisplayName = "level_name_1_5",
        levelEnvironment = LevelData.LevelEnvironments.OilRig,
        levelEnvironmentStyle = LevelData.LevelEnvironmentStyles.Open,
        gameMode = GameManager.GameMode.Boss,
        music = AudioManager.MusicEvents.Music_Boss_Oil_Rig,
        introTip = VoiceLines.Basilisk,
        trackPlayerScore = true,
        arenaPrefab = ArenaPiece.Of("Eclipse", SafetyNet.Soft.At(0, 0, 0), Eclipse.At(0, 0, 0)),
        objectives = [Stars.Within(5), Stars.HealthLeft(5), Stars.InSlowMotion(10)],
        bossPoints = 150_000,
        bossSpawnDefinition = new()
        {
            entityPrefab = SnakeTemplates.Boss,
            position = SpawnWaveData.Position.Center,
            // Beside the way of the first swing: whoever tries again meets it there.
            positionOffset = new Vector3(90, -8, -42),
            rotationOffset = new Vector3(0, 180, 0),
            globalRotation = true,
        },
    };

    public static readonly BossKind Kind = new(
        "snake", Level, typeof(SnakeEnemyFollowSpline), typeof(SnakeBossFollow), typeof(SnakeBossTelegraphRam), typeof(SnakeBossRam),
        typeof(SnakeBossDamaged), typeof(SnakeBossOrbit));
}
