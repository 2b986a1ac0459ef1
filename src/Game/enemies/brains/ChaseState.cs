namespace Vorax.Enemies;

/// <summary>Hunts the target and shoots when it is near.</summary>
public sealed class ChaseState(VoraxGrunt grunt) : MissileChaseState(grunt, grunt.Vorax)
{
    private const float FireRange = 40;

    /// <summary>Degrees between the two, seen from the middle of the world: only there they ever stand farther apart.</summary>
    private const float FireAngle = 90;

    public override void Exit() => rangedAttackController?.EndFiring();

    protected override void Attack(PlayerEntity prey)
    {
        bool fires = Vector3.Distance(owner.Position, prey.Position) < FireRange && Maths.Angle(owner.Position, prey.Position) < FireAngle;
        owner.Next((byte)(fires ? AttackSteps.Fires : AttackSteps.Flies));
        if (fires)
            rangedAttackController?.BeginFiring();
        else
            rangedAttackController?.EndFiring();
    }
}
