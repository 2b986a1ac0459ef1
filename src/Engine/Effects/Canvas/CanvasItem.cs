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

    /// <summary>Half of its width and height, in its own units; of a letter its size.</summary>
    public Vector2 Half;

    /// <summary>Radius of its corners; a letter's own stroke width, without outline and light.</summary>
    public float Corner;

    /// <summary>Width of the line along its edge, inside; 0 fills it.</summary>
    public float Line;

    private float form;

    /// <summary>A letter's Unicode number.</summary>
    public int Code;

    /// <summary>Of a box: how far its top leans to the right, per unit of height. Of an arc: half its opening in radians. Of a letter: stroke width as drawn.</summary>
    public float Shape;

    public float Blur;

    /// <summary>Left, top, right, bottom within the texture.</summary>
    public Vector4 Uv;

    public Color From;

    public Color To;

    private float runs;

    /// <summary>1 adds light to what is behind, 0 covers it.</summary>
    public float Glow;

    /// <summary>For whoever draws: which of several sheets it lies on.</summary>
    public float Sheet;

    private readonly float unused;

    /// <summary>Left, top, right, bottom beyond which nothing shows.</summary>
    public Vector4 Clip;

    public CanvasForm Form
    {
        readonly get => (CanvasForm)form;
        set => form = (float)value;
    }

    public Paint.Way Runs
    {
        readonly get => (Paint.Way)runs;
        set => runs = (float)value;
    }

    /// <summary>Makes it one letter of a text, as one ink draws it.</summary>
    public void SetLetter(in PlacedLetter letter, in TextInk ink)
    {
        Form = CanvasForm.Letter;
        Code = letter.Code;
        Half = new Vector2(letter.Size);
        Corner = letter.Weight;
        Shape = letter.Weight + ink.Spread;
        Blur = ink.Blur;
    }
}

public enum CanvasForm
{
    Box,
    Arc,
    Letter,
    Picture,
    Hexagon,
}
