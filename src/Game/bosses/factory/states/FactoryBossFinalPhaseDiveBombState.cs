namespace Vorax.Bosses;

/// <summary>Covers itself and throws itself at where its target is going to be.</summary>
public sealed class FactoryBossFinalPhaseDiveBombState(FactoryBoss owner, Action onComplete, FactoryBossFinalPhase finalPhase)
    : BaseFactoryBossState(owner)
{
    private const float diveBombSpeedModifier = 45;
    private const float ShieldSize = 28;
    private const float AimLead = 0.75f;
    private const float DiveLength = 220;
    private const float ReachedRange = 20;

    /// <summary>Seconds after which a dive that never gets there is over.</summary>
    private const float LongestDive = 6;

    private Loan loan;
    private bool hasArrived;

    public override void Enter()
    {
        loan = movementController.movementSettings.Borrow(FlightValues.Speed);
        Run(Dive());
    }

    public override void Exit()
    {
        base.Exit();
        movementController.movementSettings.GiveBack(loan);
        DropShield();
    }

    private IEnumerator<Wait> Dive()
    {
        movementController.LookAtTarget(target);
        yield return Wait.Seconds(0.5f);
        RaiseShield();
        yield return Wait.Seconds(0.8f);
        finalPhase.FlyMode();
        owner.NextPhase(FactoryBoss.Flies);
        yield return Wait.Seconds(0.3f);
        movementController.movementSettings.moveSpeed += diveBombSpeedModifier;
        owner.NextPhase(FactoryBoss.Dives);
        var ahead = target?.GetPredictedPosition(AimLead) ?? owner.Position + owner.Object.Forward;
        var goal = InArena(owner.Position + Maths.NormalizeSafely(ahead - owner.Position) * DiveLength);
        movementController.MoveToPosition(goal, new PositionInRangeCallback(ReachedRange, () => hasArrived = true));
        for (float left = LongestDive; !hasArrived && left > 0; left -= owner.Clock.DeltaTime)
            yield return Wait.Frame;
        DropShield();
        movementController.movementSettings.GiveBack(loan);
        onComplete();
    }

    private void RaiseShield()
    {
        if (owner.diveBombShield is null)
            return;
        owner.CreateShield(owner.diveBombShield);
        if (owner.activeShield is not { } shield)
            return;
        shield.Object.SetParent(owner.Object);
        shield.Object.LocalScale = new Vector3(ShieldSize);
    }

    private void DropShield()
    {
        if (owner.activeShield.OrNone() is not { } shield)
            return;
        shield.Object.SetParent(null);
        shield.Kill(null, DamageTypes.Other);
    }
}
