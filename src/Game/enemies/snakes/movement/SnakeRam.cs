namespace Vorax.Enemies.Snake;

/// <summary>Shoots past where its prey was about to be, almost without weaving.</summary>
public sealed class SnakeRam : SlitherToPosition
{
    private const float Far = 10_000;
    private const float LeadTime = 1;
    private const float rotationModifier = -5;
    private const float slitherModifier = 3;

    private float tempSlitherModifier;
    private float addedSpeed;

    public SnakeRam At(Vector3 place, PlayerEntity player)
    {
        SetGoal(place + Maths.NormalizeSafely(player.GetPredictedPosition(LeadTime) - place) * Far, null);
        return this;
    }

    public override void Enter()
    {
        addedSpeed = snakeController.additionalRamSpeed;
        movementSettings.moveSpeed += addedSpeed;
        movementSettings.rotationSpeed += rotationModifier;
        tempSlitherModifier = snakeController.slitherSpeedMultipler;
        snakeController.slitherSpeedMultipler = slitherModifier;
        base.Enter();
    }

    public override void Exit()
    {
        movementSettings.moveSpeed -= addedSpeed;
        movementSettings.rotationSpeed -= rotationModifier;
        snakeController.slitherSpeedMultipler = tempSlitherModifier;
    }
}
