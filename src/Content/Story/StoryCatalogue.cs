/*
 * Lists the chapters in story order and registers a builder under each scene name; a chapter is
 * built only when its builder is run.
 */
namespace Vorax.Content.Story;

/// <summary>The whole story in its order.</summary>
internal static class StoryCatalogue
{
    public static readonly IReadOnlyList<StoryChapter> All =
        [Opening.Chapter, RigStory.Chapter, DesertStory.Chapter, CityStory.Chapter, StormStory.Chapter, VolcanoStory.Chapter, EndStory.Chapter];

    public static void Register(Scenes scenes)
    {
        foreach (var chapter in All)
            scenes.Register(chapter.Scene, () => StoryScene.Build(chapter));
    }
}
