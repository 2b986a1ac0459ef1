namespace Vorax.Multiplayer;

/// <summary>
/// One's own blows that the server has not answered yet. An enemy that must die of them dies at once on this screen, and comes back when
/// the server knows better.
/// </summary>
public sealed class Foretold
{
    private const double LongestAnswer = 0.5;

    private readonly List<Given> blows = [];
    private readonly List<Given> deaths = [];

    /// <summary>An enemy dies here before the server tells of it.</summary>
    public event Action<GrappleEnemy>? OnForetold;

    /// <summary>It was wrong: the enemy lives on.</summary>
    public event Action<GrappleEnemy>? OnTakenBack;

    private static double Now => World.Current.Network?.Time ?? 0;

    /// <param name="hit">Names it in the server's answer. None: nothing but the enemy's health will tell.</param>
    public void Add(in Blow blow, int? hit = null)
    {
        if (blow.Whom is not GrappleEnemy enemy || NumberOf(enemy) is not { } number)
            return;
        blows.Add(new Given(enemy, number, blow.Amount, Now, hit, hit is null ? LeftOf(enemy) : null));
        if (enemy.killed || !MayBeForetold(enemy) || enemy.health > Unanswered(enemy, number))
            return;
        deaths.Add(new Given(enemy, number, 0, Now, null, null));
        var registry = EntityManager.Instance!;
        registry.isForetelling = true;
        try
        {
            enemy.ForetellDeath(blow.By, blow.Type);
        }
        finally
        {
            registry.isForetelling = false;
        }
        OnForetold?.Invoke(enemy);
    }

    /// <summary>The server agrees: the next health that it tells of contains the blow.</summary>
    public void Confirm(int hit)
    {
        for (int i = 0; i < blows.Count; i++)
        {
            if (blows[i].Hit == hit)
                blows[i] = blows[i] with { LeftBefore = LeftOf(blows[i].Enemy) };
        }
    }

    /// <summary>An enemy has lost something, and that answers one's own shots.</summary>
    /// <returns>Whether there were any: what they do has been seen when they struck.</returns>
    public bool Settle(PlayerEntity enemy)
    {
        bool wasOwn = false;
        for (int i = blows.Count - 1; i >= 0; i--)
        {
            if (blows[i].Enemy != enemy || blows[i].Hit is null || !blows[i].IsAnswered)
                continue;
            blows.RemoveAt(i);
            wasOwn = true;
        }
        return wasOwn;
    }

    public void Update()
    {
        double patience = LongestAnswer + 2 * (World.Current.Network?.RoundTrip ?? 0);
        for (int i = blows.Count - 1; i >= 0; i--)
        {
            if (Now - blows[i].Time > patience || !blows[i].IsSameLife)
                blows.RemoveAt(i);
        }
        for (int i = deaths.Count - 1; i >= 0; i--)
        {
            var death = deaths[i];
            bool hasFallen = !death.IsSameLife || death.Enemy.Get<SharedActivity>() is { hasFallen: true };
            if (!hasFallen && Now - death.Time <= patience)
                continue;
            deaths.RemoveAt(i);
            if (hasFallen)
                continue;
            death.Enemy.TakeBackDeath();
            OnTakenBack?.Invoke(death.Enemy);
        }
    }

    private float Unanswered(GrappleEnemy enemy, uint number)
    {
        float sum = 0;
        foreach (var given in blows)
            sum += given.Enemy == enemy && given.Number == number && !given.IsAnswered ? given.Amount : 0;
        return sum;
    }

    // A barrier takes blows in place of its health.
    private static float LeftOf(GrappleEnemy enemy) => enemy.health + enemy.shieldAmount;

    // What a hit on a part counts the server knows.
    private static bool MayBeForetold(GrappleEnemy enemy) =>
        enemy.shieldAmount <= 0 && enemy.activeShield is null && enemy.weakpointMonitor is null && enemy.carrier is null && enemy.diesAtOnce;

    // A unit of a stream has no number of its own: its pool counts its lives.
    private static uint? NumberOf(GrappleEnemy enemy)
    {
        if (enemy.identity is not { IsSpawned: true } known)
            return null;
        return known.Object == enemy.Object ? known.NetId : (uint)SimplePool.UseOf(enemy.Object);
    }

    /// <param name="Number">It never comes again for the same enemy: another one is another life.</param>
    /// <param name="LeftBefore">Once anything else is left of the enemy, that contains the blow. None: the server has not spoken yet.</param>
    private readonly record struct Given(GrappleEnemy Enemy, uint Number, float Amount, double Time, int? Hit, float? LeftBefore)
    {
        public bool IsSameLife => Enemy.Exists() && NumberOf(Enemy) == Number;

        public bool IsAnswered => LeftBefore is { } before && before != LeftOf(Enemy);
    }
}
