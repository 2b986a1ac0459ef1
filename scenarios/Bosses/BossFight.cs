namespace Vorax.Scenarios;

/// <summary>One fight against a boss, from the first hook to its end.</summary>
internal sealed class BossFight(MatchGuest guest, ScriptedActions keys, BossWatch watch)
{
    // Seconds of the fight. By then everything that it uses again and again has been there once.
    private const float MeasuredFrom = 90;
    private const float MeasuredTo = 120;

    private const float LongestEntrance = 30;
    private const float DamageASecond = 5;

    private readonly Dictionary<string, float> sources = [];
    private float dueDamage;

    public bool IsWon { get; private set; }

    public float Seconds { get; private set; }

    public int Hits { get; private set; }

    /// <summary>Bytes that a frame of the fight left, where that was measured.</summary>
    public double Garbage { get; private set; }

    public bool MeasuresGarbage { get; init; }

    /// <summary>Always back to full health.</summary>
    public bool IsImmortal { get; init; }

    /// <summary>Whatever can be hurt is, one after the other, however far it is.</summary>
    public bool HitsEverything { get; init; }

    /// <summary>Watches the entrance and closes the start popup.</summary>
    public IEnumerator<Wait> GetReady()
    {
        for (float waited = 0; waited < LongestEntrance && guest.Match.levelStartPopup is not { isVisible: true }; waited += guest.Match.Clock.DeltaTime)
        {
            watch.NoteStates();
            yield return Wait.Frame;
        }
        yield return Wait.Run(guest.GetReady());
    }

    /// <param name="who">Plays.</param>
    /// <param name="atMost">Seconds after which the fight is given up.</param>
    public IEnumerator<Wait> Run(BossPlayer who, float atMost)
    {
        var match = guest.Match;
        var bot = who.Make(guest.Rig, keys);
        yield return Wait.Run(guest.Begin(bot));
        guest.Rig.OnDamageReported += CountHit;
        guest.Rig.immuneToFallThreshold = IsImmortal || HitsEverything;
        var way = new MawVisitor(bot);
        double start = match.Clock.Time;
        Litter? litter = null;
        while (match.isActive && Seconds < atMost)
        {
            way.Lead();
            bot.Play();
            yield return Wait.Frame;
            Seconds = (float)(match.Clock.Time - start);
            if (IsImmortal || HitsEverything)
                guest.Rig.health = guest.Rig.healthMax;
            if (HitsEverything)
                HitNext();
            // Looking on makes garbage of its own.
            if (MeasuresGarbage && Seconds is > MeasuredFrom and < MeasuredTo)
            {
                litter ??= new Litter(match.Clock);
                litter.Watch();
                continue;
            }
            watch.Look();
        }
        Garbage = litter?.Usual ?? 0;
        bot.Stop();
        guest.Rig.OnDamageReported -= CountHit;
        guest.Rig.immuneToFallThreshold = false;
        if (match.isActive)
            match.EndGame(GameManager.GameCompleteCondition.Incomplete);
        while (match.state != GameManager.GameState.Complete)
            yield return Wait.Frame;
        IsWon = match.gameSessionInfo.gameCompleteState
            is GameManager.GameCompleteCondition.BossKilled or GameManager.GameCompleteCondition.LevelComplete;
        string hurtBy = string.Join(", ", sources.Select(static source => $"{source.Key} {source.Value:0.#}"));
        float bossHealth = EntityManager.Instance!.enemies.Select(static enemy => enemy.health).DefaultIfEmpty().Max();
        Log.Info($"{match.levelData!.levelName} {LevelSettings.difficulty} {who}: {Seconds:0} s, {match.gameSessionInfo.gameCompleteState}, "
            + $"{guest.Rig.health:0.#} health left, {bossHealth:0} of the boss, longest lull {watch.LongestLull:0.0} s ({watch.LullDuring}); hurt by {hurtBy}");
    }

    private void CountHit(PlayerEntity? by, PlayerEntity player, DamageTypes kind, float damage)
    {
        Hits++;
        string source = $"{by?.GetType().Name} {kind}";
        sources[source] = sources.GetValueOrDefault(source) + damage;
    }

    private void HitNext()
    {
        dueDamage += DamageASecond * guest.Match.Clock.DeltaTime;
        if (dueDamage < 1 || EntityManager.Instance!.enemies.FirstOrDefault(BossPlayers.CanBeHurt) is not { } next)
            return;
        dueDamage = 0;
        next.Damage(guest.Rig, DamageTypes.Projectile, 1);
    }
}
