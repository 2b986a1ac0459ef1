using System.Globalization;

namespace Vorax;

/// <summary>A line that does something and shows what came of it.</summary>
public sealed class StateItem<T> : MenuItem
{
    private const string Usual = "{0}: {1}";

    private readonly string format;

    public StateItem(Func<T> action, string name, T initialState, string format = Usual) : base(name)
    {
        this.format = format;
        Action = action;
        state = initialState;
        Show();
    }

    public Func<T> Action { get; }

    public T state { get; private set; }

    public override void Trigger()
    {
        state = Action();
        Show();
    }

    private void Show() => text = string.Format(CultureInfo.InvariantCulture, format, Name, state);
}
