namespace Vorax.Engine;

/// <summary>Where a ray or a sweep met a collider.</summary>
public struct Hit
{
    public Collider Collider;

    /// <summary>On the collider's surface; (0, 0, 0) when the sweep began inside the collider.</summary>
    public Vector3 Point;

    /// <summary>Out of the surface, against the ray.</summary>
    public Vector3 Normal;

    /// <summary>How far the ray or the middle of the swept sphere travelled.</summary>
    public float Distance;

    /// <summary>The sweep overlapped the collider from its start. Only the forms that report all hits tell of these.</summary>
    public bool StartedInside;

    public readonly Body? Body => Collider.Body;

    /// <summary>The object of the body that was hit, or of the collider when no body carries it.</summary>
    public readonly GameObject Object => Body?.Object ?? Collider.Object;
}
