namespace Vorax.Enemies;

/// <summary>Homes in on the target until it is too far away.</summary>
public sealed class MissileChaseState(VoraxMissile missile) : BaseAIState(missile)
{
    private const float FollowRange = 5;
    private const float GiveUpRange = 90;

    public override void Enter() => movementController?.FollowTarget(target?.Object, FollowRange);

    public override void Execute()
    {
        if (target is { } prey && Vector3.Distance(owner.Position, prey.Position) > GiveUpRange)
            ((VoraxMissile)owner).Vorax();
    }
}
