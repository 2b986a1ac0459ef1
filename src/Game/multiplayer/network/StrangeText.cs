using System.Globalization;
using System.Text;

namespace Vorax.Multiplayer;

/// <summary>What came from outside, as it may stand in a log or before other players.</summary>
public static class StrangeText
{
    private const int LettersOfSecret = 4;
    private const int MostLetters = 40;
    private const int MostLettersOfName = 20;
    private const int MostMarks = 2;
    private const string Nameless = "Player";

    /// <summary>Letters and signs that nobody sees.</summary>
    private const string Blanks = "\u115F\u1160\u2800\u3164\uFFA0";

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
        if (string.IsNullOrWhiteSpace(name))
            return Nameless;
        var clean = new StringBuilder();
        // Marks stand over the letter before them: one that is piled up covers the lines around.
        int marks = MostMarks;
        foreach (char letter in Clean(name))
        {
            marks = IsMark(letter) ? marks + 1 : 0;
            if (marks <= MostMarks)
                clean.Append(Blanks.Contains(letter) ? ' ' : InBrackets(letter));
        }
        string shown = clean.ToString().Trim();
        return shown == "" ? Nameless : shown[..Math.Min(shown.Length, MostLettersOfName)].TrimEnd();
    }

    /// <summary>One line of bounded length, whatever was sent.</summary>
    public static string Clean(string? text)
    {
        if (string.IsNullOrEmpty(text))
            return "none";
        string start = text[..Math.Min(text.Length, MostLetters)];
        return string.Concat(start.Select(static letter => BreaksLine(letter) ? '?' : letter));
    }

    private static bool IsMark(char letter) =>
        char.GetUnicodeCategory(letter) is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark or UnicodeCategory.EnclosingMark;

    // Some letters turn the line around or hide in it.
    private static bool BreaksLine(char letter) => char.GetUnicodeCategory(letter) is
        UnicodeCategory.Control or UnicodeCategory.Surrogate or UnicodeCategory.Format or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator;

    // The others stand for tags, and for what a text puts in.
    private static char InBrackets(char letter) => letter switch
    {
        '<' or '[' => '(',
        '>' or ']' => ')',
        _ => letter,
    };
}
