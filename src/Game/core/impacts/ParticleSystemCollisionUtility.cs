namespace Vorax;

/// <summary>Tells the other parts of its object whenever particles of its particle system strike something.</summary>
public class ParticleSystemCollisionUtility : Component
{
    /// <summary>How many hits on one object there were and a list that holds them: read it at once, it is used again.</summary>
    public delegate void ParticleCollisionHandler(int collisionCount, IReadOnlyList<ParticleHit> collisionEvents);

    public event ParticleCollisionHandler? OnCollision;

    protected override void OnCreate() => Get<ParticleSystem>()?.Collided.Add(Report);

    private void Report(ParticleCollision collision) => OnCollision?.Invoke(collision.Hits.Count, collision.Hits);
}
