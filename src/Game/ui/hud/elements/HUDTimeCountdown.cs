using System.Globalization;

namespace Vorax.UI;

/// <summary>Counts whole seconds down in real time, with a beep each. A new countdown takes the place of the old one.</summary>
public sealed class HUDTimeCountdown : HUDElement<HUDTimeCountdown.CountdownData?>
{
    public ITextElement tmpTitle = null!;
    public ITextElement tmpSeconds = null!;

    private Routine? countdownRoutine;

    public sealed record CountdownData(string title, int time, Action? onComplete = null);

    // The object itself stays awake for its routine.
    protected override void Show() => SetTexts("", "");

    protected override void Hide()
    {
        countdownRoutine?.Stop();
        SetTexts("", "");
    }

    protected override void DoUpdateValue(CountdownData? value)
    {
        countdownRoutine?.Stop();
        if (value is null)
            Disable();
        else
            countdownRoutine = StartRoutine(CountDown(value));
    }

    private IEnumerator<Wait> CountDown(CountdownData data)
    {
        for (int left = data.time; left > 0; left--)
        {
            SetTexts(data.title, left.ToString(CultureInfo.InvariantCulture));
            World.Sound.Post("UI_Countdown_Beep", Object);
            yield return Wait.RealSeconds(1);
        }
        Disable();
        data.onComplete?.Invoke();
    }

    private void SetTexts(string title, string seconds) => (tmpTitle.Text, tmpSeconds.Text) = (title, seconds);
}
