namespace Vorax.Engine;

/// <summary>Measures of the letters, as shares of the size.</summary>
public static class Typeface
{
    public const float CapHeight = 0.7f;

    private const float JapaneseWidth = 1;
    private const float KoreanWidth = 0.92f;
    private const float LatinWidth = 0.56f;
    private const float SpaceWidth = 0.28f;

    /// <summary>From the beginning of a letter to that of the next.</summary>
    public static float Advance(int code, float weight) =>
        LineBreaks.IsJapanese(code) ? JapaneseWidth
        : LineBreaks.IsKorean(code) ? KoreanWidth
        : code == ' ' ? SpaceWidth
        : LatinWidth + weight - TextWeight.Regular;

    /// <summary>What two letters stand nearer or further than their widths say.</summary>
    public static float Kerning(int before, int after) => 0;
}
