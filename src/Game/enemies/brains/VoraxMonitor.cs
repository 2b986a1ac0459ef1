namespace Vorax.Enemies;

/// <summary>Binds its entity to a <see cref="VoraxBrain"/>: it knows the next place of the formation, and when the brain dies.</summary>
public sealed class VoraxMonitor : Component, IPoolable
{
    /// <summary>Dies after one round.</summary>
    public bool killAtEndOfFormation;
    public bool killOnBrainDeath = true;

    public readonly AuthoredEvent onBrainDeath = new();

    // Made once: squads change all the time.
    private readonly Action brainDeath;
    private readonly Action brainGone;
    private VoraxBrain? center;
    private bool isCounted;

    public VoraxMonitor()
    {
        brainDeath = Brain_OnDeath;
        brainGone = () => brain = null;
    }

    /// <summary>Place in the formation; it only ever grows.</summary>
    public int voraxPosition { get; private set; }

    /// <summary>The place at which it began.</summary>
    public int originalVoraxPosition { get; private set; }

    public PlayerEntity? playerEntity { get; private set; }

    public VoraxBrain? brain
    {
        get => center;
        set
        {
            if (center == value)
                return;
            Leave();
            center = value;
            Join();
        }
    }

    protected override void OnCreate()
    {
        playerEntity = Get<PlayerEntity>();
        playerEntity?.onDeath.Add(PlayerEntity_OnDeath);
    }

    public void Initialize() { }

    public void Cleanup() => brain = null;

    public void Unload() => brain = null;

    public void SetVoraxPosition(int position) => voraxPosition = originalVoraxPosition = position;

    public Vector3 GetNextPosition()
    {
        voraxPosition++;
        if (center is null)
            return Position;
        var next = center.GetVoraxPosition(voraxPosition);
        if (killAtEndOfFormation && originalVoraxPosition == voraxPosition % center.positions.Count)
            playerEntity?.Kill(null, DamageTypes.Other);
        return next;
    }

    /// <summary>Joins the nearest brain that lives. What a squad's leader has is only a formation.</summary>
    public VoraxBrain? MonitorNearestBrain()
    {
        VoraxBrain? nearest = null;
        float least = float.PositiveInfinity;
        var self = playerEntity as GrappleEnemy;
        foreach (var enemy in EntityManager.Instance?.enemies ?? [])
        {
            if (self?.IsNeighbour(enemy) == false)
                continue;
            float distance = Vector3.DistanceSquared(enemy.Position, Position);
            if (distance >= least || !enemy.isAlive || enemy is SquadGrunt || enemy.Get<VoraxBrain>() is not { } candidate)
                continue;
            least = distance;
            nearest = candidate;
        }
        if (nearest is not null)
            brain = nearest;
        return nearest;
    }

    public void Brain_OnDeath()
    {
        onBrainDeath.Raise();
        if (killOnBrainDeath)
            playerEntity?.Kill(null, DamageTypes.Other);
    }

    private void Join()
    {
        if (center is null)
            return;
        center.playerEntity?.onDeath.Add(brainDeath);
        center.onGone.Add(brainGone);
        if (playerEntity is null)
            return;
        isCounted = true;
        center.remainingChildren++;
    }

    private void Leave()
    {
        center?.playerEntity?.onDeath.Remove(brainDeath);
        center?.onGone.Remove(brainGone);
        if (isCounted)
            center!.remainingChildren--;
        isCounted = false;
    }

    // The dead are counted out at once, long before they leave.
    private void PlayerEntity_OnDeath()
    {
        if (!isCounted)
            return;
        isCounted = false;
        center!.Child_OnRemove();
    }
}
