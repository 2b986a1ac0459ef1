namespace Vorax.Player;

/// <summary>What an aim found.</summary>
public readonly record struct GrappleHit(Collider collider, Vector3 point, Vector3 normal)
{
    public Body? rigidbody => collider.Body;

    /// <summary>The whole thing that was hit, rather than the part of it.</summary>
    public GameObject target => rigidbody?.Object ?? collider.Object;
}
