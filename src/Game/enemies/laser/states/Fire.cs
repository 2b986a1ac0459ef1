/*
 * Fires the beam of a laser enemy and keeps it on the barrel for as long as the phase lasts. Enter
 * takes the next movement and hands the fired projectiles to one holder, Execute has them follow
 * the barrel, and Exit returns them.
 */
namespace Vorax.Enemies.Lasers;

/// <summary>Holds its beam at the barrel, and sweeps it if the attack says so.</summary>
public sealed class Fire(LaserEnemy owner) : BaseLaserEnemyState(owner)
{
    private readonly HeldProjectiles activeProjectiles = new();

    private Gun? gun => rangedAttackController?.gun;

    public override void Enter()
    {
        var attack = owner.TakeAttackAnimation();
        owner.Next((byte)attack);
        // Names sit one below their values: LeftToRight is 2 and reads index 1, "Left to Right".
        // None and AimAtPlayer play no clip.
        if (attack > LaserEnemyAttackAnimations.AimAtPlayer)
            owner.attackAnimator?.Play(LaserEnemy.GetAttackAnimationName((int)attack - 1));
        owner.World.Sound.Post(owner.fireSound, owner.Object);
        if (gun?.FireProjectiles() is not { } fired)
            return;
        activeProjectiles.Take(fired);
        if (owner.laserLength <= 0)
            return;
        foreach (var projectile in fired)
            projectile.Get<LaserProjectile>()?.SetLength(owner.laserLength);
    }

    public override void Execute() => activeProjectiles.Follow(gun?.gunBarrelTransform);

    public override void Exit()
    {
        owner.attackAnimator?.Play("Idle");
        SetOpen(false);
        if (owner.fireEndSound.Length > 0)
            owner.World.Sound.Post(owner.fireEndSound, owner.Object);
        activeProjectiles.Return();
    }
}
