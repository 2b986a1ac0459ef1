using System.Runtime.InteropServices;

namespace Vorax.Engine;

/// <summary>One point of a <see cref="Ribbon"/>, laid out for the graphics card.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct RibbonPoint
{
    public Vector3 Position;

    /// <summary>Metres across.</summary>
    public float Width;

    public Color Color;

    /// <summary>Metres from the beginning, for patterns that run along.</summary>
    public float Along;
}
