namespace Vorax.Enemies;

/// <summary>Rides along a path, and comes to rest at its end.</summary>
public sealed class SnakeEnemyFollowSpline(SnakeEnemy owner, Spline spline, Action? callback) : SnakeEnemyState(owner)
{
    private const float maxSpeed = 60;
    private const float minSpeed = 2;

    /// <summary>Share of the path from which on it slows down.</summary>
    private const float easeStartPosition = 0.75f;

    private SplineFollower? splineController;

    public override void Enter()
    {
        snakeEnemy.snakeMovementController.Idle();
        splineController = owner.Object.Add<SplineFollower>();
        splineController.Spline = spline;
        splineController.Speed = maxSpeed;
        splineController.TurnsAlong = false;
        splineController.EndReached += callback ?? owner.Idle;
        splineController.Refresh();
        snakeEnemy.objectTrail?.Initialize(resetTransforms: true, spawnPrefabs: false);
    }

    public override void Execute()
    {
        if (splineController is null || !spline.Exists())
            return;
        splineController.Speed = splineController.Share.Map(easeStartPosition, 1, maxSpeed, minSpeed, clamp: true);
        // Upright, whatever way the path twists.
        owner.Rotation = Maths.LookRotation(spline.DirectionAt(splineController.Share));
    }

    public override void Exit()
    {
        splineController.OrNone()?.Destroy();
        base.Exit();
    }
}
