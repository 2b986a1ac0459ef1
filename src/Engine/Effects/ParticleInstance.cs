using System.Runtime.InteropServices;

namespace Vorax.Engine;

/// <summary>What drawing needs to know of one particle, laid out for the graphics card.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct ParticleInstance
{
    public Vector3 Position;

    /// <summary>Half the width, in metres.</summary>
    public float Radius;

    public Color Color;

    /// <summary>From the middle to the head, beyond the radius: how far it is stretched and which way.</summary>
    public Vector3 Stretch;

    public float Angle;

    public float Look;

    /// <summary>1 adds light to what is behind it, 0 covers it.</summary>
    public float Glow;

    /// <summary>Share of its life that has passed.</summary>
    public float Age;

    public float Character;
}
