using Vorax.Content.Arenas;
using Vorax.Content.Hazards;
using Vorax.Content.Sounds.Voices;
using Vorax.Content.Zones;

namespace Vorax.Content.Bosses;

/// <summary>The end of the third zone.</summary>
internal static class LaserLevel
{
    private const int Bars = 12;
    private const float CageRadius = 172;

    /// <summary>The king's, and whoever comes to him is in it.</summary>
    private static readonly Template Cage = CityForms.Cage("Cage", Compass.Round(Bars, static (_, degrees) => Compass.At(degrees + 15, CageRadius)));

    public static readonly LevelData Level = new()
    {
        levelName = "Level_3-5",
        levelDisplayName = "level_name_3_5",
        levelEnvironment = LevelData.LevelEnvironments.City,
        levelEnvironmentStyle = LevelData.LevelEnvironmentStyles.Open,
        gameMode = GameManager.GameMode.Boss,
        music = AudioManager.MusicEvents.Music_Boss_City,
        introTip = VoiceLines.ScorcherKing,
        trackPlayerScore = true,
        arenaPrefab = ArenaPiece.Of("Cage of the king", Mercy.Every(12).At(0, 0, 0), Cage.At(0, 0, 0)),
        objectives = [Stars.Within(5), Stars.HealthLeft(5), Stars.InSlowMotion(15)],
        bossPoints = 150_000,
        bossSpawnDefinition = new()
        {
            entityPrefab = LaserTemplates.Boss,
            position = SpawnWaveData.Position.Center,
            // Before the moon, and above what the start popup covers.
            positionOffset = new Vector3(11, 11, -178),
            rotationOffset = new Vector3(0, 180, 0),
            globalRotation = true,
        },
    };

    public static readonly BossKind Kind = new(
        "laser", Level, typeof(MoveThenShoot), typeof(ShieldRam), typeof(MoveThenMegaLaser), typeof(MegaLaser), typeof(Weakened), typeof(ConeOfDeath))
    {
        LateStates = [typeof(ShieldRam), typeof(MoveThenMegaLaser), typeof(Weakened)],
    };
}
