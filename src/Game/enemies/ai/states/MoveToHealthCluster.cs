namespace Vorax.Enemies;

/// <summary>Goes where the others together lack the most health, and looks again every second.</summary>
public sealed class MoveToHealthCluster(EnemyAI owner, Action? noEnemiesCallback) : BaseAIState(owner)
{
    private const float moveTargetUpdateDelay = 1;
    private const int CellsPerSide = 3;
    private const float ClusterRadius = 40;
    private const float ReachedRange = 20;
    private const int MostNeighbors = 256;

    private readonly List<GrappleEnemy> candidates = [];
    private readonly float[] missing = new float[CellsPerSide * CellsPerSide * CellsPerSide];
    private readonly GrappleEnemy?[] first = new GrappleEnemy?[CellsPerSide * CellsPerSide * CellsPerSide];
    private readonly HashSet<Body> cluster = [];
    private readonly Collider[] found = new Collider[MostNeighbors];
    private List<Bounds> cells = [];
    private Routine? moveRoutine;
    private Action? hover;

    public override void Enter()
    {
        if (owner.ground is not { } home)
            return;
        cells = home.box.GetCells(CellsPerSide);
        moveRoutine = owner.StartRoutine(FollowCluster());
    }

    public override void Exit()
    {
        moveRoutine?.Stop();
        movementController?.Idle();
    }

    private IEnumerator<Wait> FollowCluster()
    {
        while (true)
        {
            FindCandidates();
            if (candidates.Count == 0)
            {
                yield return Wait.Frame;
                noEnemiesCallback?.Invoke();
            }
            else if (FindCluster() is { } destination && movementController is { } movement)
            {
                hover ??= movement.Idle;
                movement.MoveToPosition(destination, new PositionInRangeCallback(ReachedRange, hover));
            }
            for (float waited = 0; waited < moveTargetUpdateDelay; waited += owner.Clock.DeltaTime)
                yield return Wait.Frame;
        }
    }

    private void FindCandidates()
    {
        candidates.Clear();
        foreach (var enemy in EntityManager.Instance?.enemies ?? [])
        {
            if (enemy.canBeTargeted && owner.IsNeighbour(enemy))
                candidates.Add(enemy);
        }
    }

    private Vector3? FindCluster()
    {
        Array.Clear(missing);
        Array.Clear(first);
        foreach (var enemy in candidates)
        {
            int cell = CellAt(enemy.Position);
            if (cell < 0)
                continue;
            missing[cell] += enemy.healthMax - enemy.buffedHealth;
            first[cell] ??= enemy;
        }
        int neediest = -1;
        for (int i = 0; i < cells.Count; i++)
        {
            if (first[i] is not null && (neediest < 0 || missing[i] > missing[neediest]))
                neediest = i;
        }
        return neediest < 0 ? null : MiddleOfOthersNear(first[neediest]!.Position);
    }

    private int CellAt(Vector3 place)
    {
        for (int i = 0; i < cells.Count; i++)
        {
            if (cells[i].Contains(place))
                return i;
        }
        return -1;
    }

    private Vector3? MiddleOfOthersNear(Vector3 place)
    {
        int count = owner.World.Physics.OverlapSphere(place, ClusterRadius, found, Layers.Mask(Layers.Enemy));
        cluster.Clear();
        var sum = Vector3.Zero;
        foreach (var collider in found.AsSpan(0, count))
        {
            if (collider.Body is { } body && cluster.Add(body))
                sum += body.Position;
        }
        return cluster.Count == 0 ? null : sum / cluster.Count;
    }
}
