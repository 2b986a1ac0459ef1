namespace Vorax.Enemies;

/// <summary>Circles about the target and shoots.</summary>
public sealed class LeaderOrbitState(SquadGrunt owner) : OrbitAndShoot(owner, Range, fireWhenFacing: true)
{
    private const float Range = 90;
}
