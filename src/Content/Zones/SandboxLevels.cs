using Vorax.Campaign;
using Vorax.Content.Arenas;
using Vorax.Content.Sandbox;
using static Vorax.Campaign.LevelData;

namespace Vorax.Content.Zones;

/// <summary>Places to play about in for as long as one likes, with everything that one has met.</summary>
internal static class SandboxLevels
{
    public static readonly LevelData OilRig = In(Arenas.OilRig.Arena, LevelEnvironments.OilRig, AudioManager.MusicEvents.Music_Play_Rig);

    /// <summary>In the order in which they open: the first at once, each other one with the end of a zone.</summary>
    public static readonly IReadOnlyList<LevelData> All =
    [
        OilRig,
        In(IceMountain.Arena, LevelEnvironments.IceMountain, AudioManager.MusicEvents.Music_Play_Stage1),
        In(Desert.Arena, LevelEnvironments.Desert, AudioManager.MusicEvents.Music_Play_Desert),
        In(City.Arena, LevelEnvironments.City, AudioManager.MusicEvents.Music_Play_City),
        In(Electro.Arena, LevelEnvironments.Electro, AudioManager.MusicEvents.Music_Play_Electro),
        In(Volcano.Arena, LevelEnvironments.Volcano, AudioManager.MusicEvents.Music_Play_Volcano),
        In(Arenas.Void.Arena, LevelEnvironments.Void, AudioManager.MusicEvents.Music_Play_Stage2),
    ];

    private static LevelData In(Arena arena, LevelEnvironments environment, AudioManager.MusicEvents music) => new()
    {
        levelName = $"Sandbox_{environment}",
        levelDisplayName = "game_mode_sandbox",
        levelEnvironment = environment,
        gameMode = GameManager.GameMode.Sandbox,
        music = music,
        arenaPrefab = SandboxBoards.In(arena),
        // It would hide the boards.
        showLevelStartPopup = false,
    };
}
