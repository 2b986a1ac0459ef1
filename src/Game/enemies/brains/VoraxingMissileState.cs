namespace Vorax.Enemies;

/// <summary>Circles, and looks out for the target.</summary>
public sealed class VoraxingMissileState(VoraxMissile missile, VoraxMonitor? voraxMonitor) : VoraxingState(missile, voraxMonitor)
{
    private const float ChaseRange = 60;

    public override void Execute()
    {
        if (target is { } prey && Vector3.Distance(owner.Position, prey.Position) < ChaseRange)
            ((VoraxMissile)owner).Chase();
    }
}
