namespace Vorax.UI;

/// <summary>Explains the choice that is on while nobody points at another one.</summary>
public sealed class UIToggleHoverElementText : UIHoverElementText
{
    protected override void OnStart()
    {
        base.OnStart();
        StartRoutine(FindChoice());
        GameSettingsManager.OnLanguageChanged += TranslateChoice;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        GameSettingsManager.OnLanguageChanged -= TranslateChoice;
        foreach (var button in GetHoverElementsAsButtons())
            button.OnToggled -= Button_OnToggled;
    }

    public List<UIButton> GetHoverElementsAsButtons() => [.. hoverElements.OfType<UIButton>()];

    // A frame later the groups have made their first choice.
    private IEnumerator<Wait> FindChoice()
    {
        yield return Wait.Frame;
        var buttons = GetHoverElementsAsButtons();
        foreach (var button in buttons)
            button.OnToggled += Button_OnToggled;
        ShowChoice();
    }

    private void TranslateChoice(LocalizationManager.Language language) => ShowChoice();

    private void ShowChoice()
    {
        defaultText = GetHoverElementsAsButtons().Find(static button => button.toggled)?.hoverText.GetValue() ?? "";
        Show(defaultText);
    }

    private void Button_OnToggled(UIButton button, bool toggled)
    {
        if (toggled)
            defaultText = button.hoverText.GetValue();
    }
}
