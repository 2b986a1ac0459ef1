using static Vorax.Bosses.TentacleMovementController;

namespace Vorax.Bosses;

/// <summary>Two tentacles burn high and two lower.</summary>
public sealed class FlamethrowerAttackState(MawBoss owner, Action? onComplete) : BaseTentacleAttackState(owner, onComplete)
{
    private const int High = 2;
    private const int Burning = 4;

    internal static TentaclePosition PositionOf(int number) => number < High ? TentaclePosition.FlamethrowerHigh : TentaclePosition.FlamethrowerMid;

    protected override float Duration => owner.flamethrowerDuration;

    protected override void Command(MawBossTentacle tentacle, int number)
    {
        if (number < Burning)
            tentacle.Flamethrower(null, PositionOf(number));
    }
}
