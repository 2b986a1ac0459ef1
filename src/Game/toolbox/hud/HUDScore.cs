/*
 * Writes the score without decimals and with the current culture's group separators, so 12345
 * reads 12,345 in American English.
 */
using System.Globalization;

namespace Vorax.Toolbox;

public sealed class HUDScore : HUDElement<int>
{
    public ITextElement tmp = null!;

    protected override void DoUpdateValue(int value) => tmp.Text = value.ToString("N0", CultureInfo.CurrentCulture);
}
