namespace Vorax;

/// <summary>Shows something in the present language, and anew whenever the language changes.</summary>
public abstract class LocalizationBase : Component
{
    public abstract void UpdateValue();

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
}
