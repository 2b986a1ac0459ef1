namespace Vorax.Enemies;

// Where there are many players it hunts none of them for life.
public partial class EnemyAI
{
    private const float SecondsBetweenSearches = 0.5f;

    private double huntEnds;
    private double nextSearch;

    /// <summary>Seconds after which somebody who was not reached is let go.</summary>
    protected virtual double longestHunt => 10;

    /// <summary>On a ground of many: nobody is there whom it could hunt.</summary>
    internal bool isAlone => ground is { isShared: true } && !target.Exists();

    /// <summary>Seconds by which it has to aim farther ahead: its prey sees it late. At home none.</summary>
    internal float aimAhead => (target.OrNone() as PlayerBody)?.aimAhead ?? 0;

    /// <summary>Before each attack. Does nothing on a ground that belongs to one player.</summary>
    internal void ChooseAnew()
    {
        if (ground is not { isShared: true })
            return;
        KeepHunting();
        UpdateTarget();
    }

    /// <summary>It has found or reached him.</summary>
    protected void KeepHunting() => huntEnds = Clock.Time + longestHunt;

    /// <summary>Call it once a frame: whoever cannot be hunted any more is let go at once.</summary>
    /// <returns>Whether it hunts somebody else now, or nobody.</returns>
    protected bool LetsGoOfPrey()
    {
        if (!IsDecidedHere || !isAlive || Clock.Time < nextSearch || ground is not { isShared: true } home)
            return false;
        // Somebody who has left altogether is still whom it follows.
        var last = target;
        bool goesOn = last.OrNone() switch
        {
            null => false,
            PlayerBody hunted => Clock.Time < huntEnds && home.MayBeHunted(hunted),
            _ => true,
        };
        if (goesOn)
            return false;
        nextSearch = Clock.Time + SecondsBetweenSearches;
        ChooseAnew();
        return target != last;
    }
}
