using Vorax.Campaign;
using Vorax.Engine;

namespace Vorax.Content.Levels;

/// <summary>All levels in their order, and the scenes that they are played in.</summary>
public static class LevelCatalogue
{
    public static void Register(Scenes scenes)
    {
        scenes.Register(ProvingGround.Scene, ProvingGround.Build);
        scenes.Register(LevelChoice.Scene, LevelChoice.Build);
        var levels = LevelManager.Instance;
        levels.adventureLevels.levelList = [FirstZone.FirstLight, FirstZone.AgainstTheTide, FirstZone.TheLongNight];
        levels.oilRigScene = new SceneReference(ProvingGround.Scene);
        levels.mainMenuScene = new SceneReference(LevelChoice.Scene);
    }
}
