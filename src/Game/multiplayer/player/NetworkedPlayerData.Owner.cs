namespace Vorax.Multiplayer;

// What his own client knows best: it writes that here at once, and the server keeps it within what a player can do.
public sealed partial class NetworkedPlayerData
{
    private const int MostWebs = 2;
    private const float FastestPlayer = 150;

    /// <summary>Metres a second, each second: more than any blow gives.</summary>
    private const float LargestAcceleration = 20_000;
    private const float LongestRoundTrip = 10_000;

    /// <summary>Seconds after which numbers that never stand still are told again.</summary>
    private const double BetweenMotions = 0.1;

    private double nextMotion;

    protected override void OnStartServer()
    {
        slowmoTimeMax.Set(SlowmoEnergy.Most);
        zipsMax.Set(ZipRecharge.Most);
        websMax.Set(MostWebs);
        ChooseColor();
    }

    protected override void OnStartOwner()
    {
        nickName.Set(PlatformManager.Instance?.loggedInUserName);
        Introduce();
        trailCosmetic.Set(TrailCosmetic.equipped);
        if (NetworkDiagnosticsManager.Instance is { } diagnostics)
            diagnostics.OnUpdate += TellPing;
    }

    protected override void OnStopOwner()
    {
        if (NetworkDiagnosticsManager.Instance is { } diagnostics)
            diagnostics.OnUpdate -= TellPing;
    }

    protected override void OnLateFrame()
    {
        if (!IsOwned || EntityManager.Instance?.player.OrNone() is not { } rig)
            return;
        CopyFrom(rig);
        CopyHand(InputManager.Hand.LeftHand, rig.handLeft);
        CopyHand(InputManager.Hand.RightHand, rig.handRight);
        if (World.Network!.Time < nextMotion)
            return;
        nextMotion = World.Network.Time + BetweenMotions;
        CopyMotionOf(rig);
    }

    private void CopyFrom(GrapplePlayer rig)
    {
        webs.Set(rig.webs);
        zips.Set(rig.zips);
        blinkActive.Set(rig.blinkActive);
        killStreakActive.Set(rig.killStreakActive);
        meleeActive.Set(rig.meleeActive);
        // His left hand lights it.
        GetHandData(InputManager.Hand.LeftHand).isRocketBoostActive.Set(rig.isBoosting);
        pistolShotsLeft.Set(rig.pistolShotsLeft);
        pistolShotsRight.Set(rig.pistolShotsRight);
    }

    private void CopyHand(InputManager.Hand side, PlayerHand hand)
    {
        GetHandData(side).CopyFrom(hand);
        GetRope(side).CopyFrom(hand);
    }

    private void CopyMotionOf(GrapplePlayer rig)
    {
        slowmoTime.Set(rig.remainingSlowmoTime);
        speed.Set(rig.speed);
        velocity.Set(rig.Velocity);
        acceleration.Set(rig.acceleration);
    }

    private void TellPing()
    {
        var diagnostics = NetworkDiagnosticsManager.Instance!;
        networkPing.Set(new Vector4(diagnostics.lastPing, diagnostics.minPing, diagnostics.avgPing, diagnostics.maxPing));
    }
}
