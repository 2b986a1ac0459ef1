namespace Vorax.Places;

// The outer wall of the arena: a grid where the player comes near, and a turn away from it for those who want that.
public partial class ReboundSurface
{
    private const float DisplayDistance = 100;
    private const float DisplayStep = 6;
    private const float DisplayDepth = 0.15f;
    private const float autoTurnMinimumDistance = 10;
    private const float autoTurnMinimumSpeed = 5;

    public bool arenaBounds;

    /// <summary>Carries the grid.</summary>
    public GameObject? boundsRendererHolder;
    public Collider? boundsCollider;

    protected override void OnLateFrame()
    {
        if (!arenaBounds || boundsCollider is null || EntityManager.Instance?.player.OrNone() is not { } player)
            return;
        var nearest = boundsCollider.ClosestPoint(player.Position);
        float distance = Vector3.Distance(player.Position, nearest);
        ShowGrid(nearest, distance < DisplayDistance);
        if (distance <= autoTurnMinimumDistance && GameSettingsManager.turnOnBoundsActive && !player.isTurningOffRebound)
            TurnAway(player, player.Position - nearest);
    }

    private void ShowGrid(Vector3 nearest, bool shown)
    {
        boundsRendererHolder?.SetActive(shown);
        if (!shown || boundsRendererHolder is null)
            return;
        var place = Object.InverseTransformPoint(new Vector3(Snap(nearest.X), Snap(nearest.Y), Snap(nearest.Z)));
        boundsRendererHolder.LocalPosition = new Vector3(Math.Clamp(place.X, -DisplayDepth, DisplayDepth), place.Y, 0);

        static float Snap(float value) => MathF.Round(value / DisplayStep) * DisplayStep;
    }

    private static void TurnAway(GrapplePlayer player, Vector3 fromWall)
    {
        var away = Maths.NormalizeSafely(fromWall);
        var velocity = player.rigidbody!.Velocity;
        if (player.speed <= autoTurnMinimumSpeed || Vector3.Dot(away, velocity) >= 0)
            return;
        player.TurnTowardsDirection(Maths.ToEuler(Maths.LookRotation(Vector3.Reflect(velocity, away))));
    }
}
