/*
 * Steers a worm toward the player's eyes in physics steps, with a circling sway laid over the
 * direct line. OnStart finds the target and draws a random phase, so that worms do not sway alike;
 * each step turns part of the way and then moves forward.
 */
namespace Vorax.Toolbox;

/// <summary>Slithers after the player's head, without any mind behind it: the worm of the first lessons.</summary>
public sealed class SnakeFollowPlayer : Component
{
    public float rotationSpeed = 1;
    public float moveSpeed = 1;
    public float moveDegreeThreshold = 360;
    public float slitherSpeed = 1;

    private GameObject? target;
    private float slitherOffset;
    private float enemyTime;

    public bool isActive { get; set; } = true;

    protected override void OnStart()
    {
        target = World.FindAny<PlayerBody>()?.eyes;
        slitherOffset = World.Random.Range(0, MathF.Tau);
        enemyTime = (float)Clock.Time;
    }

    protected override void OnPhysicsStep()
    {
        if (!isActive || !target.Exists())
            return;
        float seconds = TimeManager.fixedDeltaTime;
        enemyTime += seconds;
        var (sin, cos) = MathF.SinCos(slitherOffset + enemyTime * slitherSpeed);
        // The vector (-sin, cos, 1) circles around forward at a steady 45 degrees, as its sideways
        // part is as long as its forward part.
        var wanted = Maths.LookRotation(new Vector3(-sin, cos, 1)) * Maths.LookRotation(target.Position - Position);
        Rotation = Maths.Slerp(Rotation, wanted, seconds * rotationSpeed);
        // No angle reaches the default of 360, so it moves at every step; a low threshold makes it
        // turn on the spot first.
        if (Maths.Angle(Rotation, wanted) < moveDegreeThreshold)
            Position += Object.Forward * (moveSpeed * seconds);
    }
}
