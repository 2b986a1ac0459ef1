using System.Text;

namespace Vorax.UI;

/// <summary>The screen that tells what the game was made with, line after line from below.</summary>
public sealed class CreditsMenuController : MenuControllerBase
{
    /// <summary>Where the text starts and where it ends, in units of the canvas from the middle.</summary>
    public Vector2 creditsScrollRange = new(-1000, 1000);

    /// <summary>Units of the canvas in a second of game time.</summary>
    public float scrollSpeed = 50;

    public List<UIButton> buttons = [];
    public IScrollingText? creditsText;
    public List<StringValue> values = [];

    private Routine? scrollRoutine;

    public event Action? OnScrollComplete;

    protected override void OnStart()
    {
        // Whoever shows the screen in its first frame is not to be undone.
        if (!isVisible && scrollRoutine is null)
            StartRoutine(DoHideAnimation());
        UpdateValue();
        if (LocalizationManager.Instance is { } manager)
            manager.OnLanguageChanged += UpdateValue;
    }

    protected override void OnDestroy()
    {
        if (LocalizationManager.Instance is { } manager)
            manager.OnLanguageChanged -= UpdateValue;
    }

    public void UpdateValue()
    {
        if (creditsText is null)
            return;
        var text = new StringBuilder();
        foreach (var line in values)
            text.Append(line.GetValue()).Append('\n');
        creditsText.Text = text.ToString();
    }

    public override IEnumerator<Wait> DoShowAnimation()
    {
        foreach (var button in buttons)
            button.SetVisible(true);
        Scroll();
        yield return Wait.Run(base.DoShowAnimation());
    }

    public override IEnumerator<Wait> DoHideAnimation()
    {
        foreach (var button in buttons)
            button.SetVisible(false);
        yield return Wait.Run(base.DoHideAnimation());
    }

    /// <summary>From the start, also when it is on its way.</summary>
    public void Scroll()
    {
        scrollRoutine?.Stop();
        scrollRoutine = StartRoutine(DoScroll());
    }

    private IEnumerator<Wait> DoScroll()
    {
        if (creditsText is not null)
        {
            for (float position = creditsScrollRange.X; position < creditsScrollRange.Y; position += scrollSpeed * Clock.DeltaTime)
            {
                creditsText.anchoredPosition = new Vector2(0, position);
                yield return Wait.Frame;
            }
        }
        scrollRoutine = null;
        OnScrollComplete?.Invoke();
    }

    /// <summary>A line: words that stand as they are, or a text in the player's language.</summary>
    public sealed class StringValue
    {
        public string value = "";
        public LocalizableString localizableString = new();

        public string GetValue() => value != "" ? value : localizableString.GetValue();
    }
}
