namespace Vorax.Multiplayer;

/// <summary>
/// From beacon to beacon, together and against each other: whatever is killed there throws out shards, and whoever has most of them wins.
/// </summary>
public sealed class ShardRushGameEvent : GameEvent
{
    /// <summary>Seconds for each beacon, the way there included.</summary>
    public const int SecondsOfZone = 55;

    /// <summary>Whoever begins a rush and stays away ends nobody else's fight.</summary>
    private const double LongestAbsence = 40;

    private const int PERCENTAGE_OF_SHARDS_TO_DROP_ON_PLAYER_DEATH = 10;

    private const int ShardsOfStart = 10;
    private const float SpreadOfStart = 50;
    private const float ChanceOfHealth = 0.1f;

    /// <summary>All beacons that it leads to, each time in another order.</summary>
    public readonly List<SpawnHub> spawnHubs = [];

    /// <summary>Where all gather before the start.</summary>
    public IReadOnlyList<Pose> startPlaces = [];

    /// <summary>Come to each beacon with its own enemies, for the shards.</summary>
    public SpawnWaveData.SpawnDefinition? thieves;

    private readonly Synced<int> zone;
    private readonly Synced<bool> isFoughtFor;

    private readonly List<SpawnHub> shuffledSpawnHubs = [];
    private double zoneBegan;

    public ShardRushGameEvent()
    {
        zone = Sync<int>();
        isFoughtFor = Sync<bool>();
    }

    protected override IReadOnlyList<Pose> StartPlaces => startPlaces;

    private SpawnHub? Hub => shuffledSpawnHubs.ElementAtOrDefault(zone);

    public override GameEventType GetEventType() => GameEventType.ShardRush;

    public override double GetInviteTime() => 10;

    /// <summary>All who take part are on their way there.</summary>
    public bool LeadsTo(SpawnHub hub) => state == GameEventState.Started && !isFoughtFor && hub.holder == this;

    internal override EventLine? GetStatus() => state == GameEventState.Started && !isFoughtFor
        ? new EventLine("online_event_zone", GetEventType(), number: zone + 1, of: spawnHubs.Count)
        : base.GetStatus();

    internal override void NoteHurt(NetworkedPlayer player, RemotePlayer body) => Lose(player, body, 1);

    internal override void NoteDeath(NetworkedPlayer player, RemotePlayer body) =>
        Lose(player, body, Math.Max(GetPlayerScore(player) * PERCENTAGE_OF_SHARDS_TO_DROP_ON_PLAYER_DEATH / 100, 1));

    internal override void NoteFallen(GrappleEnemy enemy)
    {
        Manager.DropShards(this, enemy.Position, null, enemy.shardDropCount, enemy.shardDropChance, 0, GameEventManager.ShardType.Score);
        Manager.DropShards(this, enemy.Position, null, 1, ChanceOfHealth, 0, GameEventManager.ShardType.Health);
    }

    protected override void Begin()
    {
        shuffledSpawnHubs.Clear();
        shuffledSpawnHubs.AddRange(spawnHubs);
        shuffledSpawnHubs.Shuffle();
        GoTo(0);
    }

    protected override void Run(double now)
    {
        if (Hub is not { } hub)
            EndEvent();
        else if (!isFoughtFor && hub.IsVisited(this))
            Fight(hub);
        else if (!isFoughtFor && now - zoneBegan > LongestAbsence)
            EndEvent();
        else if (now - zoneBegan > SecondsOfZone || (isFoughtFor && hub.spawnState != SpawnHub.SpawnState.Active))
            GoOn();
    }

    protected override void Stop() => LetGo();

    protected override Pose? ChoosePlace(NetworkedPlayer player) =>
        player.body is { } body && Hub is { } hub ? HubGrounds.Instance?.ChooseFree(hub.ground.returnPlaces, body) : null;

    private void GoOn()
    {
        if (zone + 1 < shuffledSpawnHubs.Count)
            GoTo(zone + 1);
        else
            EndEvent();
    }

    private void GoTo(int next)
    {
        LetGo();
        zone.Set(next);
        zoneBegan = Now;
        Hub?.SetHolder(this);
    }

    // Until then others fight on there.
    private void Fight(SpawnHub hub)
    {
        isFoughtFor.Set(true);
        hub.BeginSpawning();
        if (thieves is not null)
            hub.ground.SpawnEntities(thieves);
        Manager.DropShards(this, hub.Position, null, ShardsOfStart, 1, SpreadOfStart, GameEventManager.ShardType.Score);
    }

    private void LetGo()
    {
        if (Hub is { } hub && hub.holder == this)
        {
            hub.SetHolder(null);
            if (isFoughtFor && hub.spawnState == SpawnHub.SpawnState.Active)
                hub.EndSpawning();
        }
        isFoughtFor.Set(false);
    }

    private void Lose(NetworkedPlayer player, RemotePlayer body, int count)
    {
        if (state != GameEventState.Started || GetPlayerScore(player) <= 0)
            return;
        ParticipantScored(player, -count);
        Manager.DropShards(this, body.Position, player.Identity, count, 1, 0, GameEventManager.ShardType.Score);
    }
}
