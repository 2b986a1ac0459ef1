namespace Vorax.Player;

// Aiming at hook points, throwing the hook and letting go.
public abstract partial class GrappleGunBase
{
    private const float grappleRange = GrappleGunData.Reach;
    private const float grappleFireForce = 15125;
    private const float grappleAutoReleaseDistance = 3;

    /// <summary>Radians a second as he sees it: in slow motion he has time to choose where he leaves.</summary>
    private const float FastestWhirl = 14;
    private const float FastestWhirlBetweenHooks = 6;

    /// <summary>Metres from the line between two hooks. Farther out nobody flies fast enough for that whirl, and he would go on circling.</summary>
    private const float WidestWhirlBetweenHooks = 20;

    /// <summary>Metres a second downwards: whoever falls faster is not let go between two hooks.</summary>
    private const float FastestFall = 20;

    /// <summary>Metres a second: whoever is slower as the next hook bites may want to hang between both.</summary>
    private const float SlowestChange = 10;

    /// <summary>Of the way from one hook to the next: so near he is beside the last one. Whoever wants to be flung hooks both from farther off.</summary>
    private const float ShareBesideLast = 1 / 3f;

    /// <summary>Of the same way: whoever still flies so near by the last one has hooked the next early.</summary>
    private const float SharePassingLast = 0.15f;
    private const float AimMarkerSize = 0.025f;
    private const string NoEnergySound = "Player_UI_Cant_Grapple_No_Energy";

    // Made once: hooks are thrown all the time.
    private readonly Action hookAttached;
    private readonly Action release;

    protected GrappleGunBase() => (hookAttached, release) = (Hook_OnAttach, ReleaseGrapple);

    /// <summary>The hook that is out: flying, biting or marking a zip.</summary>
    public Hook? hook { get; private set; }

    /// <summary>The hook bit and the rope holds.</summary>
    public bool isHooked { get; private set; }

    /// <summary>He flies on to the hook of the other hand.</summary>
    private bool isLeftBehind;

    /// <summary>By the clock of the game.</summary>
    private double bittenAt;

    private void UpdateIdleState()
    {
        if (hook is { zipping: true })
            return;
        if (hook is not null)
            ReleaseGrapple(false);
        latestGrappleTarget = null;
        if (TimeManager.isPaused)
            return;
        UpdateSlowmoState();
        if (TryAimZip())
            return;
        var found = AimAtHookPoints();
        ShowAimMarker(found);
        if (ownerAsPlayer is { grapplingEnabled: true } && !controller.indexTriggerPressed && controller.gripDown)
            FireGrappleAt(found);
    }

    private GrappleHit? AimAtHookPoints()
    {
        var barrel = gunBarrelTransformMain!;
        int mask = grappleGunData.grappleLayerMask;
        if (!GetGrappleHit(barrel.Position, barrel.Forward, grappleRange, mask, hookPointColliders, false, out var hit))
            return null;
        if (hit.rigidbody?.Object.Get<HookPoint>() is { } point)
        {
            hoveredHookPoint = point;
            point.SetHighlightState(HookPointHighlightState.Targeted);
        }
        return hit;
    }

    private void ShowAimMarker(GrappleHit? found)
    {
        if (grappleAimAssistObject is not { } marker)
            return;
        marker.SetActive(found is not null && !controller.gripDown && ownerAsPlayer is { grapplingEnabled: true });
        if (found is not { } hit || ownerAsPlayer is not { } rig)
            return;
        marker.Position = hit.point;
        marker.LocalScale = new Vector3(AimMarkerSize * Vector3.Distance(rig.hmdTransform.Position, hit.point));
    }

    private void FireGrappleAt(GrappleHit? found)
    {
        if (found is not { } hit)
        {
            FireGrapple(null, false, null);
            return;
        }
        FireGrapple(hit.collider.ClosestPoint(hit.point), false, hit.rigidbody);
        hit.rigidbody?.Object.Get<ImpactableSurface>()?.Impact(hit.point, hit.normal);
    }

