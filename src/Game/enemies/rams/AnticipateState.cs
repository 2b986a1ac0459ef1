using Vorax.Enemies.General;

namespace Vorax.Enemies;

/// <summary>Takes aim until its animation says that it is time.</summary>
public abstract class AnticipateState(EnemyAI owner, float leadTime) : LookAtTargetToCallback(owner, callback: null, callbackRange: 0, leadTime)
{
    private const string Anticipation = "Anticipation";

    public override void Execute()
    {
        if (animator is { StateName: Anticipation, NormalizedTime: >= 1 })
            Dash();
    }

    protected abstract void Dash();
}
