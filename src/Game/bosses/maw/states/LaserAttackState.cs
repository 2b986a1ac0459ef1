namespace Vorax.Bosses.Maw;

/// <summary>All tentacles follow the player and shoot beams, each a second later than the one before.</summary>
public sealed class LaserAttackState(MawBoss owner, Action? onComplete) : BaseTentacleAttackState(owner, onComplete)
{
    protected override float Duration => owner.laserAttackDuration;

    protected override void Command(MawBossTentacle tentacle, int number) => tentacle.Laser(number + 1);
}
