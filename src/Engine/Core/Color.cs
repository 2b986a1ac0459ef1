using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text.Json.Serialization;

namespace Vorax.Engine;

/// <summary>
/// Light in linear red, green and blue, and how much it covers. Parts above 1 glow. Colours as people write them
/// (#RRGGBB, 0 to 255) come in through <see cref="Hex"/>.
/// </summary>
public struct Color(float r, float g, float b, float a = 1) : IEquatable<Color>
{
    [JsonPropertyName("r")]
    public float R = r;

    [JsonPropertyName("g")]
    public float G = g;

    [JsonPropertyName("b")]
    public float B = b;

    [JsonPropertyName("a")]
    public float A = a;

    public static Color White => new(1, 1, 1);

    public static Color Black => new(0, 0, 0);

    public static Color Clear => default;

    /// <summary>From "#RRGGBB" or "#RRGGBBAA", the sign optional.</summary>
    public static Color Hex(string text) =>
        TryHex(text, out var color) ? color : throw new FormatException($"\"{text}\" is no colour: write #RRGGBB or #RRGGBBAA.");

    /// <summary>As <see cref="Hex"/>, for text that people or files bring.</summary>
    public static bool TryHex(ReadOnlySpan<char> text, out Color color)
    {
        color = default;
        var digits = text.TrimStart('#');
        if (digits.Length is not (6 or 8) || !uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint value))
            return false;
        if (digits.Length == 6)
            value = (value << 8) | 0xFF;
        color = new Color(Channel(24), Channel(16), Channel(8), (value & 0xFF) / 255f);
        return true;

        float Channel(int shift) => ToLinear(((value >> shift) & 0xFF) / 255f);
    }

    /// <summary>RRGGBBAA, as <see cref="Hex"/> reads it.</summary>
    public readonly string ToHex()
    {
        return Digits(ToStored(R)) + Digits(ToStored(G)) + Digits(ToStored(B)) + Digits(A);

        static string Digits(float channel) => ((int)MathF.Round(Math.Clamp(channel, 0, 1) * 255)).ToString("X2", CultureInfo.InvariantCulture);
    }

    /// <summary>Hue, saturation and value; the hue goes round from 0 to 1, the value may exceed 1.</summary>
    public static Color FromHsv(float hue, float saturation, float value, float alpha = 1)
    {
        saturation = Math.Clamp(saturation, 0, 1);
        return new Color(Channel(5), Channel(3), Channel(1), alpha);

        float Channel(float offset)
        {
            float k = Maths.Repeat(offset + hue * 6, 6);
            return value * (1 - saturation * Math.Clamp(Math.Min(k, 4 - k), 0, 1));
        }
    }

    /// <summary>Hue (0 for a grey), saturation and value.</summary>
    public readonly (float Hue, float Saturation, float Value) ToHsv()
    {
        float value = Math.Max(R, Math.Max(G, B));
        float range = value - Math.Min(R, Math.Min(G, B));
        if (value <= 0 || range <= 0)
            return (0, 0, value);
        float sixths =
            value == R ? (G - B) / range
            : value == G ? 2 + (B - R) / range
            : 4 + (R - G) / range;
        return (Maths.Repeat(sixths / 6, 1), range / value, value);
    }

    public readonly Color WithAlpha(float alpha) => new(R, G, B, alpha);

    /// <summary>Brighter or darker, as opaque as before.</summary>
    public readonly Color Lit(float factor) => new(R * factor, G * factor, B * factor, A);

    public static Color Lerp(Color a, Color b, float share) => new(Vector4.Lerp(a, b, Math.Clamp(share, 0, 1)));

    public Color(Vector4 rgba) : this(rgba.X, rgba.Y, rgba.Z, rgba.W) { }

    public static implicit operator Vector4(Color color) => Unsafe.BitCast<Color, Vector4>(color);

    public static Color operator +(Color a, Color b) => new((Vector4)a + b);

    public static Color operator *(Color a, Color b) => new((Vector4)a * b);

    public static Color operator *(Color color, float factor) => new((Vector4)color * factor);

    public static bool operator ==(Color a, Color b) => a.Equals(b);

    public static bool operator !=(Color a, Color b) => !a.Equals(b);

    public readonly bool Equals(Color other) => (Vector4)this == other;

    public override readonly bool Equals(object? other) => other is Color color && Equals(color);

    public override readonly int GetHashCode() => HashCode.Combine(R, G, B, A);

    public override readonly string ToString() => FormattableString.Invariant($"({R:0.###}, {G:0.###}, {B:0.###}, {A:0.###})");

    /// <summary>One channel from the way screens and files keep it.</summary>
    public static float ToLinear(float stored) =>
        stored <= 0.04045f ? stored / 12.92f : MathF.Pow((stored + 0.055f) / 1.055f, 2.4f);

    /// <summary>One channel to the way screens and files keep it.</summary>
    public static float ToStored(float linear) =>
        linear <= 0.0031308f ? linear * 12.92f : 1.055f * MathF.Pow(linear, 1 / 2.4f) - 0.055f;
}