    private void UpdateGrapplingState()
    {
        if (hook is { zipping: true })
            return;
        UpdateSlowmoState();
        if (!controller.gripPressed)
        {
            ReleaseGrapple(false);
            // A button pressed in this very frame must not lock the next rope.
            return;
        }
        if (controller.buttonOneDown || controller.ropeLockDown)
        {
            isTensionLocked = !isTensionLocked;
            World.Sound.Post(NoEnergySound, Object);
        }
        if (isHooked && (Vector3.Distance(ropeStartTransform.Position, hook!.Position) < grappleAutoReleaseDistance || WhirlsAround(hook)))
            ReleaseGrapple(false);
        if (isHooked && OtherGun is { hook: { } other, isLeftBehind: false } && PullsAgainst(other))
            LetGoBetween(other);
    }

    // The shorter the rope, the faster he circles: whoever pulled on to the end would be whirled round a lantern for seconds.
    private bool WhirlsAround(Hook hook)
    {
        if (hook.attachedHookPoint is null)
            return false;
        var way = hook.Position - rigidbody!.Position;
        return Vector3.Cross(way, rigidbody.Velocity).Length() * Clock.Scale > FastestWhirl * way.LengthSquared();
    }

    private bool PullsAgainst(Hook other)
    {
        var body = rigidbody!;
        return body.Rope(0).IsTaut && body.Rope(1).IsTaut && Vector3.Dot(hook!.Position - body.Position, other.Position - body.Position) < 0;
    }

    // The last rope would only hold him back or fling him aside. Whoever hangs between both wants to be flung, but not whirled round there.
    // Whoever falls in between them is caught first, or he would be flung to the ground.
    private void LetGoBetween(Hook other)
    {
        if (isLeftBehind)
            ReleaseGrapple(false);
        else if (rigidbody!.Velocity.Y > -FastestFall && WhirlsBetween(other))
            ownerAsPlayer!.ReleaseGrapples();
    }

    // Ever faster through the line between both hooks, and round it.
    private bool WhirlsBetween(Hook other)
    {
        var velocity = rigidbody!.Velocity;
        var way = hook!.Position - rigidbody.Position;
        var line = Maths.NormalizeSafely(other.Position - hook.Position);
        var aside = way - line * Vector3.Dot(way, line);
        float distance = aside.Length();
        float speed = Vector3.Cross(velocity, line).Length();
        // Up to half a turn he is carried round a curve, or changes from the one to the other.
        if (speed * (Clock.Time - Math.Max(bittenAt, OtherGun!.bittenAt)) < MathF.PI * distance)
            return false;
        // The best of being flung comes last, while he still flies towards it.
        bool isOnHisWay = Vector3.Dot(velocity, aside) > speed * distance / 2;
        return !isOnHisWay && speed * Clock.Scale > FastestWhirlBetweenHooks * Math.Clamp(distance, grappleAutoReleaseDistance, WidestWhirlBetweenHooks);
    }

    // Whoever flies up or aside beside the last lantern goes on from there as well. Anywhere else, whoever flies across aims between both unless
    // he comes close by the last one first, and whoever flies along from the one to the other passes the one.
    private GrappleGunBase? FindLeftBehind(GrappleGunBase last)
    {
        var velocity = rigidbody!.Velocity;
        var way = hook!.Position - last.hook!.Position;
        // He may come up from far below.
        var aside = (rigidbody.Position - last.hook.Position) with { Y = 0 };
        if (aside.Length() < ShareBesideLast * way.Length())
            return velocity.Length() > SlowestChange ? last : null;
        var line = Maths.NormalizeSafely(way);
        float along = Vector3.Dot(velocity, line);
        float across = MathF.Abs(Vector3.Dot(velocity, Vector3.Cross(line, Vector3.UnitY)));
        if (MathF.Abs(along) < Math.Max(SlowestChange, across))
            return across > SlowestChange && NearestPass(aside, velocity) < SharePassingLast * way.Length() ? last : null;
        // Whoever hooks behind himself turns round.
        return along > 0 || Vector3.Dot(velocity, hook.Position - rigidbody.Position) < 0 ? last : this;
    }

