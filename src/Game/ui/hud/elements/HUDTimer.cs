namespace Vorax.UI;

/// <summary>Counts down on the game's clock; the announcer says when two minutes, one and thirty seconds are left.</summary>
public sealed class HUDTimer : HUDElement<HUDTimer.TimeData>
{
    private const float AnnouncementTime = 2;

    public ITextElement tmp = null!;

    private TimeData timeData;
    private Routine? timeAnnouncementRoutine;

    /// <param name="start">Seconds on the clock.</param>
    /// <param name="duration">Seconds.</param>
    public readonly record struct TimeData(float start, float duration);

    public float timeRemaining => (float)(timeData.start + timeData.duration - Clock.Time);

    protected override void OnFrame()
    {
        Write(tmp, timeRemaining);
        if (timeAnnouncementRoutine is { IsRunning: true })
            return;
        string? announcement = MathF.Floor(timeRemaining) switch
        {
            30 => "Player_UI_Timer_Thirty_Seconds_Remain",
            60 => "Player_UI_Timer_One_Minute_Remains",
            120 => "Player_UI_Timer_Two_Minutes_Remain",
            _ => null,
        };
        if (announcement is not null)
            timeAnnouncementRoutine = StartRoutine(Announce(announcement));
    }

    /// <summary>Minutes and seconds: 02:05.</summary>
    public static void Write(ITextElement display, float seconds)
    {
        int whole = (int)Math.Max(0, seconds);
        var text = new LetterWriter(stackalloc char[16]);
        text.Add(whole / 60, "00");
        text.Add(":");
        text.Add(whole % 60, "00");
        display.Write(text.Written);
    }

    protected override void DoUpdateValue(TimeData value)
    {
        timeData = value;
        if (value.start < 0 || value.duration < 0)
            Disable();
        else
            Write(tmp, timeRemaining);
    }

    // It outlasts the second in which it began, so nothing is said twice.
    private IEnumerator<Wait> Announce(string sound)
    {
        World.Sound.Post(sound, EntityManager.Instance?.player.OrNone()?.Object ?? Object);
        yield return Wait.RealSeconds(AnnouncementTime);
    }
}
