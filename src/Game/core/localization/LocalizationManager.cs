namespace Vorax;

/// <summary>Every text that a player reads, by id, in the language of the settings. English stands in for what is missing.</summary>
public sealed partial class LocalizationManager : Singleton<LocalizationManager>
{
    public const int CSV_NUMBER_OF_LANGUAGES = 6;

    private Dictionary<string, string>[] textStrings = [];
    private Language wanted = Language.Undefined;
    private Language spoken = Language.Undefined;

    /// <summary>The table, as the content has it.</summary>
    public string file = "";

    /// <summary>Put into every text after its own variables.</summary>
    public readonly List<LocalizableString.Variable> globalVariables = [];

    public event Action? OnLanguageChanged;

    /// <summary>Text id of a difficulty: difficulty_easy.</summary>
    public static string GetDifficultySettingsId<T>(T difficulty) where T : struct, Enum =>
        "difficulty_" + difficulty.ToString().ToLowerInvariant();

    /// <summary>The player's language, or English where the system has no letters for it.</summary>
    public Language GetLanguage()
    {
        if (wanted != GameSettingsManager.language)
        {
            wanted = GameSettingsManager.language;
            spoken = World.Drawing.HasLetter(SampleOf(wanted)) ? wanted : Language.English;
        }
        return spoken;
    }

    public void SetLanguage(Language language) => GameSettingsManager.language = language;

    public bool isIdValid(string id) => textStrings.Length > 0 && textStrings[(int)Language.English].ContainsKey(id);

    public string GetString(string id) => GetString(id, GetLanguage());

    public string GetString(string id, Language language)
    {
        bool exists = (int)language < textStrings.Length;
        if (exists && textStrings[(int)language].TryGetValue(id, out string? text))
            return text;
        Log.Warning(exists
            ? $"Localization error. There is no value for id '{id}' in language {language}."
            : $"Localization error. Language {language} does not exist.");
        return language == Language.English ? "" : GetString(id, Language.English);
    }

    protected override void Initialize()
    {
        LoadTextStrings(file);
        GameSettingsManager.OnLanguageChanged += Announce;
        World.Actions.translation = NameOf;
    }

    protected override void OnDestroy() => GameSettingsManager.OnLanguageChanged -= Announce;

    private void LoadTextStrings(string file)
    {
        textStrings = new Dictionary<string, string>[CSV_NUMBER_OF_LANGUAGES];
        for (int language = 0; language < CSV_NUMBER_OF_LANGUAGES; language++)
            textStrings[language] = [];
        foreach (var fields in LocalizationTable.Rows(file))
        {
            string id = fields[0];
            if (id == "")
                continue;
            for (int language = 0; language < CSV_NUMBER_OF_LANGUAGES && language + 1 < fields.Count; language++)
            {
                string text = fields[language + 1];
                if (text != "" && !textStrings[language].TryAdd(id, text))
                    Log.Warning($"The text '{id}' stands twice in the table; the first {(Language)language} one counts.");
            }
        }
    }

    private static char SampleOf(Language language) => language switch
    {
        Language.Japanese => 'あ',
        Language.Korean => '한',
        _ => 'A',
    };

    private void Announce(Language language) => OnLanguageChanged?.Invoke();
}
