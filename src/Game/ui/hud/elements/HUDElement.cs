namespace Vorax.UI;

/// <summary>
/// Shows one value. It is hidden until somebody enables it, and forgets what it is told while it is hidden: enable it first,
/// then give it its value.
/// </summary>
public abstract class HUDElement<T> : Component
{
    public event Action<HUDElement<T>>? OnHUDElementEnabled;

    public event Action<HUDElement<T>>? OnHUDElementDisabled;

    public bool isEnabled { get; private set; }

    protected override void OnCreate()
    {
        isEnabled = true;
        Disable();
    }

    public void SetEnabled(bool enabled)
    {
        if (enabled)
            Enable();
        else
            Disable();
    }

    public void Enable()
    {
        if (isEnabled)
            return;
        isEnabled = true;
        Show();
        OnHUDElementEnabled?.Invoke(this);
    }

    public void Disable()
    {
        if (!isEnabled)
            return;
        isEnabled = false;
        Hide();
        OnHUDElementDisabled?.Invoke(this);
    }

    public void UpdateValue(T value)
    {
        if (isEnabled)
            DoUpdateValue(value);
    }

    protected virtual void Hide() => Object.SetActive(false);

    protected virtual void Show() => Object.SetActive(true);

    protected abstract void DoUpdateValue(T value);
}
