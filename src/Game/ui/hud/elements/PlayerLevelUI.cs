namespace Vorax.Campaign.HUD;

/// <summary>The level of an online player as a number, and his way to the next one as a bar.</summary>
public sealed class PlayerLevelUI : Component
{
    /// <summary>Share of what was earned; the bar runs as long as the curve does.</summary>
    public Curve xpAnimationCurve = Curve.EaseInOut(0, 0, 1, 1);

    /// <summary>The level is its first variable.</summary>
    public TextLocalizationController? levelText;
    public IFillElement? levelBarFill;

    private Routine? running;

    public void SetLevel(PlayerLevel playerLevel) => Show(playerLevel.level, ShareOf(playerLevel));

    /// <summary>Counts up from one to the other. While it runs another wish is ignored.</summary>
    public void AnimateToLevel(PlayerLevel startLevel, PlayerLevel endLevel)
    {
        if (running is not { IsRunning: true })
            running = StartRoutine(Run(startLevel, endLevel));
    }

    private IEnumerator<Wait> Run(PlayerLevel start, PlayerLevel end)
    {
        double from = start.level + (double)ShareOf(start);
        double way = end.level + (double)ShareOf(end) - from;
        for (float time = 0; time < xpAnimationCurve.LastTime; time += Clock.DeltaTime)
        {
            double shown = from + way * xpAnimationCurve.Evaluate(time);
            Show((ulong)shown, (float)(shown - Math.Floor(shown)));
            yield return Wait.Frame;
        }
        SetLevel(end);
    }

    private void Show(ulong level, float share)
    {
        levelText?.UpdateVariable(0, NumberFormatUtility.Level(level));
        if (levelBarFill is not null)
            levelBarFill.Fill = share;
    }

    // Before the first level nothing is asked for.
    private static float ShareOf(PlayerLevel player) =>
        player.currentLevelXPRequirement == 0 ? 0 : (float)player.xp / player.currentLevelXPRequirement;
}
