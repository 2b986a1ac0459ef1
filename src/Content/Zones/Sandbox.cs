using Vorax.Campaign;

namespace Vorax.Content.Zones;

/// <summary>Places to fly in for as long as one likes.</summary>
internal static class Sandbox
{
    public static readonly LevelData OilRig = new()
    {
        levelName = "Sandbox_OilRig",
        levelDisplayName = "game_mode_sandbox",
        levelEnvironment = LevelData.LevelEnvironments.OilRig,
        gameMode = GameManager.GameMode.Sandbox,
        music = AudioManager.MusicEvents.Music_Play_Rig,
    };
}
