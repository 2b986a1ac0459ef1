namespace Vorax.Bosses;

/// <summary>All tentacles rise and send missiles up, one after the other.</summary>
public sealed class MissileAttackState(MawBoss owner, Action? onComplete) : BaseTentacleAttackState(owner, onComplete)
{
    private const float Stagger = 0.5f;

    internal static float DelayOf(int number) => number * Stagger;

    protected override float Duration => owner.missileAttackDuration;

    protected override void Command(MawBossTentacle tentacle, int number) => tentacle.Missile(DelayOf(number));
}
