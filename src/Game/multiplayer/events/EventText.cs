namespace Vorax.Multiplayer;

/// <summary>Keeps the text of a line. Often only a number changes in it, each second: then the rest is not made anew.</summary>
public sealed class EventText
{
    private const string Number = "[NUMBER]";
    private const int LongestNumber = 16;

    private (EventLine Line, InputDevice Device, int Changes, LocalizationManager.Language Language)? writtenFor;
    private string before = "";
    private string? after;
    private string words = "";
    private int? number;

    /// <summary>The same text as long as it says the same.</summary>
    public string Write(in EventLine line)
    {
        Prepare(line);
        if (number == line.number)
            return words;
        number = line.number;
        return words = after is null ? before : $"{before}{NumberFormatUtility.Score(line.number)}{after}";
    }

    /// <summary>Without making a text at all.</summary>
    public void Write(in EventLine line, ITextElement to)
    {
        Prepare(line);
        var letters = new LetterWriter(stackalloc char[before.Length + (after?.Length ?? 0) + LongestNumber]);
        letters.Add(before);
        if (after is not null)
        {
            letters.Add(NumberFormatUtility.Score(line.number, stackalloc char[LongestNumber]));
            letters.Add(after);
        }
        to.Write(letters.Written);
    }

    private void Prepare(in EventLine line)
    {
        var actions = World.Current.Actions;
        var now = (line with { number = 0 }, actions.device, actions.nameChanges, GameSettingsManager.language);
        if (writtenFor == now)
            return;
        writtenFor = now;
        number = null;
        string form = line.GetForm();
        int place = form.IndexOf(Number, StringComparison.Ordinal);
        (before, after) = place < 0 ? (form, null) : (form[..place], form[(place + Number.Length)..]);
    }
}
