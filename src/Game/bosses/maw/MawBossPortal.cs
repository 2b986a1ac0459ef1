namespace Vorax.Bosses;

/// <summary>Swallows whoever flies into it and sends him out again somewhere else, where the air may be another.</summary>
public sealed class MawBossPortal : VoraxPortal
{
    private const float FadeOutTime = 0.1f;
    private const float FadeInTime = 0.2f;
    private const float ArrivalStaysOpen = 1;
    private const float WideOpen = 0.5f;

    /// <summary>Of the place that it leads to.</summary>
    public HeightFog.FogSettings? fogSettings;
    public HeightFog? heightFog;

    /// <summary>Metres a second with which one comes out.</summary>
    public float exitSpeed = 20;
    public GameObject? spawnInTransform;

    /// <summary>Where one comes out, and in which direction.</summary>
    public GameObject? exitPortalTransform;

    /// <summary>Seen there: a <see cref="VoraxPortal"/>.</summary>
    public Template? exitPortalPrefab;

    private Routine? warp;
    private VoraxPortal? exitPortal;

    public delegate void PortalEnteredHandler();

    /// <summary>Somebody is on his way.</summary>
    public event PortalEnteredHandler? OnPortalEntered;

    private Vector3 exitVelocity => (exitPortalTransform?.Forward ?? Vector3.Zero) * exitSpeed;

    public override void OpenPortal()
    {
        base.OpenPortal();
        World.Sound.Post("Boss_Maw_Portal_Appear", Object);
    }

    public override void ClosePortal()
    {
        base.ClosePortal();
        World.Sound.Post("Boss_Maw_Portal_Dissapear", Object);
    }

    // It may be gone before the other side has closed.
    public override void Cleanup()
    {
        base.Cleanup();
        CloseExitPortal();
    }

    protected override void OnTriggerEnter(Collider mine, Collider other)
    {
        if (IsDecidedHere && other.Body is { } body)
            WarpPlayer(body.Get<PlayerBody>());
    }

    public void WarpPlayer(PlayerBody? player)
    {
        // Who has won stays where he is: nothing swallows him any more.
        if (player is null or { isAside: true } || warp is { IsRunning: true } || IMatch.Now is { isComplete: true })
            return;
        warp = StartRoutine(player is GrapplePlayer rig ? DoWarp(rig) : DoSend(player));
        OnPortalEntered?.Invoke();
    }

    private IEnumerator<Wait> DoWarp(GrapplePlayer player)
    {
        bool wasImmune = player.immuneToFallThreshold;
        player.immuneToFallThreshold = true;
        yield return ScreenFade.Instance.FadeOut(FadeOutTime);
        // The match has ended meanwhile, and brings him to rest and home by itself.
        if (IMatch.Now is { isComplete: true })
        {
            ScreenFade.Instance.FadeIn(FadeInTime);
            yield break;
        }
        player.StopPlayerImmediate();
        player.DisableAbilities();
        if (fogSettings is not null)
            heightFog?.SetShaderGlobals(fogSettings);
        OpenExitPortal();
        if (spawnInTransform is { } arrival)
            player.Object.SetPose(arrival.Position, arrival.Rotation);
        player.RecenterPlayer(resetPosition: false);
        player.ResetAbilities();
        player.StartPlayerWithVelocity(exitVelocity);
        player.immuneToFallThreshold = wasImmune;
        ScreenFade.Instance.FadeIn(FadeInTime);
        yield return Wait.Seconds(ArrivalStaysOpen);
        CloseExitPortal();
    }

    // His own machine brings him there.
    private IEnumerator<Wait> DoSend(PlayerBody player)
    {
        yield return Wait.Seconds(FadeOutTime);
        OpenExitPortal();
        var arrival = spawnInTransform ?? player.Object;
        player.Warp(new Pose(arrival.Position, arrival.Rotation), exitVelocity);
        yield return Wait.Seconds(ArrivalStaysOpen);
        CloseExitPortal();
    }

    private void OpenExitPortal()
    {
        if (exitPortalTransform is not { } place)
            return;
        exitPortal = SimplePool.Spawn(exitPortalPrefab, place.Position, place.Rotation)?.Get<VoraxPortal>();
        exitPortal?.StopPortalAnimation();
        exitPortal?.SetPortalProgress(WideOpen);
    }

    private void CloseExitPortal()
    {
        if (exitPortal.Exists() && exitPortal.Object.Active)
            exitPortal.ClosePortal();
        exitPortal = null;
    }
}
