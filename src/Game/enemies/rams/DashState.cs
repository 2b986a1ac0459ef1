using Vorax.Enemies.General;

namespace Vorax.Enemies;

/// <summary>Straight ahead to a place that is fixed from the start, whoever is in the way.</summary>
public abstract class DashState(EnemyAI owner, Action callback) : MoveToPositionToCallback(owner, Vector3.Zero, callback)
{
    private const float RotationSpeed = 30;
    private const float ColorPriority = 1;

    private float tempSpeed;
    private float tempAccel;
    private float tempDecel;
    private float tempRotationSpeed;
    private float tempRandomRotationAmplitude;
    private bool tempFlockSetting;
    private bool tempMoveTowardsForward;

    protected abstract (float Speed, float Distance) Dash { get; }

    public override void Enter()
    {
        var (speed, distance) = Dash;
        if (movementController?.movementSettings is { } settings)
        {
            tempSpeed = settings.moveSpeed;
            tempAccel = settings.acceleration;
            tempDecel = settings.decelerationRange;
            tempRotationSpeed = settings.rotationSpeed;
            tempRandomRotationAmplitude = settings.randomRotationAmplitude;
            tempFlockSetting = settings.flockWithNeighbors;
            tempMoveTowardsForward = settings.moveTowardsForward;
            settings.moveSpeed = speed;
            settings.acceleration = 0;
            settings.decelerationRange = 0;
            settings.rotationSpeed = RotationSpeed;
            settings.randomRotationAmplitude = 0;
            settings.flockWithNeighbors = false;
            settings.moveTowardsForward = true;
        }
        destination = owner.Position + owner.Object.Forward * distance;
        base.Enter();
    }

    public override void Exit()
    {
        owner.rendererColorManager?.SetEmissionColorDefault(ColorPriority);
        if (movementController?.movementSettings is not { } settings)
            return;
        settings.moveSpeed = tempSpeed;
        settings.acceleration = tempAccel;
        settings.decelerationRange = tempDecel;
        settings.rotationSpeed = tempRotationSpeed;
        settings.randomRotationAmplitude = tempRandomRotationAmplitude;
        settings.flockWithNeighbors = tempFlockSetting;
        settings.moveTowardsForward = tempMoveTowardsForward;
    }
}
