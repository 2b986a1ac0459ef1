namespace Vorax.Enemies;

// Weak points, limbs, guns and segments are enemies below the one that carries them. They come into play and leave with it;
// one that falls or leaves earlier waits below its carrier until both begin anew, or until its reset.
public partial class GrappleEnemy
{
    private bool isHidden;

    /// <summary>Whom this enemy is a part of. None for whoever is there by itself.</summary>
    public GrappleEnemy? carrier => Object.Parent?.GetInParents<GrappleEnemy>(includeInactive: true);

    /// <summary>Whoever clears the arena leaves this one to its carrier.</summary>
    public bool leavesWithCarrier => carrier is { registerSelf: true };

    private bool isOutOfReach => carrier is { killed: true };

    /// <summary>Whole again in its place, also after it had left.</summary>
    public override void Reset()
    {
        base.Reset();
        if (isHidden)
            Initialize();
    }

    private void TakePlaceOnCarrier()
    {
        if (isHidden)
            Object.SetActive(true);
        isHidden = false;
        if (carrier is { } whole)
            SetOwner(whole);
    }

    // Despawning destroys what no pool has made, and the carrier would come back without it.
    private void LeavePlay()
    {
        if (!IsDecidedHere)
            return;
        if (SimplePool.IsPooled(Object) || carrier is null)
        {
            SimplePool.Despawn(Object);
            return;
        }
        Cleanup();
        isHidden = true;
        Object.SetActive(false);
    }
}
