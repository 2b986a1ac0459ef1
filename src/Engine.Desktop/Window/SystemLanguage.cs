using System.Globalization;
using static SDL.SDL3;

namespace Vorax.Engine.Desktop;

/// <summary>
/// In which language the player's system speaks to him. The runtime does not say: it would need a library for that which not every
/// Linux has.
/// </summary>
public static class SystemLanguage
{
    /// <summary>Where Linux keeps it; the first that says something counts.</summary>
    private static readonly string[] Variables = ["LC_ALL", "LC_MESSAGES", "LANG"];

    /// <summary>From now on this program's own.</summary>
    public static void Adopt() =>
        CultureInfo.DefaultThreadCurrentUICulture = CultureInfo.CurrentUICulture = Parse(OperatingSystem.IsLinux() ? FromEnvironment() : FromSystem());

    /// <param name="locale">Such as "de_AT.UTF-8", "ja" or "C".</param>
    public static CultureInfo Parse(string locale)
    {
        string language = locale.Split('_', '-', '.', '@', ':')[0].ToLowerInvariant();
        return language.Length is 2 or 3 && language.All(char.IsAsciiLetter) ? new CultureInfo(language) : CultureInfo.InvariantCulture;
    }

    private static string FromEnvironment()
    {
        string locale = Variables.Select(Environment.GetEnvironmentVariable).FirstOrDefault(static value => !string.IsNullOrEmpty(value)) ?? "";
        // A list of languages, the best first, goes before them, but not where somebody wants none.
        return Environment.GetEnvironmentVariable("LANGUAGE") is { Length: > 0 } wishes && Parse(locale).Name != "" ? wishes : locale;
    }

    private static unsafe string FromSystem()
    {
        int count;
        var locales = SDL_GetPreferredLocales(&count);
        if (locales is null)
            return "";
        string language = count > 0 ? PtrToStringUTF8(locales[0]->language) ?? "" : "";
        SDL_free(locales);
        return language;
    }
}
