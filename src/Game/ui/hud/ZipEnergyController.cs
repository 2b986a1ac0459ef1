using System.Globalization;

namespace Vorax.UI;

/// <summary>How many zips are left.</summary>
public sealed class ZipEnergyController : Component
{
    public ITextElement textMesh = null!;

    public void SetEnergy(int count) => textMesh.Text = count.ToString(CultureInfo.InvariantCulture);
}
