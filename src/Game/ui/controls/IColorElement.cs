namespace Vorax.UI;

/// <summary>Shows something in a colour that others choose.</summary>
public interface IColorElement
{
    Color color { get; set; }
}
