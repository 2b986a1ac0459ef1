namespace Vorax.Places;

/// <summary>Is never quite still: it wanders and leans about the pose that it was given.</summary>
public sealed class Wiggle : Component
{
    public float frequency;

    /// <summary>Metres to each side.</summary>
    public float amplitude;
    public float rotationFrequency;

    /// <summary>Degrees to each side.</summary>
    public float rotationAmplitude;

    private Vector3 startPosition;
    private Quaternion startRotation;

    protected override void OnCreate()
    {
        startPosition = Object.LocalPosition;
        startRotation = Object.LocalRotation;
    }

    protected override void OnEnable() => SetPose();

    protected override void OnFrame() => SetPose();

    private void SetPose() => Object.SetLocalPose(
        startPosition + amplitude * NoiseAt(frequency),
        startRotation * Maths.Euler(rotationAmplitude * NoiseAt(rotationFrequency)));

    private Vector3 NoiseAt(float rate)
    {
        float time = (float)(Clock.Time * rate);
        return new Vector3(PerlinNormalized(time, 0), PerlinNormalized(time, 0.5f), PerlinNormalized(time, 1));
    }

    private static float PerlinNormalized(float x, float y) => 2 * Noise.Perlin(x, y) - 1;
}
