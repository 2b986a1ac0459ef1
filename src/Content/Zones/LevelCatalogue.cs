using Vorax.Content.Arenas;
using Vorax.Content.Bosses;
using Vorax.Content.Credits;
using Vorax.Content.Menus;
using Vorax.Content.Online;
using Vorax.Content.Story;
using Vorax.Content.Training;

namespace Vorax.Content.Zones;

/// <summary>All levels in their order, and the scenes that they are played in.</summary>
public static class LevelCatalogue
{
    /// <summary>Only levels that end by themselves.</summary>
    internal static LevelListData BenchmarkLevels => new() { levelList = [FirstZone.AgainstTheTide, SecondZone.RedThread, ThirdZone.Bodyguards, FifthZone.EverybodyComes] };

    /// <summary>A new level joins the list of its zone.</summary>
    private static readonly ZoneData[] Campaign = [FirstZone.Zone, SecondZone.Zone, ThirdZone.Zone, FourthZone.Zone, FifthZone.Zone];

    /// <summary>What a demo offers of them.</summary>
    private static readonly LevelData[] Demo = [FirstZone.FirstLight, FirstZone.AgainstTheTide, SnakeLevel.Level];

    /// <summary>As <see cref="LevelManager"/> knows it.</summary>
    private const string TrainingScene = "Tutorial";

    public static void Register(Scenes scenes)
    {
        foreach (var arena in ArenaCatalogue.All)
            scenes.Register(arena.Name, () => LevelScene.Build(arena.For(LevelSettings.activeLevelData)));
        scenes.Register(TrainingScene, static () => LevelScene.Build(TrainingLevels.PlaceOf(LevelSettings.activeLevelData)));
        scenes.Register(MainMenu.Scene, MainMenu.Build);
        scenes.Register(MainMenu.LoaderScene, static () => new GameObject("Menu loader").Enter().Add<MainMenuLoaderManager>());
        scenes.Register(Lobby.Scene, Lobby.Build);
        scenes.Register(LevelManager.Instance.plateauScene.scenePath, static () => Hub.Build(Hub.Together, LevelManager.Instance.freeroamLevel));
        scenes.Register(LevelManager.Instance.multiplayerGameScene.scenePath, static () => Hub.Build(Hub.Fight, LevelManager.Instance.oilRigDeathmatchLevel));
        scenes.Register(FirstQuestions.Scene, FirstQuestions.Build);
        scenes.Register(CreditsScene.Scene, CreditsScene.Build);
        StoryCatalogue.Register(scenes);
        var levels = LevelManager.Instance;
        levels.SetZones(Campaign);
        levels.demoLevels.levelList = [.. Demo];
        levels.levelTestLevels.levelList = [.. TestLevels.Beside(levels.adventureLevels.levelList)];
        levels.trainingLevels.levelList = [.. TrainingLevels.First];
        levels.sandboxLevel = SandboxLevels.OilRig;
        levels.mainMenuScene = new SceneReference(MainMenu.Scene);
    }
}
