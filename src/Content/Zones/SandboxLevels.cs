using Vorax.Content.Arenas;
using Vorax.Content.Hazards;
using Vorax.Content.Sandbox;
using static Vorax.Campaign.LevelData;

namespace Vorax.Content.Zones;

/// <summary>Places to play about in for as long as one likes, with everything that one has met.</summary>
internal static class SandboxLevels
{
    public static readonly LevelData OilRig =
        In(Arenas.OilRig.Arena, LevelEnvironments.OilRig, "zone_name_1", AudioManager.MusicEvents.Music_Play_Rig);

    /// <summary>In the order in which they open: the first at once, each other one with the end of a zone.</summary>
    public static readonly LevelData[] All =
    [
        OilRig,
        In(IceMountain.Arena, LevelEnvironments.IceMountain, "sandbox_ice_mountain", AudioManager.MusicEvents.Music_Play_Stage1, FirstZone.Zone),
        In(Desert.Arena, LevelEnvironments.Desert, "zone_name_2", AudioManager.MusicEvents.Music_Play_Desert, SecondZone.Zone),
        In(City.Arena, LevelEnvironments.City, "zone_name_3", AudioManager.MusicEvents.Music_Play_City, ThirdZone.Zone),
        In(Electro.Arena, LevelEnvironments.Electro, "zone_name_4", AudioManager.MusicEvents.Music_Play_Electro, FourthZone.Zone),
        In(Volcano.Arena, LevelEnvironments.Volcano, "zone_name_5", AudioManager.MusicEvents.Music_Play_Volcano, FifthZone.Zone),
        In(Arenas.Void.Arena, LevelEnvironments.Void, "sandbox_void", AudioManager.MusicEvents.Music_Play_Stage2, FifthZone.Zone),
    ];

    /// <param name="arena">The place.</param>
    /// <param name="environment">How the menu knows it.</param>
    /// <param name="name">The id of its name.</param>
    /// <param name="music">Heard there.</param>
    /// <param name="before">Opens with the last level of that zone.</param>
    private static LevelData In(
        Arena arena, LevelEnvironments environment, string name, AudioManager.MusicEvents music, ZoneData? before = null) => new()
        {
            levelName = $"Sandbox_{environment}",
            levelDisplayName = name,
            levelEnvironment = environment,
            gameMode = GameManager.GameMode.Sandbox,
            music = music,
            // There the floor is open in the middle: whoever falls must not end in the air.
            arenaPrefab = environment == LevelEnvironments.Electro
                ? ArenaPiece.Of("Sandbox over the gorge", SandboxBoards.In(arena).At(0, 0, 0), SafetyNet.Soft.At(0, 0, 0))
                : SandboxBoards.In(arena),
            opensAfter = before?.levelList[^1],
            // It would hide the boards.
            showLevelStartPopup = false,
        };
}
