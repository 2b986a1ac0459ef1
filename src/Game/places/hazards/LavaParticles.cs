namespace Vorax.Places;

/// <summary>
/// Spits drops of lava now and then to where players will be when they get there. Its particles start in a plane whose x runs
/// along the world's and whose y runs against the world's z.
/// </summary>
public sealed class LavaParticles : DamageOnParticleCollision
{
    private const float HeightPerSecond = 100;
    private const float LeastSeconds = 0.25f;

    private static readonly Color DebugColor = new(0, 0, 1);

    /// <summary>Least and most seconds from drop to drop.</summary>
    public Vector2 cooldownRange = new(1, 3);

    /// <summary>Seen and heard where a drop leaves: whoever heeds it has time to turn away.</summary>
    public Template? splashPrefab;

    /// <summary>Drops are blue.</summary>
    public bool debugMode;

    public ParticleSystem particleSystem { get; private set; } = null!;

    protected override void OnCreate()
    {
        base.OnCreate();
        particleSystem = Get<ParticleSystem>()!;
    }

    protected override void OnEnable() => StartRoutine(DoTargetPlayer());

    private IEnumerator<Wait> DoTargetPlayer()
    {
        yield return Wait.Frame;
        while (true)
        {
            foreach (var player in EntityManager.Instance?.players ?? [])
                SpitAt(player);
            yield return Wait.Seconds(World.Random.Range(cooldownRange.X, cooldownRange.Y));
        }
    }

    private void SpitAt(PlayerBody player)
    {
        float ahead = Math.Max(LeastSeconds, (player.Position.Y - Position.Y) / HeightPerSecond);
        var expected = player.GetPredictedPosition(ahead);
        var place = Object.TransformPoint(new Vector3(expected.X, -expected.Z, 0));
        particleSystem.Emit(place, debugMode ? DebugColor : particleSystem.Color);
        SimplePool.Spawn(splashPrefab, place, Rotation);
    }
}
