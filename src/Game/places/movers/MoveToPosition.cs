namespace Vorax.Places;

/// <summary>
/// Base of the movers for things that do not think: it turns to a place and flies on. It never stops there but keeps crossing
/// it.
/// </summary>
public class MoveToPosition : Component
{
    public Vector3 positionTarget;

    /// <summary>Metres a second; 0 stands still.</summary>
    public float moveSpeed = 1;

    /// <summary>Flies where it looks. Otherwise it goes straight to the target, however it is turned.</summary>
    public bool lookAtTargetDirection = true;

    /// <summary>Share of the way to the wanted facing that it turns in a second.</summary>
    public float rotationSpeed = 1;

    /// <summary>Stands still until no more than so many degrees are left to turn.</summary>
    public float moveDegreeThreshold = 360;
    public float moveSpeedVariationAmplitude;
    public float moveSpeedVariationFrequency;
    public float rotationSpeedVariationAmplitude;
    public float rotationSpeedVariationFrequency;

    /// <summary>Stands at the target after each cooldown.</summary>
    public bool teleportingEnabled;
    public float teleportCooldown = 5;

    private Body? body;
    private float noiseOffset;
    private float untilTeleport;

    public bool isMoving => moveSpeed > 0;

    protected override void OnCreate() => body = Get<Body>();

    protected override void OnStart() => noiseOffset = World.Random.Value;

    protected override void OnEnable() => untilTeleport = teleportCooldown;

    protected override void OnPhysicsStep()
    {
        float deltaTime = TimeManager.fixedDeltaTime;
        untilTeleport = Math.Max(0, untilTeleport - deltaTime);
        if (untilTeleport > 0 || !teleportingEnabled)
        {
            Fly(Maths.NormalizeSafely(positionTarget - Position), deltaTime);
            return;
        }
        Position = positionTarget;
        untilTeleport = teleportCooldown;
    }

    private void Fly(Vector3 direction, float deltaTime)
    {
        if (lookAtTargetDirection)
        {
            var goal = Maths.LookRotation(direction);
            float rate = rotationSpeed + Wander(rotationSpeedVariationAmplitude, rotationSpeedVariationFrequency);
            Rotation = Maths.Slerp(Rotation, goal, deltaTime * rate);
            if (Maths.Angle(Rotation, goal) >= moveDegreeThreshold)
                return;
            direction = Object.Forward;
        }
        var place = Position + direction * (deltaTime * (moveSpeed + Wander(moveSpeedVariationAmplitude, moveSpeedVariationFrequency)));
        // A body that is moved that way is drawn between its steps. Otherwise it would judder.
        if (body is not null)
            body.MovePosition(place);
        else
            Position = place;
    }

    private float Wander(float amplitude, float frequency) =>
        amplitude == 0 ? 0 : amplitude * Turning.Wander(noiseOffset, Clock.Time, frequency);
}
