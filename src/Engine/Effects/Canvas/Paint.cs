namespace Vorax.Engine;

/// <summary>What a form on a <see cref="Canvas"/> is filled with. A plain colour converts into one.</summary>
public readonly record struct Paint(Color From, Color To, Paint.Way Runs = Paint.Way.Nowhere)
{
    public enum Way
    {
        Nowhere,
        Right,
        Down,
        Outward,
    }

    /// <summary>Units over which the edge fades: shadows and glows.</summary>
    public float Blur { get; init; }

    /// <summary>1 adds light to what is behind, 0 covers it.</summary>
    public float Glow { get; init; }

    /// <summary>From the left edge to the right one.</summary>
    public static Paint Across(Color left, Color right) => new(left, right, Way.Right);

    /// <summary>From the top to the bottom.</summary>
    public static Paint Down(Color top, Color bottom) => new(top, bottom, Way.Down);

    /// <summary>From the middle to the edge.</summary>
    public static Paint Outward(Color middle, Color edge) => new(middle, edge, Way.Outward);

    public static implicit operator Paint(Color color) => new(color, color);
}
