namespace Vorax.Places;

/// <summary>Goes to and fro on a straight way, as a curve over game time says.</summary>
public sealed class LinearDrive : Component
{
    public Vector3 endPositionLocal;

    /// <summary>Share of the way, 0 to 1. Let it repeat, or the drive stands still after its last key.</summary>
    public Curve motionCurve = Curve.Constant(0);
    public float timeOffset;

    private Vector3 startPosition;

    protected override void OnStart() => startPosition = Object.LocalPosition;

    protected override void OnFrame() =>
        Object.LocalPosition = Maths.Lerp(startPosition, endPositionLocal, motionCurve.Evaluate((float)Clock.Time + timeOffset));
}
