namespace Vorax.Multiplayer;

// What a server remembers of its players, and what it tells their events.
public sealed partial class GameEventManager
{
    private const double SecondsSpared = 60;
    private const double SecondsApart = 600;

    private const float ShardSpeed = 75;

    /// <summary>The object of a duel: each has its own.</summary>
    public Template? duelEventPrefab;

    // Both carry a NetworkedShard.
    public Template? networkedShardPrefab;
    public Template? networkedHealthShardPrefab;

    public enum ShardType
    {
        Score = 0,
        Health = 1,
    }

    /// <summary>Shared time at which the server ends. Whatever runs ends before, so that there is time to read the results.</summary>
    internal double closingTime { get; set; } = double.PositiveInfinity;

    /// <summary>Who let an invitation pass, and whose it was.</summary>
    internal PairMemory refusals { get; } = new(SecondsSpared);

    /// <summary>Who has left a duel, and with whom he was in it.</summary>
    internal PairMemory partings { get; } = new(SecondsApart);

    /// <summary>Where somebody comes back whose event has a place for him.</summary>
    public Pose? ChooseReturn(PlayerBody player) =>
        RecordOf(player) is { } record ? GetParticipatingGameEvent(record)?.ChooseReturn(record) : null;

    /// <summary>One has hit another whom he may not hurt: that may be the offer of a duel.</summary>
    internal void Challenge(RemotePlayer? by, RemotePlayer? whom)
    {
        if (duelEventPrefab is null || by is null || whom is null || !MayChallenge(by, whom) || RecordOf(by) is not { Identity: { } challenger } || RecordOf(whom) is not { Identity: { } other }
            || refusals.Has(other, challenger, Now) || partings.Has(other, challenger, Now) || HasInvitation(RecordOf(by)!) || HasInvitation(RecordOf(whom)!))
            return;
        var duel = duelEventPrefab.Create(Vector3.Lerp(by.Position, whom.Position, 0.5f));
        World.Network!.Spawn(duel);
        duel.Get<DuelGameEvent>()!.Challenge(RecordOf(by)!, RecordOf(whom)!);
    }

    /// <summary>Throws out shards that only those may have who take part: all of them or none.</summary>
    /// <param name="dropped">Who has lost them; he cannot pick them up again.</param>
    /// <param name="radius">Metres from the place within which they begin.</param>
    public void DropShards(GameEvent about, Vector3 place, NetworkIdentity? dropped, int count, float chance, float radius, ShardType type)
    {
        if (count < 1 || chance <= World.Random.Value)
            return;
        for (int i = 0; i < count; i++)
        {
            var direction = ShardFlight.DrawDirection(World.Random);
            var from = place + direction * (World.Random.Value * radius);
            var shard = SimplePool.Spawn(type == ShardType.Health ? networkedHealthShardPrefab : networkedShardPrefab, from, Quaternion.Identity);
            shard?.Get<NetworkedShard>()!.Throw(new ShardLaunch(Now, from, direction * ShardSpeed, about.Identity, dropped));
        }
    }

    protected override void OnStart()
    {
        if (World.Network is not { IsServer: true } || EntityManager.Instance is not { } registry)
            return;
        registry.OnDamageReported += HearDamage;
        registry.OnKillReported += HearKill;
    }

    private bool HasInvitation(NetworkedPlayer player)
    {
        if (inviting is { } open && !refusals.Has(player.Identity, open.host?.Identity, Now))
            return true;
        foreach (var candidate in registered)
        {
            if (candidate is DuelGameEvent duel && duel.Concerns(player))
                return true;
        }
        return false;
    }

    private void HearDamage(PlayerEntity? by, PlayerEntity whom, DamageTypes with, float amount, float timeScale)
    {
        if (whom is RemotePlayer body)
            GetParticipatingGameEvent(body.player)?.NoteHurt(body.player!, body);
        else if (whom is GrappleEnemy && by?.owner is PlayerBody fighter)
            fighter.foughtAt = Now;
    }

    private void HearKill(PlayerEntity? by, PlayerEntity whom, DamageTypes with, float timeScale)
    {
        // Missiles end by themselves, and nobody has won anything by that.
        if (whom is GrappleEnemy enemy and not Missile)
            spawnHubs.Find(hub => hub.ground == enemy.ground)?.holder?.NoteFallen(enemy);
        if (whom is not RemotePlayer fallen)
            return;
        // Whoever leaves the server hurt is no longer listed, but the point counts.
        var killer = (by?.owner as RemotePlayer)?.player;
        if (killer != fallen.player && GetParticipatingGameEvent(killer) is { IsFight: true } fight && (fallen.player is null || fight.Holds(fallen.player)))
            fight.NoteKill(killer!);
        GetParticipatingGameEvent(fallen.player)?.NoteDeath(fallen.player!, fallen);
    }
}
