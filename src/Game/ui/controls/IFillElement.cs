namespace Vorax.UI;

/// <summary>Shows a share of a whole: a bar, an arc.</summary>
public interface IFillElement
{
    /// <summary>0 to 1.</summary>
    float fill { get; set; }
}
