/*
 * Draws a new life and speed each time the spark leaves the pool, spins its pivot each frame and
 * leaves the ending to despawnAfterDelay.
 */
namespace Vorax.Places;

/// <summary>A spark that spins for less than a second.</summary>
public sealed class LightningSpark : Component, IPoolable
{
    private const float ShortestLife = 0.3f;
    private const float LongestLife = 0.8f;

    public GameObject xAxisPivot = null!;

    /// <summary>Ends the spark; off until it begins.</summary>
    public DespawnAfterDelay? despawnAfterDelay;

    /// <summary>Least and most degrees a second.</summary>
    public Vector2 rotateSpeedRange = new(150, 250);

    private readonly Rng looks = new(0);
    private float xRotateSpeed;

    public float animationDuration { get; private set; }

    /// <summary>
    /// Seeded once for each object and not at each use, so a reused spark goes on in its row of
    /// numbers and looks different.
    /// </summary>
    protected override void OnCreate() => looks.Seed(Object.Id);

    public void Initialize()
    {
        animationDuration = looks.Range(ShortestLife, LongestLife);
        xRotateSpeed = looks.Range(rotateSpeedRange.X, rotateSpeedRange.Y);
        if (despawnAfterDelay is null)
            return;
        // The delay has to be set before the component is switched on.
        despawnAfterDelay.delay = animationDuration;
        despawnAfterDelay.Enabled = true;
    }

    public void Cleanup()
    {
        if (despawnAfterDelay is not null)
            despawnAfterDelay.Enabled = false;
        // Lets go of the parent, so that the pooled spark doesn't share its fate.
        Object.SetParent(null);
    }

    public void Unload() { }

    protected override void OnFrame() => xAxisPivot.LocalRotation *= Maths.Euler(xRotateSpeed * Clock.DeltaTime, 0, 0);
}
