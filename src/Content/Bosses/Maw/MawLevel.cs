using Vorax.Content.Arenas;
using Vorax.Content.Hazards;
using Vorax.Content.Sounds.Voices;
using Vorax.Content.Zones;

namespace Vorax.Content.Bosses;

/// <summary>The end of the campaign.</summary>
internal static class MawLevel
{
    /// <summary>One lamp is left: the sun, between the teeth of the mouth that was forged for it.</summary>
    private static readonly Template LastLamp = Hour.Of("Last lamp", sun: new(2.2f, 2, 1.5f), air: new(0.5f, 0.45f, 0.6f), sunSize: 9);

    public static readonly LevelData Level = new()
    {
        levelName = "Level_5-5",
        levelDisplayName = "level_name_5_5",
        levelEnvironment = LevelData.LevelEnvironments.Volcano,
        levelEnvironmentStyle = LevelData.LevelEnvironmentStyles.Open,
        gameMode = GameManager.GameMode.Boss,
        music = AudioManager.MusicEvents.Music_Boss_Volcano,
        introTip = VoiceLines.HiveMind,
        trackPlayerScore = true,
        arenaPrefab = ArenaPiece.Of("Last fight", Mercy.Every(44).At(0, 0, 0), LastLamp.At(0, 0, 0)),
        objectives = [Stars.Within(6), Stars.HealthLeft(5), Stars.NoSeekboi],
        bossPoints = 300_000,
        bossSpawnDefinition = new()
        {
            entityPrefab = MawTemplates.Boss,
            position = SpawnWaveData.Position.Center,
            // The middle of the fight is that high.
            positionOffset = new Vector3(0, -150, 0),
            globalRotation = true,
        },
    };

    public static readonly BossKind Kind = new(
        "maw", Level, typeof(VacuumAttackState), typeof(FlamethrowerAttackState), typeof(LaserAttackState), typeof(MissileAttackState),
        typeof(TentacleSpawnState), typeof(TentacleIdleState), typeof(TentacleFlamethrowerState), typeof(TentacleLaserState), typeof(TentacleMissileState),
        typeof(TentacleIncapacitateState), typeof(ArmSpawn), typeof(ArmIdle), typeof(ArmFollowTarget), typeof(ArmMoveToPosition),
        typeof(ArmIncapacitate));
}
