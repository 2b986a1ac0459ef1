namespace Vorax.Enemies;

/// <summary>Aims, fires a burst, flies to a place nearby, and begins again.</summary>
public class MoveAndShoot(EnemyAI owner, bool fireWhenFacing) : FlyingAttack(owner)
{
    private const float AimTime = 1;
    private const float MoveRange = 50;

    /// <summary>How much of the arena it uses.</summary>
    public float boundsScale = 1;

    /// <summary>Begins with a flight instead of a burst.</summary>
    public bool moveFirst;

    protected override IEnumerable<Wait> Attack()
    {
        bool movesNext = moveFirst;
        while (true)
        {
            owner.UpdateTarget();
            if (!movesNext && target is not null)
            {
                owner.Next((byte)AttackSteps.Aims);
                movementController?.LookAtTarget(target, LeadTime);
                yield return Wait.Seconds(AimTime);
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
            }
            movesNext = false;
            var destination = owner.FindPlaceNearby(MoveRange, boundsScale);
            owner.Next((byte)AttackSteps.Flies);
            SetOut(destination);
            do
                yield return Wait.Frame;
            while (IsUnderWay(destination));
        }
    }
}
