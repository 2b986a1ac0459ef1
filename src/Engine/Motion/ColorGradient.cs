namespace Vorax.Engine;

/// <summary>Colours from 0 to 1, blended in between and held beyond the ends.</summary>
public sealed class ColorGradient
{
    private readonly (float At, Color Color)[] stops;

    public ColorGradient(params ReadOnlySpan<(float At, Color Color)> stops)
    {
        if (stops.IsEmpty)
            throw new ArgumentException("A gradient needs a colour.", nameof(stops));
        this.stops = stops.ToArray();
        Array.Sort(this.stops, static (a, b) => a.At.CompareTo(b.At));
    }

    public ColorGradient(Color from, Color to) : this((0, from), (1, to)) { }

    public Color Evaluate(float at)
    {
        if (!(at > stops[0].At))
            return stops[0].Color;
        for (int i = 1; i < stops.Length; i++)
        {
            if (at < stops[i].At)
                return Color.Lerp(stops[i - 1].Color, stops[i].Color, Maths.InverseLerp(stops[i - 1].At, stops[i].At, at));
        }
        return stops[^1].Color;
    }
}
