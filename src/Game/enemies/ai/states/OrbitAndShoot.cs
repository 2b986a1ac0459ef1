namespace Vorax.Enemies;

/// <summary>Aims, fires a burst, flies to another place at the same distance from its prey, and begins again.</summary>
public class OrbitAndShoot(EnemyAI owner, float range, bool fireWhenFacing) : FlyingAttack(owner)
{
    protected override IEnumerable<Wait> Attack()
    {
        while (true)
        {
            while (target is null)
            {
                owner.UpdateTarget();
                yield return Wait.Frame;
            }
            owner.ChooseAnew();
            owner.Next((byte)AttackSteps.Aims);
            movementController?.LookAtTarget(target, LeadTime);
            BeginTurn();
            while (fireWhenFacing && IsTurning)
                yield return Wait.Frame;
            if (rangedAttackController is { } attack)
            {
                owner.Next((byte)AttackSteps.Fires);
                attack.BeginFiring();
                yield return Wait.Seconds(attack.fireDuration);
                attack.EndFiring();
            }
            if (target is not { } prey)
                continue;
            var destination = owner.GetRoom(range).ClosestPoint(prey.Position + range * owner.World.Random.OnUnitSphere);
            owner.Next((byte)AttackSteps.Flies);
            SetOut(destination);
            do
                yield return Wait.Frame;
            while (IsUnderWay(destination));
        }
    }
}
