namespace Vorax.Engine;

/// <summary>
/// Where a line may end. Latin and Korean break between words. Japanese breaks between any two characters, except before
/// what closes or continues a word and after what opens one.
/// </summary>
public static class LineBreaks
{
    private const string NeverFirst =
        "、。，．・：；？！」』）］｝〉》】〕〟’”ー～…‥々ゝゞヽヾぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ%)]}.,:;!?";
    private const string NeverLast = "「『（［｛〈《【〔〝‘“([{¿¡#$";

    public static bool Allowed(int before, int after)
    {
        if (before == ' ')
            return after != ' ';
        if (before is '-' or '–' or '—' or '\u200B')
            return after is not (>= '0' and <= '9') and not ' ';
        if (!IsJapanese(before) && !IsJapanese(after))
            return false;
        return after != ' ' && !Contains(NeverFirst, after) && !Contains(NeverLast, before);
    }

    /// <summary>Signs that fill a square of their own: kana, Chinese characters and their punctuation.</summary>
    public static bool IsJapanese(int code) =>
        code is >= 0x2E80 and <= 0x30FF or >= 0x31F0 and <= 0x4DBF or >= 0x4E00 and <= 0x9FFF or >= 0xF900 and <= 0xFAFF
            or >= 0xFF01 and <= 0xFF60 or >= 0x20000 and <= 0x3FFFF;

    public static bool IsKorean(int code) => code is >= 0xAC00 and <= 0xD7A3 or >= 0x1100 and <= 0x11FF or >= 0x3130 and <= 0x318F;

    private static bool Contains(string signs, int code) => code <= char.MaxValue && signs.Contains((char)code);
}
