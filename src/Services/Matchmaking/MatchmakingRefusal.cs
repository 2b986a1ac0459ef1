namespace Vorax.Services.Matchmaking;

/// <summary>Why a search ends without a place, as the game reads it.</summary>
internal static class MatchmakingRefusal
{
    public const string Update = "UPDATE";
    public const string Full = "FULL";

    /// <summary>The address that he named is none of these servers.</summary>
    public const string Unknown = "UNKNOWN";
}
