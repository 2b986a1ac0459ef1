namespace Vorax.Engine;

/// <summary>One of many sweeps that are asked for together.</summary>
public struct SphereCast
{
    public Vector3 Origin;
    public Vector3 Direction;
    public float Radius;
    public float Distance;
    public int Mask;
}
