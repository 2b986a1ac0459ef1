/*
 * Maps a level's environment to the scene that is loaded for it. LoadLevel asks SceneOf and lets
 * it pick a story scene only when tellsStory is set, which it is not for links, benchmarks,
 * sandbox and endless levels. HasPlace passes false, so its answer does not depend on the player's
 * progress.
 */
using static Vorax.Campaign.LevelData;
using StoryProgress = Vorax.StoryProgress;

namespace Vorax.Campaign;

// Which scene a level is played in. A zone that is new to the player begins with its part of the story.
public sealed partial class LevelManager
{
    public SceneReference mainMenuScene = new("Main menu");
    public SceneReference oilRigScene = new("Oil rig");
    public SceneReference cityScene = new("City");
    public SceneReference volcanoScene = new("Volcano");
    public SceneReference desertScene = new("Desert");
    public SceneReference electroScene = new("Electro");
    public SceneReference iceMountainScene = new("Ice mountain");
    public SceneReference voidScene = new("Void");
    public SceneReference tutorialScene = new("Tutorial");
    public SceneReference postTutorialSettingsScene = new("Post-tutorial settings");
    public SceneReference storyGameStartScene = new("Story start");
    public SceneReference storyGameEndScene = new("Story end");
    public SceneReference storyZone1Scene = new("Story zone 1");
    public SceneReference storyZone2Scene = new("Story zone 2");
    public SceneReference storyZone3Scene = new("Story zone 3");
    public SceneReference storyZone4Scene = new("Story zone 4");
    public SceneReference storyZone5Scene = new("Story zone 5");
    public SceneReference creditsScene = new("Credits");

    /// <summary>Whether this version of the game has a scene of that place.</summary>
    public bool HasPlace(LevelEnvironments place) => IsThere(SceneOf(place, tellsStory: false));

    private SceneReference SceneOf(LevelEnvironments place, bool tellsStory)
    {
        // The zones of the story do not follow the order of LevelEnvironments: Desert is the
        // second, City the third. IceMountain and Void have no story scene, and NotStarted as
        // their chapter is meant to keep the comparison below from succeeding. OilRig comes out of
        // the last arm, as does an unknown value.
        var (scene, story, chapter) = place switch
        {
            LevelEnvironments.City => (cityScene, storyZone3Scene, StoryProgress.Zone3),
            LevelEnvironments.Volcano => (volcanoScene, storyZone5Scene, StoryProgress.Zone5),
            LevelEnvironments.Desert => (desertScene, storyZone2Scene, StoryProgress.Zone2),
            LevelEnvironments.Electro => (electroScene, storyZone4Scene, StoryProgress.Zone4),
            LevelEnvironments.IceMountain => (iceMountainScene, default, StoryProgress.NotStarted),
            LevelEnvironments.Void => (voidScene, default, StoryProgress.NotStarted),
            LevelEnvironments.Tutorial => (tutorialScene, storyGameStartScene, StoryProgress.GameStart),
            _ => (oilRigScene, storyZone1Scene, StoryProgress.Zone1),
        };
        // A City level with progress below Zone3 gives storyZone3Scene; from Zone3 on it gives
        // cityScene. If the story scene is not there, the level's own scene is used.
        return tellsStory && ProgressManager.GetStoryProgress() < chapter && IsThere(story) ? story : scene;
    }
}
