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

    /// <summary>Before each attack, on a ground of many.</summary>
    protected void ChooseAnew()
    {
        if (ground is not { isShared: true })
            return;
        huntEnds = Clock.Time + longestHunt;
        target = null;
        UpdateTarget();
    }

    /// <summary>Call it once a frame: whoever cannot be hunted any more is let go at once.</summary>
    /// <returns>Whether it hunts somebody else now.</returns>
    protected bool LetsGoOfPrey()
    {
        if (!IsDecidedHere || !isAlive || Clock.Time < nextSearch || ground is not { isShared: true } home)
            return false;
        var last = target.OrNone();
        bool goesOn = last is PlayerBody { isAlive: true, invulnerable: false } hunted ? home.Holds(hunted) && Clock.Time < huntEnds : last is not (null or PlayerBody);
        if (goesOn)
            return false;
        nextSearch = Clock.Time + SecondsBetweenSearches;
        ChooseAnew();
        return target != last;
    }
}
