namespace Vorax.UI;

/// <summary>Controls that come and go together.</summary>
public sealed class UIContainer : Component
{
    public readonly AuthoredEvent<bool> onVisible = new();

    public void SetVisible(bool visible) => onVisible.Raise(visible);
}
