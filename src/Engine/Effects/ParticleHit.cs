namespace Vorax.Engine;

/// <summary>Where a particle struck something.</summary>
public readonly record struct ParticleHit(Collider Collider, Vector3 Point, Vector3 Normal, Vector3 Velocity);

/// <summary>All particles of one system that struck one object in one frame. The list is used again: read it at once.</summary>
public readonly record struct ParticleCollision(GameObject Object, IReadOnlyList<ParticleHit> Hits);
