namespace Vorax.Places;

/// <summary>
/// Flies after the nearest leader and keeps apart from the others. Some lead from the start, others because nobody is left to
/// follow; leaders are red and hunt players.
/// </summary>
public sealed class FollowLeader : FollowTarget
{
    public float leadershipOnSpawnChance = 0.2f;
    public float squadNeighborDist = 6;

    public readonly AuthoredEvent onBecameLeader = new();

    private bool leads;
    private bool hasBegun;

    public FollowLeader() => neighborDist = 20;

    public GrappleEnemy? leader { get; private set; }

    public bool isLeader
    {
        get => leads;
        set
        {
            leads = value;
            if (!value)
                return;
            Get<RendererColorManager>()?.SetTintColorRed();
            onBecameLeader.Raise();
        }
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        hasBegun = false;
    }

    protected override void OnDisable() => Forget();

    public void UpdateLeadership()
    {
        if (isLeader)
            return;
        Forget();
        leader = GetNearestLeader();
        if (leader is null)
            isLeader = true;
        else
            leader.onDeath.Add(GrappleEnemy_onDeath);
    }

    public GrappleEnemy? GetNearestLeader()
    {
        GrappleEnemy? nearest = null;
        var ground = Get<GrappleEnemy>()?.ground ?? Ground.home;
        foreach (var enemy in EntityManager.Instance?.enemies ?? [])
        {
            if (enemy.isAlive && enemy.ground == ground && enemy.Get<FollowLeader>() is { isLeader: true } other && other != this
                && (nearest is null || DistanceTo(enemy) < DistanceTo(nearest)))
                nearest = enemy;
        }
        return nearest;
    }

    public bool IsSquadMate(FollowLeader otherEnemy)
    {
        if (isLeader)
            return otherEnemy.leader?.Object == Object;
        return leader is not null && (otherEnemy.leader == leader || leader.Object == otherEnemy.Object);
    }

    protected override void OnPhysicsStep()
    {
        if (!hasBegun)
            Begin();
        base.OnPhysicsStep();
    }

    // So near that the others count as much as whom it follows.
    protected override Vector3? Goal => Position + Maths.NormalizeSafely(Quarry - Position);

    private Vector3 Quarry => (isLeader ? Prey.Of(this)?.eyes : leader?.Object)?.Position ?? Vector3.Zero;

    protected override float RoomBeside(FollowTarget other) =>
        other is FollowLeader mate && IsSquadMate(mate) ? squadNeighborDist : neighborDist;

    private float DistanceTo(GrappleEnemy enemy) => Vector3.DistanceSquared(Position, enemy.Position);

    private void Begin()
    {
        hasBegun = true;
        isLeader = World.Random.Value < leadershipOnSpawnChance;
        UpdateLeadership();
    }

    private void Forget()
    {
        leader?.onDeath.Remove(GrappleEnemy_onDeath);
        leader = null;
    }

    private void GrappleEnemy_onDeath() => UpdateLeadership();
}
