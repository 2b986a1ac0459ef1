namespace Vorax.Multiplayer;

/// <summary>All events of a hub: who takes part in which, and so who may hurt whom.</summary>
public sealed partial class GameEventManager : Singleton<GameEventManager>
{
    /// <summary>Whoever has hurt an enemy so lately wants no duel.</summary>
    private const double SecondsOfFight = 5;

    private readonly List<GameEvent> registered = [];

    // For reading. The collection itself: an interface would make garbage in each frame.
    public List<GameEvent> gameEvents => registered;

    /// <summary>The event that everybody may join now.</summary>
    public GameEvent? inviting
    {
        get
        {
            foreach (var candidate in registered)
            {
                if (candidate is { state: GameEventState.Inviting, eventStartWaypoint: not null })
                    return candidate;
            }
            return null;
        }
    }

    /// <summary>All beacons.</summary>
    public List<SpawnHub> spawnHubs { get; } = [];

    public void RegisterGameEvent(GameEvent made) => registered.Add(made);

    public void UnregisterGameEvent(GameEvent ending) => registered.Remove(ending);

    /// <summary>The event that he is in the middle of; whoever has finished a race is in none.</summary>
    public GameEvent? GetParticipatingGameEvent(NetworkedPlayer? player)
    {
        foreach (var candidate in registered)
        {
            if (candidate.Holds(player))
                return candidate;
        }
        return null;
    }

    /// <summary>The same of a player's body.</summary>
    public static bool IsInEvent(PlayerBody player) => Instance is { } events && events.IsBusy(RecordOf(player));

    public bool IsBusy(NetworkedPlayer? player) => GetParticipatingGameEvent(player) is not null;

    /// <summary>How many could begin something now.</summary>
    public int CountFree()
    {
        int count = 0;
        foreach (var player in EntityManager.Instance?.networkedPlayers ?? [])
            count += IsBusy(player) ? 0 : 1;
        return count;
    }

    /// <summary>Whether one player's blow counts for another: only within an event of both.</summary>
    internal bool Lets(PlayerBody by, PlayerBody whom) =>
        GetParticipatingGameEvent(RecordOf(by)) is { IsFight: true } fight && fight.Holds(RecordOf(whom));

    /// <summary>Whether a hit that hurts nobody may be the offer of a duel.</summary>
    private bool MayChallenge(PlayerBody by, PlayerBody whom) => by != whom && WantsDuel(by) && WantsDuel(whom);

    /// <summary>The same for a hit of this machine's own player.</summary>
    internal bool MayChallenge(PlayerEntity whom) =>
        duelEventPrefab is not null && whom is RemotePlayer other && EntityManager.Instance?.player is { } own && MayChallenge(own, other);

    private bool WantsDuel(PlayerBody player) =>
        player.isAlive && Now - player.foughtAt > SecondsOfFight && RecordOf(player) is { } record && !IsBusy(record) && !IsNearGiant(player);

    // Where a giant lives everybody fights him.
    private bool IsNearGiant(PlayerBody player)
    {
        foreach (var hub in spawnHubs)
        {
            if (hub is { isGiant: true, spawnState: SpawnHub.SpawnState.Active } && (hub.Reaches(player.Position) || hub.ground.Holds(player)))
                return true;
        }
        return false;
    }

    private static double Now => World.Current.Network?.Time ?? 0;

    private static NetworkedPlayer? RecordOf(PlayerBody body) => body is RemotePlayer other ? other.player : EntityManager.Instance?.networkedPlayer;

    protected override void Initialize() { }

    protected override void OnFrame()
    {
        foreach (var body in EntityManager.Instance?.players ?? [])
            body.isAside = RecordOf(body) is { } record && GetParticipatingGameEvent(record)?.KeepsAside(record) == true;
        if (World.Network is { IsClient: true })
            ShowToPlayer();
    }
}
