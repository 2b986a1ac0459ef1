namespace Vorax;

/// <summary>The last part of the story that was told.</summary>
public enum StoryProgress
{
    NotStarted = 0,
    GameStart = 1,
    Zone1 = 2,
    Zone2 = 3,
    Zone3 = 4,
    Zone4 = 5,
    Zone5 = 6,
    GameEnd = 7,
    CreditsPlayed = 8,
}
