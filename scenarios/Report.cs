using System.Globalization;

namespace Vorax.Scenarios;

/// <summary>Prints what a run finds out, one line each, and remembers it.</summary>
public sealed class Report(string suffix = "")
{
    /// <summary>False while pictures are taken: they cost time and memory, so figures would mean nothing.</summary>
    public bool Measures { get; init; } = true;

    public Figures Figures { get; } = new();

    public int Failures { get; private set; }

    /// <summary>Moments that wait for their picture, and whose eyes see it; none: those of the scenario's own world.</summary>
    public List<(string Name, World? Seen)> Moments { get; } = [];

    public void Figure(string name, double value, string unit)
    {
        if (!Measures)
            return;
        Figures[name] = value;
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"figure {name}{suffix} {Round(value)} {unit}"));
    }

    public void Check(string name, bool holds, string why)
    {
        if (!Measures)
            return;
        if (!holds)
            Failures++;
        Console.WriteLine(holds ? $"check {name}{suffix} ok" : $"check {name}{suffix} FAILED {why}");
    }

    public void Mark(string moment, World? seen = null) => Moments.Add((moment, seen));

    // Four digits that count; whole numbers, such as a hash, in full.
    private static string Round(double value) => value == Math.Floor(value)
        ? value.ToString("0", CultureInfo.InvariantCulture)
        : value.ToString(Math.Abs(value) >= 1000 ? "0" : "G4", CultureInfo.InvariantCulture);
}
