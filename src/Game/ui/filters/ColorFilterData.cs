namespace Vorax.UI;

/// <summary>Colours that take the place of dark and bright.</summary>
public sealed class ColorFilterData
{
    public ColorGradient gradientMap = new(Color.Black, Color.White);
    public float gradientMapPower = 1;
    public float gradientMapAmount = 1;
    public float exposure;

    /// <summary>What outlines turn to while the filter is on, so that enemies stand out from the tint.</summary>
    public Color outlineColor = new(1, 0.92f, 0.016f);
}
