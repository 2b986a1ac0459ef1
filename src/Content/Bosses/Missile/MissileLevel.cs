using Vorax.Content.Arenas;
using Vorax.Content.Hazards;
using Vorax.Content.Sounds.Voices;
using Vorax.Content.Zones;

namespace Vorax.Content.Bosses;

/// <summary>The end of the second zone.</summary>
internal static class MissileLevel
{
    private static readonly Template Judgement = Hour.Of("Judgement", sun: new(1.5f, 1.2f, 1), air: new(0.35f, 0.2f, 0.3f));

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
        start = DesertLayout.BehindGreatGate.Place,
        startTurn = DesertLayout.BehindGreatGate.Turn,
        arenaPrefab = ArenaPiece.Of("Net over the dunes", Judgement.At(0, 0, 0), HookPointTemplate.Template.At(0, 119, 256), SafetyNet.Soft.At(0, 0, 0), Mercy.Every(90).At(0, 0, 0)),
        bossPoints = 200_000,
        objectives = [Stars.Within(5), Stars.HealthLeft(5), Stars.InSlowMotion(15)],
        bossSpawnDefinition = new()
        {
            entityPrefab = MissileBossTemplates.Boss,
            position = SpawnWaveData.Position.Center,
            // In the opening of the great gate, face to face with the player.
            positionOffset = new Vector3(0, -15, 205),
            globalRotation = true,
        },
    };

    public static readonly BossKind Kind = new(
        "missile", Level, typeof(StingerMissileState), typeof(DwarfStarMissileState), typeof(MissileBarrageState), typeof(BigMissileState),
        typeof(VulnerableState), typeof(RegenerateGuns), typeof(MoveToPositionState));
}
