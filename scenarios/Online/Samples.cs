namespace Vorax.Scenarios;

/// <summary>Many measurements of one thing.</summary>
internal sealed class Samples
{
    private readonly List<double> values = [];

    public int Count => values.Count;

    public double Mean => values.Count == 0 ? double.NaN : values.Average();

    public void Add(double value) => values.Add(value);

    public double ShareAbove(double limit) => values.Count == 0 ? double.NaN : values.Count(value => value > limit) / (double)values.Count;

    /// <summary>What that share of them does not exceed; not a number without any.</summary>
    public double Within(double share)
    {
        if (values.Count == 0)
            return double.NaN;
        values.Sort();
        return values[Math.Min(values.Count - 1, (int)(values.Count * share))];
    }
}
