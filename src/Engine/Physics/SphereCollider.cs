namespace Vorax.Engine;

/// <summary>A sphere; an uneven scale counts by its largest side.</summary>
public sealed class SphereCollider : Collider
{
    public float Radius { get; set; } = 0.5f;
}
