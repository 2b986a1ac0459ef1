namespace Vorax.Scenarios;

/// <summary>
/// Counts who comes back from the dead only to be hit by the same player again. Not in a duel: there both look for each other at once.
/// </summary>
internal sealed class ReturnWatch
{
    private const double SecondsOfPeace = 5;

    private readonly Bench bench;
    private readonly Dictionary<PlayerEntity, PlayerEntity> killers = [];
    private readonly Dictionary<PlayerEntity, double> freeSince = [];

    public ReturnWatch(Bench bench)
    {
        this.bench = bench;
        using var turn = bench.Server.World.Enter();
        EntityManager.Instance!.OnKillReported += NoteKill;
        EntityManager.Instance.OnDamageReported += NoteHit;
        bench.Stepped += Look;
    }

    public int Returns { get; private set; }

    public int IntoFire { get; private set; }

    private void NoteKill(PlayerEntity? killer, PlayerEntity killed, DamageTypes with, float timeScale)
    {
        freeSince.Remove(killed);
        killers.Remove(killed);
        if (killed is RemotePlayer fallen && killer?.owner is RemotePlayer other && other != fallen
            && GameEventManager.Instance?.GetParticipatingGameEvent(fallen.player) is not DuelGameEvent)
            killers[killed] = other;
    }

    private void NoteHit(PlayerEntity? by, PlayerEntity whom, DamageTypes with, float amount, float timeScale)
    {
        if (!freeSince.ContainsKey(whom) || by?.owner != killers[whom])
            return;
        IntoFire++;
        Forget(whom);
    }

    private void Look()
    {
        foreach (var (whom, _) in killers)
        {
            if (whom is not RemotePlayer { isDown: false, invulnerable: false } || !whom.Exists())
                continue;
            if (freeSince.TryAdd(whom, bench.Now))
                Returns++;
            else if (bench.Now - freeSince[whom] > SecondsOfPeace)
                Forget(whom);
        }
    }

    private void Forget(PlayerEntity whom)
    {
        freeSince.Remove(whom);
        killers.Remove(whom);
    }
}
