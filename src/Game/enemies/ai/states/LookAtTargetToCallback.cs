namespace Vorax.Enemies;

/// <summary>Turns to the target and calls back in every frame in which it faces it to within some degrees.</summary>
public class LookAtTargetToCallback(EnemyAI owner, Action? callback, float callbackRange, float leadTime = 0) : BaseAIState(owner)
{
    public override void Enter() => movementController?.LookAtTarget(target, leadTime);

    public override void Execute()
    {
        if (callback is null || target is not { } prey)
            return;
        var aim = leadTime > 0 ? prey.GetPredictedPosition(leadTime) : prey.Position;
        if (Maths.Angle(aim - owner.Position, owner.Object.Forward) <= callbackRange)
            callback();
    }
}
