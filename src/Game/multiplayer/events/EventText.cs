namespace Vorax.Multiplayer;

/// <summary>Keeps the text of a line as long as it says the same, in the same language and with the same keys.</summary>
public sealed class EventText
{
    private (EventLine Line, InputDevice Device, int Changes, LocalizationManager.Language Language)? writtenFor;
    private string words = "";

    public string Write(in EventLine line)
    {
        var actions = World.Current.Actions;
        var now = (line, actions.Device, actions.Settings.Bindings.Changes, GameSettingsManager.language);
        if (writtenFor == now)
            return words;
        writtenFor = now;
        return words = line.GetValue();
    }
}
