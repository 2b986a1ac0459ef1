using System.Globalization;
using Vorax.Engine;
using Vorax.Multiplayer;

namespace Vorax.Services.Matchmaking;

/// <summary>Turns a wish into questions to the allocators.</summary>
internal sealed class PlaceFinder(IReadOnlyList<Allocator> allocators)
{
    private const string Allocated = "ALLOCATED";
    private const string Ready = "READY";
    private const string VersionLabel = "vorax/version";
    private const string ModeLabel = "vorax/mode";
    private const string OpenLabel = "agones.dev/sdk-open";
    private const string AddressLabel = "agones.dev/sdk-address";

    /// <summary>One "no" proves nothing: of several questions at once each server answers one.</summary>
    private const int Tries = 2;

    /// <summary>Who had a place is not to lose it because his server just took somebody else in.</summary>
    private const int TriesForOwn = 4;
    private static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(500);

    /// <summary>His server may be gone, and then all of this time is lost: an answered question is enough for the next to meet others.</summary>
    private static readonly TimeSpan PauseForOwn = TimeSpan.FromMilliseconds(100);

    private static readonly ListCondition WithPlace = new(MinAvailable: 1);
    private static readonly Wish Nobody = new("nobody", MatchmakingManager.FreeroamPrefix, "", "none", "", [], 0);

    /// <summary>The place that he has already, wherever that is.</summary>
    public Task<Place?> FindOwn(Wish wish, CancellationToken end) =>
        AskAll(wish, [HisOwn(wish)], isFresh: false, wish.Place is null ? 1 : TriesForOwn, PauseForOwn, end);

    /// <summary>First where others play, the fullest server first, then an empty one; the nearest region first.</summary>
    public Task<Place?> FindNew(Wish wish, CancellationToken end) => AskAll(
        wish,
        [
            HisOwn(wish),
            new(Allocated, new() { [VersionLabel] = wish.Version, [ModeLabel] = wish.Mode, [OpenLabel] = "yes" }, On(WithPlace)),
            new(Ready, new() { [VersionLabel] = wish.Version, [OpenLabel] = "yes" }, On(WithPlace)),
        ],
        isFresh: true, Tries, Pause, end);

    /// <summary>
    /// Asks each allocator for a server that there cannot be. So a wrong key or address is in the log before the first player comes,
    /// and he waits for no connection.
    /// </summary>
    public Task Rehearse() => Task.WhenAll(allocators.Select(allocator =>
        allocator.Ask(Request(allocator, Nobody, [new(Ready, new() { [VersionLabel] = "none" }, On(WithPlace))], isFresh: true), CancellationToken.None)));

    /// <summary>On the one server whose address he named, whatever is played there.</summary>
    /// <returns>Also whether that server is there, but full.</returns>
    public async Task<(Place? Place, bool IsFull)> FindAt(Wish wish, CancellationToken end)
    {
        Dictionary<string, string> labels = new() { [VersionLabel] = wish.Version, [AddressLabel] = wish.Address, [OpenLabel] = "yes" };
        for (int i = 0; i < Tries; i++)
        {
            if (i > 0 && !await Wait(Pause, end))
                break;
            foreach (var allocator in InOrder(wish))
            {
                // No place is asked for: the answer tells by its list whether there was one.
                if (await allocator.Ask(Request(allocator, wish, [HisOwn(wish), new(Allocated, labels, [])], isFresh: false), end) is { } running)
                    return running.Holds(wish.Word) ? (PlaceAt(allocator, running), false) : (null, true);
                if (await allocator.Ask(Request(allocator, wish, [new(Ready, labels, On(WithPlace))], isFresh: true), end) is { } fresh && fresh.Holds(wish.Word))
                    return (PlaceAt(allocator, fresh), false);
            }
        }
        return (null, false);
    }

    private async Task<Place?> AskAll(Wish wish, Selector[] selectors, bool isFresh, int tries, TimeSpan pause, CancellationToken end)
    {
        for (int i = 0; i < tries; i++)
        {
            if (i > 0 && !await Wait(pause, end))
                break;
            foreach (var allocator in InOrder(wish))
            {
                if (await allocator.Ask(Request(allocator, wish, selectors, isFresh), end) is { } found && found.Holds(wish.Word))
                    return PlaceAt(allocator, found);
            }
        }
        return null;
    }

    private IEnumerable<Allocator> InOrder(Wish wish) => allocators.OrderBy(allocator =>
        allocator.Region == wish.Place?.Region ? -1 : Array.IndexOf(wish.Regions, allocator.Region) is >= 0 and var at ? at : int.MaxValue);

    // What the server shall be goes along only where it may be a fresh one, for it is written in any case.
    private static AllocationRequest Request(Allocator allocator, Wish wish, Selector[] selectors, bool isFresh) => new(
        allocator.Namespace, selectors, new() { [Allocation.PlayerList] = new ListChange([wish.Word]) }, isFresh ? Describe(wish) : new Metadata([], Promise(wish)));

    // Who has a place already is on the list as before: by this its server learns that he gets another ticket.
    private static Dictionary<string, string> Promise(Wish wish) =>
        new() { [AgonesGameServer.PromiseAnnotation] = string.Create(CultureInfo.InvariantCulture, $"{wish.Word}|{DateTimeOffset.UtcNow.ToUnixTimeSeconds()}") };

    private static Metadata Describe(Wish wish)
    {
        var data = new MatchmakerData
        {
            matchmakingConfigurationArn = $"vorax:matchmakingconfiguration/{wish.Configuration}",
            players = [new MatchmakerPlayer { playerId = wish.PlayerId }],
        };
        return new Metadata(new() { [ModeLabel] = wish.Mode }, new(Promise(wish)) { [AgonesGameServer.DataAnnotation] = Records.ToJson(data, isCompact: true) });
    }

    private static Selector HisOwn(Wish wish) => new(Allocated, new() { [VersionLabel] = wish.Version }, On(new ListCondition(ContainsValue: wish.Word)));

    private static Dictionary<string, ListCondition> On(ListCondition condition) => new() { [Allocation.PlayerList] = condition };

    private static Place PlaceAt(Allocator allocator, Allocation found) => new(allocator.Region, found.GameServerName, found.Address, found.Port);

    private static async Task<bool> Wait(TimeSpan pause, CancellationToken end)
    {
        await Task.Delay(pause, end).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        return !end.IsCancellationRequested;
    }
}
