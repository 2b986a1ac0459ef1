namespace Vorax.Enemies;

/// <summary>Tumbles freely through the air: physics moves it, or itself when it has no body of its own.</summary>
/// <param name="rotationSpeed">The fastest spin, in radians a second.</param>
public sealed class KnockBack(
    EnemyAI owner, PlayerEntity? knockingEntity, Vector3 direction, float speed, float rotationSpeed, float duration, Action? callback)
    : BaseAIState(owner)
{
    private Routine? tumble;
    private bool wasKinematic;
    private Vector3 velocity;

    public override void Enter()
    {
        movementController?.Idle();
        owner.activeShield.OrNone()?.Kill(knockingEntity, DamageTypes.Melee);
        if (owner.rigidbody is { } body)
            Throw(body);
        else
            velocity = speed * direction;
        tumble = owner.StartRoutine(Tumble());
        owner.ResetPhysicsResponse();
    }

    public override void Execute()
    {
        if (owner.rigidbody is not null)
            return;
        float seconds = owner.Clock.DeltaTime;
        velocity += owner.World.Physics.Gravity * seconds;
        owner.Position += velocity * seconds;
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
    }

    private IEnumerator<Wait> Tumble()
    {
        yield return Wait.Seconds(duration);
        callback?.Invoke();
    }
}
