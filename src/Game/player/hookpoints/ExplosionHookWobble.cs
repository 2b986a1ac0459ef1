namespace Vorax.Player;

/// <summary>Shakes the hook points around an explosion, once each time the effect is spawned.</summary>
public sealed class ExplosionHookWobble : Component, IPoolable
{
    public float explosionRadius = 50;
    public bool positionEnabled = true;
    public bool rotationEnabled = true;
    public float explosionForcePosition = 5000;
    public float explosionForceRotation = 5000;

    /// <summary>By the distance, 0 in the middle and 1 at the radius.</summary>
    public Curve explosionForceRotationRolloff = Curve.Linear(0, 1, 1, 0);

    private readonly IEnumerable<Wait> steps;
    private Routine? explosion;

    public ExplosionHookWobble() => steps = Explode();

    protected override void OnEnable() => Initialize();

    public void Initialize()
    {
        if (explosion is not { IsRunning: true })
            explosion = StartRoutine(steps);
    }

    public void Cleanup() => explosion?.Stop();

    public void Unload() { }

    private IEnumerable<Wait> Explode()
    {
        yield return Wait.Frame;
        if (EntityManager.Instance is not { } registry)
            yield break;
        foreach (var point in registry.hookPoints)
        {
            if (Vector3.DistanceSquared(point.Position, Position) < explosionRadius * explosionRadius)
                Shake(point);
        }
    }

    private void Shake(HookPoint point)
    {
        if (point.hookPointCollider?.Body is not { } body || point.physicsResponseRigidbody is not { } response)
            return;
        if (positionEnabled)
            response.PushAway(Position, explosionForcePosition, explosionRadius);
        if (!rotationEnabled)
            return;
        float distance = Vector3.Distance(Position, body.Object.Position);
        float most = explosionForceRotation * explosionForceRotationRolloff.Evaluate(distance / explosionRadius);
        point.AddWobbleAmplitude(new Vector3(World.Random.Range(0, most), World.Random.Range(0, most), World.Random.Range(0, most)));
    }
}
