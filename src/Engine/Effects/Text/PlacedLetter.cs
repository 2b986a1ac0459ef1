namespace Vorax.Engine;

/// <summary>A letter where it stands in its text.</summary>
public struct PlacedLetter
{
    /// <summary>Unicode number.</summary>
    public int Code;

    /// <summary>Left end of its room on the base line; x right, y down, from the text's place.</summary>
    public Vector2 Position;

    public float Size;

    public float Weight;

    public Color Color;

    /// <summary>The room up to the next letter.</summary>
    public float Advance;

    internal int Line;
}
