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

    private static double Now => World.Current.Network?.Time ?? 0;

    public void Add(in Blow blow)
    {
        if (blow.Whom is not GrappleEnemy enemy || NumberOf(enemy) is not { } number)
            return;
        blows.Add(new Given(enemy, number, blow.Amount, Now));
        if (!enemy.killed && MayBeForetold(enemy) && enemy.health <= Unanswered(enemy, number))
        {
            deaths.Add(new Given(enemy, number, 0, Now));
            enemy.SeeDeath(blow.By, blow.Type);
        }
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
            if (death.IsSameLife && death.Enemy.health > 0 && Now - death.Time <= patience)
                continue;
            deaths.RemoveAt(i);
            if (death.IsSameLife && death.Enemy.health > 0)
                death.Enemy.TakeBackDeath();
        }
    }

    private float Unanswered(GrappleEnemy enemy, uint number)
    {
        float sum = 0;
        foreach (var given in blows)
            sum += given.Enemy == enemy && given.Number == number ? given.Amount : 0;
        return sum;
    }

    // What a hit on a part counts the server knows.
    private static bool MayBeForetold(GrappleEnemy enemy) =>
        enemy.shieldAmount <= 0 && enemy.activeShield is null && enemy.weakpointMonitor is null && enemy.carrier is null;

    // A unit of a stream has no number of its own: its pool counts its lives.
    private static uint? NumberOf(GrappleEnemy enemy)
    {
        if (enemy.identity is not { IsSpawned: true } known)
            return null;
        return known.Object == enemy.Object ? known.NetId : (uint)SimplePool.UseOf(enemy.Object);
    }

    /// <param name="Number">It never comes again for the same enemy: another one is another life.</param>
    private readonly record struct Given(GrappleEnemy Enemy, uint Number, float Amount, double Time)
    {
        public bool IsSameLife => Enemy.Exists() && NumberOf(Enemy) == Number;
    }
}
