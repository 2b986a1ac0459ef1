namespace Vorax.Player;

/// <summary>
/// Flings the player into the level: he hooks both points at its end and pulls until both ropes are taut. Until then he stands
/// at its beginning, however many hooks he throws.
/// </summary>
public sealed class StartRunway : Component
{
    /// <summary>What both ropes must exceed.</summary>
    public float ropeTensionLaunchThreshold = 0.3f;

    /// <summary>Share of the way by seconds since the launch.</summary>
    public Curve launchCurve = Curve.EaseInOut(0, 0, 1, 1);

    /// <summary>Metres a second at the end, straight ahead of <see cref="endPosition"/>.</summary>
    public float exitVelocity = 100;

    /// <summary>The one in the registry, when content names none.</summary>
    public GrapplePlayer? player;
    public HookPoint hookPointLeft = null!;
    public HookPoint hookPointRight = null!;
    public GameObject startPosition = null!;
    public GameObject endPosition = null!;
    public IFillElement? ropeTensionFillLeft;
    public IFillElement? ropeTensionFillRight;

    private bool launched;
    private bool carries;
    private float carriedFor;

    protected override void OnDisable()
    {
        if (player.Exists())
            player.startOnHook = true;
    }

    protected override void OnFrame()
    {
        player ??= EntityManager.Instance?.player;
        if (launched || !player.Exists())
            return;
        player.startOnHook = false;
        float left = player.handLeft.ropeTension;
        float right = player.handRight.ropeTension;
        Show(ropeTensionFillLeft, left);
        Show(ropeTensionFillRight, right);
        bool isTaut = left > ropeTensionLaunchThreshold && right > ropeTensionLaunchThreshold;
        if (isTaut && hookPointLeft.isHooked && hookPointRight.isHooked)
            Launch();
    }

    private void Show(IFillElement? fill, float tension)
    {
        if (fill is not null)
            fill.fill = Math.Clamp(tension / ropeTensionLaunchThreshold, 0, 1);
    }

    /// <summary>Once; later calls do nothing.</summary>
    public void Launch()
    {
        if (launched)
            return;
        launched = true;
        if (player is not { rigidbody: { } body } rig)
            return;
        rig.grapplingAllowed = false;
        rig.Position = startPosition.Position;
        body.Kinematic = false;
        carries = true;
    }

    // With a speed that is his own: he sees and hears how fast he gets, and flies on without a hitch.
    protected override void OnPhysicsStep()
    {
        if (!carries || player.OrNone() is not { rigidbody: { } body } rig)
            return;
        float seconds = Clock.PhysicsDelta;
        if (carriedFor + seconds > 1)
        {
            FlingOut(rig);
            return;
        }
        float share = launchCurve.Evaluate(carriedFor + seconds) - launchCurve.Evaluate(carriedFor);
        carriedFor += seconds;
        body.Velocity = (endPosition.Position - startPosition.Position) * (share / seconds) - World.Physics.Gravity * seconds;
    }

    private void FlingOut(GrapplePlayer rig)
    {
        carries = false;
        rig.StartPlayerWithVelocity(endPosition.Forward * exitVelocity);
        rig.grapplingAllowed = true;
        rig.ReleaseGrapples();
        rig.startOnHook = true;
    }
}
