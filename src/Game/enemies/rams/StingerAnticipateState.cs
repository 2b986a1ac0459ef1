namespace Vorax.Enemies;

/// <summary>Turns so fast that only a late step aside helps.</summary>
public sealed class StingerAnticipateState(StingerEnemy stingerEnemy) : AnticipateState(stingerEnemy, leadTime: 0)
{
    private const float RotationSpeed = 30;

    private float tempRotationSpeed;
    private float tempVariation;

    public override void Enter()
    {
        if (movementController?.movementSettings is { } settings)
        {
            tempRotationSpeed = settings.rotationSpeed;
            tempVariation = settings.rotationSpeedVariationAmplitude;
            settings.rotationSpeed = RotationSpeed;
            settings.rotationSpeedVariationAmplitude = 0;
        }
        base.Enter();
    }

    public override void Exit()
    {
        base.Exit();
        if (movementController?.movementSettings is not { } settings)
            return;
        settings.rotationSpeed = tempRotationSpeed;
        settings.rotationSpeedVariationAmplitude = tempVariation;
    }

    protected override void Dash() => ((StingerEnemy)owner).Sting();
}
