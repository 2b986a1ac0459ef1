namespace Vorax.Enemies.General;

/// <summary>Tumbles freely through the air.</summary>
/// <param name="rotationSpeed">The fastest spin, in radians a second.</param>
public sealed class KnockBack(
    EnemyAI owner, PlayerEntity? knockingEntity, Vector3 direction, float speed, float rotationSpeed, float duration, Action? callback)
    : BaseAIState(owner)
{
    private Routine? tumble;
    private bool wasKinematic;

    public override void Enter()
    {
        movementController?.Idle();
        owner.activeShield.OrNone()?.Kill(knockingEntity, DamageTypes.Melee);
        if (owner.rigidbody is { } body)
            Throw(body);
        owner.ResetPhysicsResponse();
    }

    public override void Exit()
    {
        tumble?.Stop();
        if (owner.rigidbody is { } body)
        {
            body.Velocity = Vector3.Zero;
            body.AngularVelocity = Vector3.Zero;
            body.Kinematic = wasKinematic;
            body.DetectCollisions = true;
            body.UseGravity = false;
        }
    }

    private void Throw(Body body)
    {
        wasKinematic = body.Kinematic;
        body.Kinematic = false;
        body.DetectCollisions = false;
        body.UseGravity = true;
        body.Push(speed * direction, PushKind.Velocity);
        body.AngularVelocity = owner.dice.InsideUnitSphere * rotationSpeed;
        tumble = owner.StartRoutine(Tumble());
    }

    private IEnumerator<Wait> Tumble()
    {
        yield return Wait.Seconds(duration);
        callback?.Invoke();
    }
}
