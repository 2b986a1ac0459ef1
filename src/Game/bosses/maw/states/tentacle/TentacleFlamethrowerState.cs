using static Vorax.Bosses.TentacleMovementController;

namespace Vorax.Bosses;

/// <summary>It burns until the state ends.</summary>
public sealed class TentacleFlamethrowerState(MawBossTentacle owner, Action? onComplete, TentaclePosition position) : BaseTentacleShootingState(owner)
{
    protected override IEnumerator<Wait> Shoot()
    {
        yield return Wait.Run(MoveTo(position));
        tentacleClaw?.FireFlamethrower();
        onComplete?.Invoke();
    }
}
