namespace Vorax.Scenarios;

/// <summary>
/// Counts who comes back from the dead only to be hit by the same player again. Not in a duel: there both look for each other at once.
/// </summary>
internal sealed class ReturnWatch
{
    private const double SecondsOfPeace = 5;

    private readonly Bench bench;
    private readonly Dictionary<PlayerEntity, PlayerEntity> killers = [];
    private readonly Dictionary<PlayerEntity, double> returns = [];
    private readonly HashSet<(PlayerEntity By, PlayerEntity Whom)> hits = [];
    private int opponents;
    private int hitsOfOthers;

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

    /// <summary>The same for any one opponent who had not killed him: as often one is met by chance.</summary>
    public double ByChance => hitsOfOthers / (double)Math.Max(1, opponents);

    private void NoteKill(PlayerEntity? killer, PlayerEntity killed, DamageTypes with, float timeScale)
    {
        Forget(killed);
        if (killed is RemotePlayer fallen && killer?.owner is RemotePlayer other && other != fallen
            && GameEventManager.Instance?.GetParticipatingGameEvent(fallen.player) is not DuelGameEvent)
            killers[killed] = other;
    }

    private void NoteHit(PlayerEntity? by, PlayerEntity whom, DamageTypes with, float amount, float timeScale)
    {
        if (!returns.ContainsKey(whom) || by?.owner is not RemotePlayer shooter || !hits.Add((shooter, whom)))
            return;
        if (shooter == killers[whom])
            IntoFire++;
        else
            hitsOfOthers++;
    }

    private void Look()
    {
        foreach (var (whom, _) in killers)
        {
            if (whom is not RemotePlayer { isDown: false, invulnerable: false } back || !whom.Exists())
                continue;
            if (!returns.TryGetValue(whom, out double since))
                Begin(back);
            else if (bench.Now - since > SecondsOfPeace)
                Forget(whom);
        }
    }

    private void Begin(RemotePlayer back)
    {
        using var turn = bench.Server.World.Enter();
        int all = GameEventManager.Instance?.GetParticipatingGameEvent(back.player)?.participants.Count ?? EntityManager.Instance!.players.Count;
        returns[back] = bench.Now;
        // Without himself and his killer.
        opponents += Math.Max(0, all - 2);
        Returns++;
    }

    private void Forget(PlayerEntity whom)
    {
        returns.Remove(whom);
        killers.Remove(whom);
        hits.RemoveWhere(hit => hit.Whom == whom);
    }
}
