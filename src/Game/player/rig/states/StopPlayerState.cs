namespace Vorax.Player;

/// <summary>The body glides to rest, and never through the wall of the arena.</summary>
public sealed class StopPlayerState(GrapplePlayer player, Body rigidbody) : BasePlayerState(player)
{
    private const float LongestWay = 15;
    private const float ShareOfWayToWall = 0.8f;
    private const float CloseEnough = 0.1f;

    private Vector3 velocity;
    private Vector3 startPosition;
    private Vector3 endPosition;
    private float distance;
    private float distanceTotal;
    private float stopMaxDistance = LongestWay;

    public override void Enter()
    {
        velocity = rigidbody.Velocity;
        startPosition = player.Position;
        var direction = Maths.NormalizeSafely(velocity);
        int wall = Layers.Mask(Layers.ArenaBounds);
        if (player.World.Physics.Raycast(startPosition, direction, out var hit, LongestWay, wall))
            stopMaxDistance = hit.Distance * ShareOfWayToWall;
        endPosition = startPosition + Maths.ClampLength(velocity, stopMaxDistance);
        rigidbody.Velocity = Vector3.Zero;
        rigidbody.Kinematic = true;
        distance = distanceTotal = Vector3.Distance(startPosition, endPosition);
    }

    public override void Execute()
    {
        float factor = player.stopCurve.Evaluate(distance / stopMaxDistance);
        player.Position += Maths.ClampLength(velocity * (player.Clock.DeltaTime * factor), distance);
        distance = Vector3.Distance(player.Position, endPosition);
        if (distance < CloseEnough || Vector3.Distance(player.Position, startPosition) > distanceTotal)
            player.ResetPlayerState();
    }

    public override void Exit() => player.CompleteStop();
}
