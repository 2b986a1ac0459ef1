namespace Vorax.Enemies;

/// <summary>Hunts the target and shoots when it is near; too far off, it returns to its brain.</summary>
public sealed class ChaseState(VoraxGrunt grunt) : BaseAIState(grunt)
{
    private const float FollowRange = 5;
    private const float FireRange = 40;
    private const float GiveUpRange = 90;

    /// <summary>Degrees between the two, seen from the middle of the world: only there they ever stand farther apart.</summary>
    private const float FireAngle = 90;

    public override void Enter() => movementController?.FollowTarget(target?.Object, FollowRange);

    public override void Exit() => rangedAttackController?.EndFiring();

    public override void Execute()
    {
        if (target is not { } prey)
            return;
        float distance = Vector3.Distance(owner.Position, prey.Position);
        if (distance > GiveUpRange)
            ((VoraxGrunt)owner).Vorax();
        else
            Fire(distance < FireRange && Maths.Angle(owner.Position, prey.Position) < FireAngle);
    }

    private void Fire(bool fires)
    {
        owner.Next((byte)(fires ? AttackSteps.Fires : AttackSteps.Flies));
        if (fires)
            rangedAttackController?.BeginFiring();
        else
            rangedAttackController?.EndFiring();
    }
}
