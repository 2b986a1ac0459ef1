using Vorax.Multiplayer;

namespace Vorax.Services.Matchmaking;

/// <summary>One player who looks for a game of his own version.</summary>
internal sealed class PlaceRequest
{
    public string configurationName = "";
    public string playerId = "";
    public List<RegionLatency> latencies = [];
    public string version = "";

    /// <summary>Number and port of the one server that he wants; empty for any.</summary>
    public string address = "";
}
