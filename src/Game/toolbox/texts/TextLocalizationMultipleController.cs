namespace Vorax.Toolbox;

/// <summary>Shows several localised texts in one element, one right after the other.</summary>
public sealed class TextLocalizationMultipleController : LocalizationBase
{
    public List<LocalizableString> localizableStrings = [];

    public ITextElement textComponent => field ??= Get<ITextElement>() ?? throw new InvalidOperationException($"{Object.Name} shows no text.");

    public string GetValue() => string.Concat(localizableStrings.Select(static text => text.GetValue()));

    public override void UpdateValue()
    {
        if (localizableStrings.Count > 0)
            textComponent.Text = GetValue();
    }
}
