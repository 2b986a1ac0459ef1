namespace Vorax;

// What keys and buttons are called, where that is a word and not a letter.
public sealed partial class LocalizationManager
{
    private static readonly Dictionary<Control, string> KeyIds =
        Enum.GetValues<Control>().ToDictionary(static key => key, static key => "key_" + key.ToString().ToLowerInvariant());

    private string? NameOf(Control key) => isIdValid(KeyIds[key]) ? GetString(KeyIds[key]) : null;
}
