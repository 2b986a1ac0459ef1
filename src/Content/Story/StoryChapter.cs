using static Vorax.Campaign.ProgressManager;
using Speaker = Vorax.SubtitlesData.SubtitleElement.ColorValue;

namespace Vorax.Content.Story;

/// <summary>What is told at one point of the game, as a scene of its own.</summary>
/// <param name="Scene">Its name; the names belong to the level router.</param>
internal sealed record StoryChapter(string Scene, StoryProgress Section, AudioManager.MusicEvents Music, params IReadOnlyList<StoryMoment> Moments)
{
    /// <summary>The credits follow it.</summary>
    public bool IsLast => Section == StoryProgress.GameEnd;
}

/// <summary>One picture with one spoken line.</summary>
/// <param name="TextId">Also the name of the sound.</param>
internal sealed record StoryMoment(string TextId, Action<StoryStage> Paint, Speaker Speaker = Speaker.Tessaly);
