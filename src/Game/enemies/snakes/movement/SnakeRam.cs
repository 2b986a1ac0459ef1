namespace Vorax.Enemies;

/// <summary>Shoots past where its prey was about to be, almost without weaving.</summary>
public sealed class SnakeRam : SlitherToPosition
{
    private const float Far = 10_000;
    private const float LeadTime = 1;
    private const float rotationModifier = -5;
    private const float slitherModifier = 3;

    /// <summary>Seconds for which it still turns after somebody: then he can get out of its way.</summary>
    private const float LongestPursuit = 1;

    private float tempSlitherModifier;
    private float addedSpeed;
    private PlayerBody? pursued;
    private float pursuit;

    public SnakeRam At(Vector3 place, PlayerEntity player)
    {
        SetGoal(Beyond(place, player.GetPredictedPosition(LeadTime)), null);
        // Where there are many it comes for each of them rarely, so it is better at it.
        pursued = player is PlayerBody { aimAhead: > 0 } elsewhere ? elsewhere : null;
        return this;
    }

    public override void Execute()
    {
        pursuit += owner.Clock.DeltaTime;
        if (pursuit < LongestPursuit && pursued.OrNone() is { } prey)
            Pursue(prey);
        base.Execute();
    }

    private void Pursue(PlayerBody prey)
    {
        var place = Object.Position;
        float flight = Vector3.Distance(place, prey.Position) / (movementSettings.moveSpeed * snakeController.speedScale);
        positionTarget = Beyond(place, prey.GetPredictedPosition(flight + prey.aimAhead));
    }

    private static Vector3 Beyond(Vector3 place, Vector3 prey) => place + Maths.NormalizeSafely(prey - place) * Far;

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
