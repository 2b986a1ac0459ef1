namespace Vorax.Player;

// Shows where the gun points and what would happen.
public abstract partial class GrappleGunBase
{
    private const float ReticleDistanceInTheBlue = 300;

    private HookPoint? hoveredHookPoint;

    /// <summary>What would happen, also for a gun without a mark of its own.</summary>
    public Reticle.ReticleState reticleState { get; private set; }

    /// <param name="simple">During a blink: only whether something is hit.</param>
    private void UpdateReticle(bool simple)
    {
        if (simple)
            DisableBlinkHudIndicator();
        bool hit = PointReticle(out bool enemy);
        if (simple)
            reticleState = hit ? Reticle.ReticleState.DefaultHit : Reticle.ReticleState.Default;
        else
            reticleState = ChooseReticle(hit, enemy);
        reticle?.SetState(reticleState);
        if (!simple)
            reticle?.SetChargeAmount((ownerAsPlayer?.remainingSlowmoTime ?? 0) / SlowmoEnergy.Most);
    }

    private bool PointReticle(out bool enemy)
    {
        enemy = false;
        if (isHooked || ownerAsPlayer is { state: GrapplePlayer.PlayerState.Menu or GrapplePlayer.PlayerState.PauseMenu })
            return false;
        var barrel = gunBarrelTransformMain!;
        var (origin, direction) = (barrel.Position, barrel.Forward);
        bool isHit = World.Physics.Raycast(origin, direction, out var hit, GrappleGunData.Reach, grappleGunData.reticleLayerMask);
        var place = isHit ? hit.Point : origin + direction * ReticleDistanceInTheBlue;
        reticle?.SetReticlePosition(place);
        reticle?.SetLaserStartEnd(origin, place);
        var struck = isHit ? hit.Collider.Body?.Object : null;
        enemy = struck?.Get<GrappleEnemy>() is not null;
        if (struck?.Get<SpawnTargetIcon>() is { } icon)
            icon.hovered = true;
        return isHit;
    }

    private Reticle.ReticleState ChooseReticle(bool hit, bool enemy)
    {
        if (latestGrappleTarget.OrNone()?.Get<HookPoint>() is { } point)
        {
            hoveredHookPoint = point;
            if (point.hookPickup is not null)
                return Reticle.ReticleState.WeaponHit;
            return canZip ? Reticle.ReticleState.ZipHit : Reticle.ReticleState.DefaultHookHit;
        }
        bool isAimingZip = grappleGunState == GrappleGunStates.AimingZip;
        if (!hit)
            return isAimingZip ? Reticle.ReticleState.Slowmo : Reticle.ReticleState.Default;
        if (canZip)
            return Reticle.ReticleState.ZipHit;
        if (canBlink)
            return Reticle.ReticleState.BlinkHit;
        if (isAimingZip)
            return Reticle.ReticleState.Slowmo;
        return enemy ? Reticle.ReticleState.EnemyHit : Reticle.ReticleState.DefaultHit;
    }
}
