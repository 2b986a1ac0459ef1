using System.Globalization;
using Vorax.Engine;

namespace Vorax.HUD;

public sealed class HUDScore : HUDElement<int>
{
    public ITextElement tmp = null!;

    protected override void DoUpdateValue(int value) => tmp.Text = value.ToString("N0", CultureInfo.CurrentCulture);
}