    // Seen from above: a rope lifts and lowers him on his way.
    private static float NearestPass(Vector3 aside, Vector3 velocity)
    {
        var flight = Maths.NormalizeSafely(velocity with { Y = 0 });
        return (aside - flight * Math.Min(0, Vector3.Dot(aside, flight))).Length();
    }

    /// <summary>Throws the hook: to a point, where it bites at once if that is part of a body, or straight ahead.</summary>
    public void FireGrapple(Vector3? hitPoint, bool silent, Body? targetRigidbody)
    {
        if (!isActive || isHooked)
            return;
        grappleGunState = GrappleGunStates.Grappling;
        if (ThrowHook(zipping: false) is not { } thrown)
            return;
        thrown.OnAttach += hookAttached;
        thrown.OnMiss += release;
        // First: a weapon that hangs at the lantern may come into the hand within this call, and draw a rope of its own.
        DrawRope(thrown);
        if (hitPoint is not { } point)
            ShootFreely(thrown);
        else if (targetRigidbody is not null)
            thrown.Attach(point, targetRigidbody.Object);
        else
            thrown.Position = point;
        if (!silent && hook is not null)
            PulseForThrow();
    }

    private Hook? ThrowHook(bool zipping)
    {
        if (grappleGunData.hookPrefab is not { } template)
            return null;
        hook = SimplePool.Spawn(template, ropeStartTransform.Position, Quaternion.Identity).Get<Hook>();
        if (hook is null)
            return null;
        hook.grappleGun = this;
        hook.zipping = zipping;
        hook.maxDistance = grappleRange;
        // Also a zip's hook may fall off early. It is back in its pool then, and soon in the other hand.
        hook.OnDetach += release;
        return hook;
    }

    private void ShootFreely(Hook thrown)
    {
        if (thrown.Get<Body>() is { } body)
        {
            body.Push(Object.Forward * grappleFireForce);
            body.Push(rigidbody?.Velocity ?? Vector3.Zero, PushKind.Impulse);
        }
        World.Sound.Post("Player_UI_Play_Grapple_Miss", Object);
    }

    private void DrawRope(Hook thrown)
    {
        if (grappleGunData.ropePrefab is { } template)
            rope = SimplePool.Spawn(template, ropeStartTransform.Position, Quaternion.Identity).Get<RopeRenderer>();
        rope?.SetStartEndTransforms(ropeDrawnFrom ?? ropeStartTransform, thrown.hookRendererTransform);
        if (hookRenderer is not null)
            hookRenderer.Enabled = false;
    }

    private void PulseForThrow()
    {
        if (hapticsEnabled)
            controller.TriggerHapticPulse(0.02f, 50, 1, hand);
    }

    private void Hook_OnAttach()
    {
        isHooked = true;
        bittenAt = Clock.Time;
        isLeftBehind = false;
        if (OtherGun is { isHooked: true } other)
        {
            var left = FindLeftBehind(other);
            (isLeftBehind, other.isLeftBehind) = (left == this, left == other);
        }
        OnHooked?.Invoke();
        BeginReel();
        rope?.Pluck();
        if (hapticsEnabled)
            controller.TriggerHapticPulse(0.04f, 25, 1, hand);
        World.Sound.Post("Player_UI_Play_Grapple_Whip", Object);
    }

    public void ReleaseGrapple() => ReleaseGrapple(false);

    /// <summary>Lets go of whatever hook is out. Listeners hear of it also when there was none.</summary>
    public void ReleaseGrapple(bool silent)
    {
        if (hook is { } thrown)
        {
            hook = null;
            thrown.OnAttach -= hookAttached;
            thrown.OnMiss -= release;
            thrown.OnDetach -= release;
            thrown.Unhook();
            if (hookRenderer is not null)
                hookRenderer.Enabled = true;
            if (!silent)
                World.Sound.Post("Player_UI_Play_Grapple_Release", Object);
        }
        EndRope();
        zipRelease?.Cancel();
        isHooked = false;
        OnUnhooked?.Invoke();
        if (grappleGunState == GrappleGunStates.Grappling)
            grappleGunState = GrappleGunStates.Idle;
    }
}
