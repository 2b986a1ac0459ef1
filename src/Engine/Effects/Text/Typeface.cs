namespace Vorax.Engine;

/// <summary>
/// The letters of our own typeface, and the room that other scripts take whatever font draws them. Measures are shares of
/// the size.
/// </summary>
public static class Typeface
{
    /// <summary>Height of capitals, at every weight.</summary>
    public const float CapHeight = 0.7f;

    /// <summary>Height of capitals from the middle of one stroke to the middle of the other.</summary>
    public const float StrokeHeight = 0.62f;

    public const float IconWidth = 0.9f;

    private const float FigureWidth = 0.57f;

    // Wider than their shapes ask for: between figures they would else make one number of a small clock or address.
    private const float ColonWidth = 0.32f;
    private const float PlusWidth = 0.5f;

    private const float JapaneseWidth = 1;
    private const float KoreanWidth = 0.92f;
    private const float OtherWidth = 0.6f;
    private const float SpaceWidth = 0.29f;
    private const float NarrowSpaceWidth = 0.16f;
    private const float CapitalRise = 0.18f;

    private static readonly Dictionary<int, Letter> Letters = MakeAll();

    /// <summary>What a weight makes of the strokes' own measures, so that capitals stay equally high.</summary>
    public static float Scale(float weight) => CapHeight / (StrokeHeight + weight);

    /// <summary>The letter, if it is one of ours.</summary>
    public static Letter? Find(int code) => Letters.GetValueOrDefault(code) ?? Icon.Find(code)?.Letter;

    /// <summary>Only keeps others apart: spaces, also those that hold a line or a long number together.</summary>
    public static bool IsBlank(int code) => code is ' ' or '\u00A0' or '\u202F' or '\u200B';

    /// <summary>From the beginning of a letter to that of the next.</summary>
    public static float Advance(int code, float weight)
    {
        if (IsBlank(code))
            return code switch { '\u202F' => NarrowSpaceWidth, '\u200B' => 0, _ => SpaceWidth };
        if (Find(code) is { } letter)
            return (letter.Advance + weight - TextWeight.Regular) * Scale(weight);
        return LineBreaks.IsJapanese(code) ? JapaneseWidth
            : LineBreaks.IsKorean(code) ? KoreanWidth
            : OtherWidth;
    }

    /// <summary>How much nearer or further two letters stand than their widths say.</summary>
    public static float Kerning(int before, int after) =>
        Letters.TryGetValue(before, out var first) && Letters.TryGetValue(after, out var second)
            ? Letter.Kerning(first, second)
            : 0;

    private static Dictionary<int, Letter> MakeAll()
    {
        var all = new Dictionary<int, Letter>();
        foreach (var (sign, drawing) in LatinLetters.Drawings)
            all[sign] = new Letter(new Strokes(drawing), FixedWidth(sign));
        foreach (var (drawing, whole, bases) in LatinLetters.Accents)
            AddMarked(all, drawing, whole, bases, CapitalRise);
        foreach (var (drawing, whole, bases) in LatinLetters.Hooks)
            AddMarked(all, drawing, whole, bases, 0);
        return all;
    }

    private static float? FixedWidth(char sign) => sign switch
    {
        >= '0' and <= '9' => FigureWidth,
        ':' or ';' => ColonWidth,
        '+' => PlusWidth,
        _ => null,
    };

    private static void AddMarked(Dictionary<int, Letter> all, string drawing, string whole, string bases, float capitalRise)
    {
        var mark = new Strokes(drawing);
        for (int i = 0; i < whole.Length; i++)
        {
            var letter = new Strokes(LatinLetters.Drawings[bases[i]]);
            float rise = char.IsUpper(bases[i]) ? capitalRise : 0;
            all[whole[i]] = new Letter(letter.With(mark, new Vector2(letter.Middle, rise)));
        }
    }
}
