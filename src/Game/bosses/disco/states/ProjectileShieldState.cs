namespace Vorax.Bosses;

/// <summary>Hidden behind a shield until its last turret is gone. The more it has been hurt, the larger the shield.</summary>
public sealed class ProjectileShieldState(DiscoBoss owner, bool moveToCenter) : BaseDiscoBossState(owner)
{
    /// <summary>Seconds that a shield lasts of which nobody shoots the turrets; then they burn out, one after the other.</summary>
    private const float Endurance = 50;
    private const float BetweenBurnouts = 1.5f;

    private float tempShieldScale;
    private int tempGunCount;
    private bool isUp;
    private double nextBurnout;

    public override void Enter()
    {
        (tempShieldScale, tempGunCount) = (owner.shieldScaleOverride, owner.gunSpawnCount);
        var (size, guns) = owner.remainingCycles switch
        {
            2 => (15, 10),
            1 => (28, 20),
            _ => (0, 0),
        };
        owner.shieldScaleOverride += size;
        owner.gunSpawnCount += guns;
        movementController.LookAtTarget(prey);
        owner.invulnerable = true;
        if (moveToCenter)
            owner.TeleportToPosition(owner.ground?.box.Center ?? owner.Position, Raise);
        else
            Raise();
    }

    private void Raise()
    {
        owner.invulnerable = true;
        owner.SpawnProjectiles();
        isUp = true;
        nextBurnout = owner.Clock.Time + Endurance;
    }

    public override void Execute()
    {
        if (!isUp)
            return;
        // Without turrets nobody could ever open it.
        if (owner.standingGun is not { } gun)
        {
            owner.LoseLastGun();
            return;
        }
        if (owner.Clock.Time < nextBurnout)
            return;
        nextBurnout += BetweenBurnouts;
        gun.Kill(null, DamageTypes.Other, earnPoints: false);
    }

    public override void Exit()
    {
        base.Exit();
        owner.StopTeleportToPosition();
        (owner.shieldScaleOverride, owner.gunSpawnCount) = (tempShieldScale, tempGunCount);
        owner.DespawnProjectiles();
        owner.invulnerable = false;
    }
}
