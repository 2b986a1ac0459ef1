namespace Vorax.Multiplayer;

/// <summary>All against all, in one place. Whoever is hurt loses health that others may pick up.</summary>
public sealed class DeathmatchGameEvent : FightGameEvent
{
    private const int ShardsOfDeath = 5;
    private const float ShardSpread = 50;

    /// <summary>Metres from its middle, as seen on a map.</summary>
    public float reach;

    /// <summary>Where all begin, and come back.</summary>
    public IReadOnlyList<Pose> playerSpawnList = [];

    protected override IReadOnlyList<Pose> StartPlaces => playerSpawnList;

    public override GameEventType GetEventType() => GameEventType.Deathmatch;

    public override double GetInviteTime() => 10;

    internal override void NoteHurt(NetworkedPlayer player, RemotePlayer body) => DropHealth(body, 1);

    internal override void NoteDeath(NetworkedPlayer player, RemotePlayer body) => DropHealth(body, ShardsOfDeath);

    protected override bool Reaches(Vector3 place) => Vector3.Distance(place with { Y = 0 }, Position with { Y = 0 }) < reach;

    protected override Pose? ChoosePlace(NetworkedPlayer player) =>
        player.body is { } body ? HubGrounds.Instance?.ChooseFar(playerSpawnList, body) : null;

    private void DropHealth(RemotePlayer body, int count) =>
        Manager.DropShards(this, body.Position, body.player?.Identity, count, 1, ShardSpread, GameEventManager.ShardType.Health);
}
