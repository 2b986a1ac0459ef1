using System.Runtime.InteropServices;

namespace Vorax.Engine.Desktop;

/// <summary>The way from one point of a ribbon to the next, as the graphics card gets it.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct RibbonPiece
{
    public Vector3 Before;
    public Vector3 From;
    public float FromWidth;
    public Vector3 To;
    public float ToWidth;
    public Vector3 After;
    public Color FromColor;
    public Color ToColor;
    public float FromAlong;
    public float ToAlong;
    public float Look;
    public float Glow;
}
