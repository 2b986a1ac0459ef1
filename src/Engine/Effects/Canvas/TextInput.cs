/*
 * Gathers an interpolated string in a pooled buffer: the compiler makes each part an append call,
 * then Canvas.Text draws the result and clears it.
 */
using System.Globalization;
using System.Runtime.CompilerServices;

namespace Vorax.Engine;

/// <summary>Lets <c>$"{speed:0} m/s"</c> be drawn in every frame without making a string.</summary>
[InterpolatedStringHandler]
public ref struct TextInput(int literals, int values)
{
    /// <summary>
    /// Not readonly, or appends would change a copy. 1.5 keeps its point in every culture.
    /// </summary>
    private DefaultInterpolatedStringHandler inner = new(literals, values, CultureInfo.InvariantCulture);

    public readonly ReadOnlySpan<char> Text => inner.Text;

    public void AppendLiteral(string text) => inner.AppendLiteral(text);

    public void AppendFormatted<T>(T value) => inner.AppendFormatted(value);

    public void AppendFormatted<T>(T value, string? format) => inner.AppendFormatted(value, format);

    public void AppendFormatted<T>(T value, int width, string? format) => inner.AppendFormatted(value, width, format);

    public void AppendFormatted(ReadOnlySpan<char> text) => inner.AppendFormatted(text);

    /// <summary>
    /// Returns the buffer to the pool; spans from Text end here.
    /// </summary>
    public void Clear() => inner.Clear();
}
