using Vorax.Engine;

namespace Vorax;

/// <summary>Shows several localised texts in one element, one right after the other.</summary>
public sealed class TextLocalizationMultipleController : Component
{
    public List<LocalizableString> localizableStrings = [];

    public ITextElement textComponent => field ??= Get<ITextElement>() ?? throw new InvalidOperationException($"{Object.Name} shows no text.");

    protected override void OnStart()
    {
        UpdateValue();
        if (LocalizationManager.Instance is { } manager)
            manager.OnLanguageChanged += UpdateValue;
    }

    protected override void OnDestroy()
    {
        if (LocalizationManager.Instance is { } manager)
            manager.OnLanguageChanged -= UpdateValue;
    }

    public string GetValue() => string.Concat(localizableStrings.Select(static text => text.GetValue()));

    public void UpdateValue()
    {
        if (localizableStrings.Count > 0)
            textComponent.Text = GetValue();
    }
}
