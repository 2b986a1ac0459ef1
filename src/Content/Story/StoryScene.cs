using Vorax.Content.Boot;
using Vorax.Content.Sounds.Voices;
using Vorax.Content.Sounds;

namespace Vorax.Content.Story;

/// <summary>Turns a chapter of the story into a scene.</summary>
internal static class StoryScene
{
    private const float FieldOfView = 40;

    /// <summary>The view is still dark for a moment after the loader has handed over.</summary>
    private const float FirstPause = 1.2f;

    /// <summary>Seconds that a picture stays after its line.</summary>
    private const float Afterglow = 2.9f;
    private const float LastAfterglow = 3.4f;
    private const float Transition = 0.75f;

    /// <summary>Below everything that the story shows.</summary>
    private static readonly Vector3 PlayerPlace = new(0, -500, 0);

    public static IEnumerable<float> Build(StoryChapter chapter)
    {
        LastingSystems.Ensure(PlayerPlace);
        var root = new GameObject("Story");
        root.Add<StorySceneManager>();
        root.Add<EntityManager>();
        root.Add<KeepsAside>();
        var music = root.Add<MusicEvent>();
        music.music = chapter.Music;
        music.triggerOnStart = true;
        var eye = new GameObject("Eye", root).Add<Camera>();
        eye.FieldOfView = FieldOfView;
        eye.Priority = 1;
        // The sky behind the pictures asks for a sun.
        new GameObject("Sun", root).Add<Light>();

        var panel = root.Add<StoryPanel>();
        panel.storySection = chapter.Section;
        panel.loadCreditsOnComplete = chapter.IsLast;
        panel.animationDelay = FirstPause;
        panel.startWithEmptyHands = true;
        panel.recenterPlayerOnStart = false;
        panel.onStoryComplete.Add(panel.SetPlayerToPistols);
        panel.subtitlesTrigger = StoryWords.Add(root);
        panel.continueBar = SkipRing.Add(root);
        for (int i = 0; i < chapter.Moments.Count; i++)
        {
            panel.storyPanels.Add(Paint(root, chapter.Moments[i], eye, isLast: i == chapter.Moments.Count - 1));
            yield return (i + 1f) / (chapter.Moments.Count + 1);
        }
        root.Enter();
        yield return 1;
    }

    private static StoryPanel.StoryPanelElement Paint(GameObject root, StoryMoment moment, Camera eye, bool isLast)
    {
        var line = StoryVoices.LineOf(moment);
        // Ready before its turn comes.
        World.Current.Sound.Prepare(line.Data.soundEventName);
        float seconds = line.Seconds + (isLast ? LastAfterglow : Afterglow);
        var picture = StoryPicture.Add(root, moment.TextId, eye);
        picture.Seconds = seconds;
        moment.Paint(new StoryStage(picture));
        var panel = new StoryPanel.StoryPanelElement
        {
            animator = picture.Animator,
            audioData = line.Data,
            holdDuration = seconds,
            transitionDuration = Transition,
        };
        if (picture.Get<StoryPanelGroup>() is { } group)
            panel.onElementActivated.Add(group.AnimateIn);
        return panel;
    }

    /// <summary>The player waits out of sight; once the story is over the picture is as bright as before, and nobody keeps its voices.</summary>
    private sealed class KeepsAside : Component
    {
        protected override void OnStart() => World.FindAny<GrapplePlayer>()?.Object.SetPose(PlayerPlace, Quaternion.Identity);

        protected override void OnDestroy()
        {
            World.Drawing.Screen.Exposure = 1;
            World.Sound.UnloadBank(SoundBanks.Story);
        }
    }
}
