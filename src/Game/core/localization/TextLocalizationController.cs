namespace Vorax;

/// <summary>Keeps the text element on its object in the present language.</summary>
public sealed class TextLocalizationController : LocalizationBase
{
    public LocalizableString localizableString = new();

    public ITextElement textComponent => field ??= Get<ITextElement>() ?? throw new InvalidOperationException($"{Object.Name} shows no text.");

    /// <summary>Without an id the element keeps what it shows.</summary>
    public override void UpdateValue()
    {
        string value = localizableString.GetValue();
        if (!string.IsNullOrEmpty(localizableString.id))
            textComponent.Text = value;
    }

    public void SetStringId(string id)
    {
        localizableString.id = id;
        UpdateValue();
    }

    public void SetString(LocalizableString text)
    {
        localizableString = text;
        UpdateValue();
    }

    /// <summary>Shows words as they are, in every language.</summary>
    public void SetString(string text)
    {
        localizableString = new LocalizableString();
        textComponent.Text = text;
    }

    /// <summary>A text by its id, or a name that is no id as it stands.</summary>
    public void SetIdOrName(string idOrName)
    {
        if (LocalizationManager.Instance is { } texts && texts.isIdValid(idOrName))
            SetStringId(idOrName);
        else
            SetString(idOrName);
    }

    public void UpdateVariable(int variableIndex, string value)
    {
        localizableString.variables[variableIndex].value = value;
        UpdateValue();
    }

    public void ClearValue()
    {
        localizableString.id = "";
        textComponent.Text = "";
    }
}
