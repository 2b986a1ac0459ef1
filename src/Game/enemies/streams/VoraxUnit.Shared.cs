namespace Vorax.Enemies;

// Where many play together nobody steers it: its stream sets it on the place that it has on all machines.
public partial class VoraxUnit
{
    private VoraxEnemy? stream;
    private float shownSize;
    private bool isLeaving;

    /// <summary>In its run, from 1.</summary>
    public int number { get; internal set; }

    internal StreamWay.Seat seat { get; private set; }

    /// <summary>It has none of its own: others know it by its stream and its number.</summary>
    public override NetworkIdentity? identity => stream?.identity;

    // Only who has been foretold to fall waits for the server's word.
    protected override bool vanishesOnDeath => !isLeaving && base.vanishesOnDeath;

    // The whole stream counts as one.
    protected override bool countsOnGround => World.Network is null;

    internal void Join(VoraxEnemy stream, int number, in StreamWay.Seat seat)
    {
        (this.stream, this.number, this.seat) = (stream, number, seat);
        movementController?.Enabled = false;
        EndPortalAnimation();
        shownSize = 0;
        if (!IsDecidedHere)
        {
            SeeLifeCycle(LifeCycleState.Active);
            return;
        }
        // A server has nobody who looks.
        rendererColorManager?.Enabled = false;
        foreach (var trail in trailRenderers)
            trail.Enabled = false;
    }

    internal void Ride(in Pose place, float size)
    {
        Object.SetPose(place.Position, place.Rotation);
        if (IsDecidedHere || size == shownSize)
            return;
        shownSize = size;
        UpdatePortalAnimation(size);
    }

    /// <summary>Where others decide: it has fallen, and leaves at once.</summary>
    internal void SeeLastDeath(PlayerEntity? by, DamageTypes with)
    {
        isLeaving = true;
        SeeDeath(by, with);
        isLeaving = false;
    }

    /// <summary>Where others decide: so much health is left.</summary>
    internal void SeeHealth(float left)
    {
        float lost = health - left;
        health = left;
        if (lost > 0)
            SeeDamage(lost);
    }
}
