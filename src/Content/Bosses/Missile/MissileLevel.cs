using Vorax.Bosses.Launcher;
using Vorax.Content.Arenas;
using Vorax.Content.Hazards;
using Vorax.Content.Sounds.Voices;
using Vorax.Content.Zones;

namespace Vorax.Content.Bosses;

/// <summary>The end of the second zone.</summary>
internal static class MissileLevel
{
    public static readonly LevelData Level = new()
    {
        levelName = "Level_2-5",
        levelDisplayName = "level_name_2_5",
        levelEnvironment = LevelData.LevelEnvironments.Desert,
        levelEnvironmentStyle = LevelData.LevelEnvironmentStyles.Open,
        gameMode = GameManager.GameMode.Boss,
        music = AudioManager.MusicEvents.Music_Boss_Desert,
        introTip = VoiceLines.Scattershot,
        trackPlayerScore = true,
        shards = false,
        arenaPrefab = ArenaPiece.Of("Net over the dunes", SafetyNet.Soft.At(0, 0, 0), Mercy.Every(35).At(0, 0, 0)),
        bossPoints = 200_000,
        objectives = [Stars.Within(5), Stars.HealthLeft(5), Stars.InSlowMotion(15)],
        bossSpawnDefinition = new()
        {
            entityPrefab = MissileBossTemplates.Boss,
            position = SpawnWaveData.Position.Center,
            positionOffset = new Vector3(0, -25, -228),
            rotationOffset = new Vector3(0, 180, 0),
            globalRotation = true,
        },
    };

    public static readonly BossKind Kind = new(
        "missile", Level, typeof(StingerMissileState), typeof(DwarfStarMissileState), typeof(MissileBarrageState), typeof(BigMissileState),
        typeof(VulnerableState), typeof(RegenerateGuns), typeof(MoveToPositionState));
}
