namespace Vorax.Places;

/// <summary>Hovers between two places beside the one where it was put, each at a moment of its own, and turns a little.</summary>
public sealed class FloatingRock : Component
{
    public Vector3 startOffset;
    public Vector3 endOffset = new(0, 10, 0);

    /// <summary>Radians of its swing in a second.</summary>
    public float hoverRate = 1;

    /// <summary>Degrees a second.</summary>
    public Vector3 rotationRate = new(0, 1, 0);

    private Vector3 startPosition;
    private float positionPhaseOffset;

    protected override void OnStart()
    {
        startPosition = Position;
        positionPhaseOffset = World.Random.Range(0, MathF.Tau);
    }

    protected override void OnFrame()
    {
        float share = (float)(Math.Sin(positionPhaseOffset + Clock.Time * hoverRate) + 1) / 2;
        Object.SetPose(startPosition + Maths.Lerp(startOffset, endOffset, share), Rotation * Maths.Euler(rotationRate * Clock.DeltaTime));
    }
}
