using Vorax.Content.Arenas;
using Vorax.Content.Hazards;
using Vorax.Content.Sounds.Voices;
using Vorax.Content.Zones;

namespace Vorax.Content.Bosses;

/// <summary>The end of the fourth zone.</summary>
internal static class DiscoLevel
{
    private static readonly Template EyeOfStorm = Hour.Of("Eye of the storm", sun: new(0.5f, 1, 1.3f), air: new(0.3f, 0.9f, 1.7f), stars: 1);

    public static readonly LevelData Level = new()
    {
        levelName = "Level_4-5",
        levelDisplayName = "level_name_4_5",
        levelEnvironment = LevelData.LevelEnvironments.Electro,
        levelEnvironmentStyle = LevelData.LevelEnvironmentStyles.Open,
        gameMode = GameManager.GameMode.Boss,
        music = AudioManager.MusicEvents.Music_Boss_Electro,
        introTip = VoiceLines.LiveWire,
        trackPlayerScore = true,
        // The star shall decide a long fight, not one missed lantern.
        arenaPrefab = ArenaPiece.Of("Dance floor", SafetyNet.Rough.At(0, 0, 0), EyeOfStorm.At(0, 0, 0), ChargedFloorShader.InTime("Beat", DiscoLife.Tempo).At(0, 0, 0)),
        objectives = [Stars.Within(6), Stars.HealthLeft(5), Stars.StingersInSlowMotion(10)],
        bossPoints = 200_000,
        bossSpawnDefinition = new()
        {
            entityPrefab = DiscoTemplates.Boss,
            position = SpawnWaveData.Position.Center,
            positionOffset = new Vector3(0, -4, -180),
            rotationOffset = new Vector3(0, 180, 0),
            globalRotation = true,
        },
    };

    public static readonly BossKind Kind = new(
        "disco", Level, typeof(ProjectileShieldState), typeof(TeleportState), typeof(LaserBurstState), typeof(StingerVoraxState), typeof(DiskLaunchState))
    {
        LateStates = [typeof(LaserBurstState), typeof(DiskLaunchState)],
    };
}
