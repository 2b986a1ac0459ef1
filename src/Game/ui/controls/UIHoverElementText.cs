namespace Vorax.UI;

/// <summary>Explains the control that somebody points at.</summary>
public class UIHoverElementText : Component
{
    public ITextElement? textMesh;
    public List<UIElementBase> hoverElements = [];

    /// <summary>What shows while nobody points at any of them.</summary>
    protected string defaultText { get; set; } = "";

    protected override void OnStart()
    {
        foreach (var element in hoverElements)
            element.OnActiveRaycasterCountChanged += UiElement_OnActiveRaycasterCountChanged;
    }

    protected override void OnDestroy()
    {
        foreach (var element in hoverElements)
            element.OnActiveRaycasterCountChanged -= UiElement_OnActiveRaycasterCountChanged;
    }

    public void SetVisible(bool visible)
    {
        if (textMesh is Component text)
            text.Enabled = visible;
    }

    // Another ray may still point at one of the others.
    private void UiElement_OnActiveRaycasterCountChanged(UIElementBase uiElement, int count)
    {
        var hovered = count > 0 ? uiElement : hoverElements.Find(static element => element.activeRaycasters.Count > 0);
        Show(hovered?.hoverText.GetValue() ?? defaultText);
    }

    protected void Show(string text)
    {
        if (textMesh is not null)
            textMesh.Text = text;
    }
}
