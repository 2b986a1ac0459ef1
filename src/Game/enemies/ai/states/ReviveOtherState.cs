namespace Vorax.Enemies;

/// <summary>Flies to a dead enemy and brings it back with a beam.</summary>
public sealed class ReviveOtherState(EnemyAI owner, IRevivable enemyToRevive, GameObject? reviveBeamTransform, Action revivingOtherCallback)
    : BaseAIState(owner)
{
    /// <summary>The step in which its beam is on the dead.</summary>
    public const byte Beams = 1;

    private const float reviveRange = 8;
    private const float BeamLength = 10;
    private const float ShortestRevive = 0.01f;

    private Loan loan;
    private bool inRangeToRevive;
    private bool reviveComplete;
    private float reviveAmount;

    private PlayerEntity Dead => enemyToRevive.playerEntity;

    public override void Enter()
    {
        enemyToRevive.isGettingRevived = true;
        Dead.OnDespawn += Dead_OnDespawn;
        if (movementController?.movementSettings is { } settings)
        {
            // To the flock a long body is a crowd: whoever minds his neighbours might never come near enough.
            loan = settings.Borrow(FlightValues.Flocking);
            settings.flockWithNeighbors = false;
        }
        Approach();
    }

    public override void Execute()
    {
        if (reviveComplete)
            return;
        if (!Dead.Exists() || Dead.isAlive)
            Complete();
        else if (inRangeToRevive)
            Channel();
        else if (movementController is { movementState: MovementStates.Idle })
            Approach();
    }

    public override void Exit()
    {
        enemyToRevive.isGettingRevived = false;
        (enemyToRevive as ZombieGrunt)?.CancelRevive();
        Dead.OnDespawn -= Dead_OnDespawn;
        movementController?.movementSettings.GiveBack(loan);
    }

    private void Approach() =>
        movementController?.MoveToPosition(Dead.Position, new PositionInRangeCallback(reviveRange, Arrive));

    private void Arrive()
    {
        movementController?.LookAtPosition(Dead.Position);
        (enemyToRevive as ZombieGrunt)?.BeginRevive();
        owner.Next(Beams);
        inRangeToRevive = true;
    }

    private void Channel()
    {
        reviveAmount += owner.Clock.DeltaTime / Math.Max(enemyToRevive.reviveDuration, ShortestRevive);
        if (reviveBeamTransform is not null)
            AimBeam(reviveBeamTransform, Dead.Position);
        if (reviveAmount < 1)
            return;
        enemyToRevive.Revive();
        Complete();
    }

    internal static void AimBeam(GameObject beam, Vector3 place)
    {
        var way = place - beam.Position;
        beam.Forward = way;
        beam.LocalScale = new Vector3(1, 1, way.Length() / BeamLength);
    }

    private void Complete()
    {
        reviveComplete = true;
        enemyToRevive.isGettingRevived = false;
        owner.Next(0);
        revivingOtherCallback();
    }

    private void Dead_OnDespawn(PlayerEntity entity)
    {
        if (!reviveComplete)
            Complete();
    }
}
