namespace Vorax.Bosses;

/// <summary>All tentacles follow the player and shoot beams, each a second later than the one before.</summary>
public sealed class LaserAttackState(MawBoss owner, Action? onComplete) : BaseTentacleAttackState(owner, onComplete)
{
    internal static float DelayOf(int number) => number + 1;

    protected override float Duration => owner.laserAttackDuration;

    protected override void Command(MawBossTentacle tentacle, int number) => tentacle.Laser(DelayOf(number));
}
