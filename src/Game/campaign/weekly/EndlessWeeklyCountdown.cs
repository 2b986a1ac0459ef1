using System.Globalization;

namespace Vorax.Campaign;

/// <summary>Says how long the challenge of this week can still be played.</summary>
public sealed class EndlessWeeklyCountdown : Component
{
    private const float SecondsBetween = 1;

    /// <summary>Its variables are "REMAINING_DAYS" and "REMAINING_HOURS".</summary>
    public TextLocalizationController countdownText = null!;

    private Routine? updateTextCoroutine;

    protected override void OnEnable()
    {
        StopRoutine(updateTextCoroutine);
        updateTextCoroutine = StartRoutine(UpdateText());
    }

    private IEnumerator<Wait> UpdateText()
    {
        var config = RemoteConfigData.Instance;
        while (true)
        {
            while (!config.isDataFetched)
                yield return Wait.Frame;
            var now = DateTime.UtcNow;
            bool isKnown = config.configResponse.requestOrigin != RemoteConfigResponse.ConfigOrigin.Default;
            var span = (isKnown ? config.weeklyLevelEndDate : now) - now;
            Write(0, span.Days);
            Write(1, span.Hours);
            yield return Wait.RealSeconds(SecondsBetween);
        }
    }

    private void Write(int variable, int count) =>
        countdownText.UpdateVariable(variable, Math.Max(0, count).ToString(CultureInfo.InvariantCulture));
}
