namespace Vorax.Scenarios;

/// <summary>What is still to be built or to find its place. Whoever gives one to players takes its line out.</summary>
internal static class Awaited
{
    public static readonly IReadOnlyDictionary<string, string> Pieces = new Dictionary<string, string>
    {
        ["BombAbility"] = "clears the sky of endless levels",
        ["PlayerLevelUI"] = "shows the player's level and the way to the next",
        ["SubtitlesTriggerAudiosource"] = "tells what a sound source says",
        ["SubtitlesTriggerVideoPlayer"] = "tells what a film says",
    };
}
