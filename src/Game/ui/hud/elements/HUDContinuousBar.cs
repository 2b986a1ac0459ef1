namespace Vorax.UI;

/// <summary>A share of a whole.</summary>
public sealed class HUDContinuousBar : HUDElement<float>
{
    public List<IFillElement> fillRenderers = [];

    protected override void DoUpdateValue(float value)
    {
        foreach (var bar in fillRenderers)
            bar.fill = Math.Clamp(value, 0, 1);
    }
}
