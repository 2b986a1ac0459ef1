using System.Numerics;
using System.Runtime.InteropServices;

namespace Vorax.Engine;

/// <summary>One form on a <see cref="Canvas"/>, laid out for the graphics card.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct CanvasItem
{
    /// <summary>Its middle; for a letter the left end of its room on the base line.</summary>
    public Vector2 Place;

    /// <summary>Where its own x axis points to, as long as one of its units.</summary>
    public Vector2 Axis;

    /// <summary>Half of its width and height, in its own units.</summary>
    public Vector2 Half;

    /// <summary>Radius of its corners.</summary>
    public float Corner;

    /// <summary>Width of the line along its edge, inside; 0 fills it.</summary>
    public float Line;

    public CanvasForm Form;

    /// <summary>A letter's Unicode number.</summary>
    public int Code;

    /// <summary>Of a box: how far its top leans to the right, per unit of height. Of an arc: half its opening in radians. Of a letter: stroke width.</summary>
    public float Shape;

    public float Blur;

    /// <summary>Left, top, right, bottom within the texture.</summary>
    public Vector4 Uv;

    public Color From;

    public Color To;

    public Paint.Way Runs;

    public float Glow;

    private readonly Vector2 unused;

    /// <summary>Left, top, right, bottom beyond which nothing shows.</summary>
    public Vector4 Clip;
}

public enum CanvasForm
{
    Box,
    Arc,
    Letter,
    Picture,
}
