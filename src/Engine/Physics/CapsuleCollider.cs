using System.Numerics;

namespace Vorax.Engine;

/// <summary>A cylinder with round ends.</summary>
public sealed class CapsuleCollider : Collider
{
    public float Radius { get; set; } = 0.5f;

    /// <summary>From end to end, the round ends included.</summary>
    public float Height { get; set; } = 2;

    /// <summary>Which way the capsule lies in its object.</summary>
    public Vector3 Axis { get; set; } = Vector3.UnitY;
}
