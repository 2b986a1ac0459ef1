namespace Vorax.UI;

/// <summary>One line of the settings: what it is called, what can be chosen, and where the choice is kept.</summary>
/// <param name="textId">Names it.</param>
/// <param name="read">The stored choice: an index, 0 or 1 for a switch, 0 to 1 for a slider.</param>
/// <param name="write">Takes effect at once.</param>
public sealed record Setting(string textId, Func<float> read, Action<float> write)
{
    /// <summary>Texts of the choices, by id or as they stand. Empty for switches and sliders.</summary>
    public IReadOnlyList<string> options { get; init; } = [];

    /// <summary>The choices are amounts, from none to all.</summary>
    public bool isScale { get; init; }

    /// <summary>For sliders: the value in the player's words.</summary>
    public Func<string>? describe { get; init; }

    /// <summary>Choosing it takes a moment or changes the whole picture.</summary>
    public bool startles { get; init; }

    public static Setting Switch(string textId, Func<bool> read, Action<bool> write) =>
        new(textId, () => read() ? 1 : 0, value => write(value > 0));

    public static Setting Choice(string textId, Func<int> read, Action<int> write, params IReadOnlyList<string> options) =>
        new(textId, () => read(), value => write((int)value)) { options = options };

    /// <summary>Amounts that go up in fixed steps; what lies between two shows as the higher one.</summary>
    public static Setting Scale(string textId, Func<float> read, Action<float> write, params IReadOnlyList<float> steps) =>
        new(textId, () => StepOf(read(), steps), value => write(steps[(int)value]))
        {
            options = [.. steps.Select(static _ => "")],
            isScale = true,
        };

    public static Setting Range(string textId, Func<float> read, Action<float> write, float from, float to, string format) =>
        new(textId, () => (read() - from) / (to - from), value => write(from + value * (to - from)))
        {
            describe = () => read().ToString(format),
        };

    private static int StepOf(float stored, IReadOnlyList<float> steps)
    {
        for (int i = 0; i < steps.Count; i++)
        {
            if (steps[i] >= stored)
                return i;
        }
        return steps.Count - 1;
    }
}
