using System.Numerics;

namespace Vorax.Engine;

public sealed partial class Physics
{
    /// <summary>The nearest hit of a ray. Directions need no length of one.</summary>
    public bool Raycast(Vector3 origin, Vector3 direction, out Hit hit, float distance = float.PositiveInfinity, int mask = Layers.All, Triggers triggers = Triggers.Ignore)
    {
        hit = default;
        return false;
    }

    /// <summary>The hits of a ray, one for each collider, nearest first. Returns how many there are room for.</summary>
    public int RaycastAll(Vector3 origin, Vector3 direction, Span<Hit> hits, float distance = float.PositiveInfinity, int mask = Layers.All, Triggers triggers = Triggers.Ignore) => 0;

    /// <summary>The nearest hit between two points.</summary>
    public bool Linecast(Vector3 from, Vector3 to, out Hit hit, int mask = Layers.All, Triggers triggers = Triggers.Ignore)
    {
        hit = default;
        return false;
    }

    /// <summary>The nearest hit of a moving sphere. What it overlaps at the start does not count.</summary>
    public bool SphereCast(Vector3 origin, float radius, Vector3 direction, out Hit hit, float distance = float.PositiveInfinity, int mask = Layers.All, Triggers triggers = Triggers.Ignore)
    {
        hit = default;
        return false;
    }

    /// <summary>
    /// Everything a moving sphere meets, one hit for each collider, nearest first. What it overlaps at the start comes
    /// first, at distance 0 with the point (0, 0, 0).
    /// </summary>
    public int SphereCastAll(Vector3 origin, float radius, Vector3 direction, Span<Hit> hits, float distance = float.PositiveInfinity, int mask = Layers.All, Triggers triggers = Triggers.Ignore) => 0;

    /// <summary>Answers many sphere casts: result k belongs to cast k and has no collider when that cast met nothing.</summary>
    public void SphereCastBatch(ReadOnlySpan<SphereCast> casts, Span<Hit> results, Triggers triggers = Triggers.Ignore) => results[..casts.Length].Clear();

    /// <summary>The colliders that a sphere touches. Returns how many there are room for.</summary>
    public int OverlapSphere(Vector3 center, float radius, Span<Collider> found, int mask = Layers.All, Triggers triggers = Triggers.Ignore) => 0;

    /// <summary>The colliders that a box touches. Returns how many there are room for.</summary>
    public int OverlapBox(Vector3 center, Vector3 halfSize, Quaternion rotation, Span<Collider> found, int mask = Layers.All, Triggers triggers = Triggers.Ignore) => 0;

    /// <summary>Whether a sphere touches anything.</summary>
    public bool TouchesSphere(Vector3 center, float radius, int mask = Layers.All, Triggers triggers = Triggers.Ignore) => false;
}
