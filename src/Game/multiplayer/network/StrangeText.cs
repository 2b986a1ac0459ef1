namespace Vorax.Multiplayer;

/// <summary>What came from outside, as it may stand in a log.</summary>
public static class StrangeText
{
    private const int LettersOfSecret = 4;
    private const int MostLetters = 40;
    private const int MostLettersOfName = 20;
    private const string Nameless = "Player";

    /// <summary>Of what admits somebody only so much as tells two apart.</summary>
    public static string Mask(string? secret) => secret switch
    {
        null or "" => "none",
        { Length: < 4 * LettersOfSecret } => "...",
        _ => Clean(secret[..LettersOfSecret]) + "...",
    };

    /// <summary>A player's name, as others may read it: short, and nothing that a text would take for an order.</summary>
    public static string CleanName(string? name)
    {
        string clean = string.IsNullOrWhiteSpace(name) ? Nameless : Clean(name).Replace('<', '(').Replace('>', ')').Trim();
        return clean[..Math.Min(clean.Length, MostLettersOfName)].TrimEnd();
    }

    /// <summary>One line of bounded length, whatever was sent.</summary>
    public static string Clean(string? text)
    {
        if (string.IsNullOrEmpty(text))
            return "none";
        string start = text[..Math.Min(text.Length, MostLetters)];
        return string.Concat(start.Select(static letter => char.IsControl(letter) || char.IsSurrogate(letter) || letter is '\u2028' or '\u2029' ? '?' : letter));
    }
}
