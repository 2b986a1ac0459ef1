namespace Vorax.Enemies;

/// <summary>Shoots after its prey: at first it turns with it, then hardly any more.</summary>
public sealed class SnakeEnemyRam(SnakeEnemy owner, PlayerEntity playerTarget) : SnakeEnemyState(owner)
{
    private const float rotationModifier = 10;
    private const float slitherModifier = 3;
    private const float RotationWhenSpent = 3.5f;
    private const float Agile = 1;
    private const float Spent = 1.5f;

    private float tempSlitherModifier;
    private Loan loan;
    private float addedSpeed;

    public override void Enter()
    {
        var movement = snakeEnemy.snakeMovementController;
        var settings = movement.movementSettings;
        tempSlitherModifier = movement.slitherSpeedMultipler;
        loan = settings.Borrow(FlightValues.Turning);
        addedSpeed = movement.additionalRamSpeed;
        settings.moveSpeed += addedSpeed;
        settings.rotationSpeed = rotationModifier;
        movement.slitherSpeedMultipler = slitherModifier;
        movement.FollowTarget(playerTarget.Object);
        movement.onRam.Raise();
        Plan(TireOut());
    }

    public override void Exit()
    {
        var movement = snakeEnemy.snakeMovementController;
        movement.movementSettings.moveSpeed -= addedSpeed;
        movement.movementSettings.GiveBack(loan);
        movement.slitherSpeedMultipler = tempSlitherModifier;
        base.Exit();
    }

    private IEnumerator<Wait> TireOut()
    {
        yield return Wait.Seconds(Agile);
        snakeEnemy.snakeMovementController.movementSettings.rotationSpeed = RotationWhenSpent;
        yield return Wait.Seconds(Spent);
        snakeEnemy.Follow();
    }
}
