namespace Vorax.UI;

/// <summary>The player's level and how far he is on the way to the next one.</summary>
public sealed class PlayerLevelUI : Component
{
    /// <summary>Share of the way over time; it lasts as long as the curve.</summary>
    public Curve xpAnimationCurve = Curve.EaseInOut(0, 0, 1, 1);

    /// <summary>Its first variable is the level.</summary>
    public TextLocalizationController? levelText;
    public IFillElement? levelBarFill;

    private Routine? animation;

    public void SetLevel(PlayerLevel playerLevel) => Show(playerLevel.level, Share(playerLevel));

    /// <summary>Lets the bar run from one to the other, through every level between. One that runs already goes on.</summary>
    public void AnimateToLevel(PlayerLevel startLevel, PlayerLevel endLevel)
    {
        if (animation is not { IsRunning: true })
            animation = StartRoutine(DoAnimateToLevel(startLevel, endLevel));
    }

    private IEnumerator<Wait> DoAnimateToLevel(PlayerLevel start, PlayerLevel end)
    {
        double from = start.level + Share(start);
        double to = end.level + Share(end);
        for (float time = 0; time < xpAnimationCurve.LastTime;)
        {
            time += Clock.DeltaTime;
            double shown = from + (to - from) * xpAnimationCurve.Evaluate(time);
            Show((ulong)shown, (float)(shown - Math.Floor(shown)));
            yield return Wait.Frame;
        }
        SetLevel(end);
    }

    // The first level asks for nothing.
    private static float Share(PlayerLevel playerLevel) => playerLevel.xp / (float)Math.Max(1, playerLevel.currentLevelXPRequirement);

    private void Show(ulong level, float share)
    {
        levelText?.UpdateVariable(0, NumberFormatUtility.Level(level));
        if (levelBarFill is not null)
            levelBarFill.fill = share;
    }
}
