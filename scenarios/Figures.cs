namespace Vorax.Scenarios;

/// <summary>The figures of one run by name.</summary>
public sealed class Figures
{
    private readonly Dictionary<string, double> values = [];

    /// <summary>Not a number when the run gave no such figure.</summary>
    public double this[string name]
    {
        get => values.GetValueOrDefault(name, double.NaN);
        internal set => values[name] = value;
    }
}
