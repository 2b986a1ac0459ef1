namespace Vorax.Enemies;

/// <summary>Holds its beam at the barrel, and sweeps it if the attack says so.</summary>
public sealed class FireLaser(LaserEnemy owner) : BaseLaserEnemyState(owner)
{
    private readonly HeldProjectiles activeProjectiles = new();

    private Gun? gun => rangedAttackController?.gun;

    public override void Enter()
    {
        owner.Next((byte)owner.TakeAttackAnimation());
        if (gun?.FireProjectiles() is not { } fired)
            return;
        activeProjectiles.Take(fired);
        foreach (var projectile in fired)
            owner.SetLength(projectile);
    }

    public override void Execute() => activeProjectiles.Follow(gun?.gunBarrelTransform);

    public override void Exit() => activeProjectiles.Return();
}
