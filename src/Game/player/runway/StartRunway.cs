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
        StartRoutine(Carry());
    }

    private IEnumerator<Wait> Carry()
    {
        if (player is not { rigidbody: not null } rig)
            yield break;
        rig.grapplingAllowed = false;
        for (float time = 0; time <= 1;)
        {
            yield return Wait.Frame;
            time += Clock.DeltaTime;
            rig.Position = Vector3.Lerp(startPosition.Position, endPosition.Position, Math.Clamp(launchCurve.Evaluate(time), 0, 1));
        }
        rig.StartPlayerWithVelocity(endPosition.Forward * exitVelocity);
        rig.grapplingAllowed = true;
        rig.ReleaseGrapples();
        rig.startOnHook = true;
    }
}
