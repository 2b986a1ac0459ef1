namespace Vorax.UI;

/// <summary>A panel with one tip on it.</summary>
public sealed class TipsController : Component
{
    /// <summary>Its first variable is the title of the tip.</summary>
    public TextLocalizationController? tipTitleText;
    public TextLocalizationController? tipDescriptionText;

    private TipListData.TipInfo? tipInfo;

    protected override void OnCreate()
    {
        if (LocalizationManager.Instance is { } texts)
            texts.OnLanguageChanged += UpdateTitle;
    }

    protected override void OnDestroy()
    {
        if (LocalizationManager.Instance is { } texts)
            texts.OnLanguageChanged -= UpdateTitle;
    }

    public void ShowNewTip()
    {
        tipInfo = TipsManager.Instance.GetTip();
        UpdateTitle();
        if (tipInfo is { } tip)
            tipDescriptionText?.SetStringId(tip.descriptionStringId);
        else
            tipDescriptionText?.ClearValue();
    }

    private void UpdateTitle() => tipTitleText?.UpdateVariable(
        0, tipInfo is { } tip ? LocalizationManager.Instance?.GetString(tip.titleStringId) ?? "" : "");
}
