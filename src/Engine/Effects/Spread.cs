namespace Vorax.Engine;

/// <summary>A value drawn anew each time between two ends. A plain number converts into one without chance.</summary>
public readonly record struct Spread(float Least, float Most)
{
    public float Pick(Rng chance) => Least == Most ? Least : chance.Range(Least, Most);

    public static implicit operator Spread(float value) => new(value, value);

    public static Spread operator *(Spread spread, float factor) => new(spread.Least * factor, spread.Most * factor);
}
