namespace Vorax.Places;

/// <summary>Turns its object a little, another way in each frame.</summary>
public sealed class JitterRotation : Component
{
    public float amountDegrees = 1;

    private readonly Rng chance = new(0);

    protected override void OnCreate() => chance.Seed(Object.Id);

    protected override void OnFrame() => Object.LocalRotation = Maths.Euler(Angle(), Angle(), Angle());

    private float Angle() => chance.Range(-amountDegrees, amountDegrees);
}
