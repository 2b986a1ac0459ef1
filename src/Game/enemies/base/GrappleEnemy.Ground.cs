namespace Vorax.Enemies;

// Where it belongs, and whom it hunts there.
public partial class GrappleEnemy
{
    private const int PlayersForEachMore = 5;

    private Ground? storedGround;
    private Ground? countedOn;

    /// <summary>
    /// Its carrier's, else that of whoever called it up, else the scene's own. Found at the first question of a life, and some ask
    /// before they begin it.
    /// </summary>
    public Ground? ground
    {
        get
        {
            if (storedGround is not null)
                return storedGround;
            var found = carrier?.ground ?? Ground.Calling ?? Ground.home;
            if (lifeCycleState != LifeCycleState.Inactive)
                storedGround = found;
            return found;
        }
    }

    /// <summary>The player whom it hunts, or would if it hunted one.</summary>
    public PlayerBody? prey => target.OrNone() as PlayerBody ?? ChoosePrey();

    /// <summary>How many times as much it sends against those who fight it here as against one.</summary>
    internal int timesMore => 1 + (ground?.company ?? 1) / PlayersForEachMore;

    /// <summary>Where it may fly; without a ground a box about itself.</summary>
    public Bounds GetRoom(float range) => ground?.box ?? new Bounds(Position, new Vector3(range));

    /// <summary>A place that far away, where it may fly.</summary>
    /// <param name="shareOfRoom">How much of its room it uses.</param>
    public Vector3 FindPlaceNearby(float range, float shareOfRoom = 1) =>
        ground?.GetNearbyPoint(Position, range, shareOfRoom) ?? Ground.GetNearbyPointInBounds(GetRoom(range), Position, range, shareOfRoom);

    /// <summary>Brings something into play that belongs where this enemy does. Where others decide nothing comes.</summary>
    public GameObject? CallUp(Template? template, Vector3 place, Quaternion rotation)
    {
        if (!IsDecidedHere)
            return null;
        return ground is { } home ? home.Spawn(template, place, rotation) : SimplePool.Spawn(template, place, rotation);
    }

    /// <summary>False for those who are none of its business: they belong elsewhere.</summary>
    internal bool IsNeighbour(GrappleEnemy other) => other != this && other.ground == ground;

    protected PlayerBody? ChoosePrey() => ground is { } home ? home.ChoosePrey(this) : EntityManager.Instance?.player.OrNone();

    /// <summary>False for one of many that count as one.</summary>
    protected virtual bool countsOnGround => !leavesWithCarrier;

    private void CountOnGround()
    {
        if (countedOn is not null || !countsOnGround || ground is not { } home)
            return;
        countedOn = home;
        home.enemyCount++;
    }

    // Both the end of a life and that of its pool lead here.
    private void CountOffGround()
    {
        if (countedOn is null)
            return;
        countedOn.enemyCount--;
        countedOn = null;
    }

    private void ForgetGround() => storedGround = null;
}
