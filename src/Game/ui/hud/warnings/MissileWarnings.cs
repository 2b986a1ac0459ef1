namespace Vorax.UI;

/// <summary>Marks the nearest missiles, sounds the alarm, though never all the time, and has the music beat faster as they come nearer.</summary>
public sealed class MissileWarnings : Component
{
    private const double missileAlertSoundRefireDelay = 6;

    /// <summary>Seconds that a beat lasts at least before it calms down: a missile that swerves about a border does not make it stumble.</summary>
    private const double LeastBeat = 1.5;

    /// <summary>From calm to urgent.</summary>
    private static readonly string[] Beats = ["No_Missile", "Twox", "Fourx", "Eightx"];

    /// <summary>One for each missile that can be shown at once.</summary>
    public List<HUDIndicator> missileIndicators = [];

    private readonly List<IDisplayedMissile> activeMissiles = [];
    private readonly Comparison<IDisplayedMissile> nearestFirst;
    private double lastMissileAlertSoundTime = double.NegativeInfinity;
    private Vector3 eye;
    private int beat;
    private double mayCalmAt;

    // Made once: it sorts in every frame.
    public MissileWarnings() => nearestFirst = CompareDistance;

    public bool isAlarmed => activeMissiles.Count > 0;

    public void Add(GrappleEnemy enemy)
    {
        if (enemy is not IDisplayedMissile { displayedInHud: true } missile)
            return;
        activeMissiles.Add(missile);
        if (Clock.Time - lastMissileAlertSoundTime < missileAlertSoundRefireDelay)
            return;
        World.Sound.Post("UI_Missile_Inbound", Object);
        lastMissileAlertSoundTime = Clock.Time;
    }

    public void Remove(GrappleEnemy enemy)
    {
        if (enemy is IDisplayedMissile missile)
            activeMissiles.Remove(missile);
    }

    public void Clear()
    {
        activeMissiles.Clear();
        Show(Vector3.Zero, isPaused: true);
    }

    public void Show(Vector3 from, bool isPaused)
    {
        eye = from;
        activeMissiles.Sort(nearestFirst);
        for (int i = 0; i < missileIndicators.Count; i++)
        {
            bool isShown = i < activeMissiles.Count && !isPaused;
            missileIndicators[i].SetVisible(isShown);
            if (isShown)
                Mark(missileIndicators[i], activeMissiles[i]);
        }
        Beat(isPaused);
    }

    private void Beat(bool isPaused)
    {
        int wanted = isPaused || !isAlarmed ? 0 : Vector3.Distance(activeMissiles[0].Position, eye) switch
        {
            < 50 => 3,
            < 100 => 2,
            _ => 1,
        };
        if (wanted >= beat)
            mayCalmAt = Clock.Time + LeastBeat;
        if (wanted == beat || (wanted < beat && !isPaused && Clock.Time < mayCalmAt))
            return;
        beat = wanted;
        World.Sound.SetState("Missile_BPM", Beats[beat]);
    }

    private int CompareDistance(IDisplayedMissile a, IDisplayedMissile b) =>
        Vector3.DistanceSquared(a.Position, eye).CompareTo(Vector3.DistanceSquared(b.Position, eye));

    private void Mark(HUDIndicator indicator, IDisplayedMissile missile)
    {
        float distance = Vector3.Distance(missile.Position, eye);
        indicator.SetDistanceAndLifespan(distance, missile.remainingLifespan);
        indicator.SetWarningActive(distance <= missile.explosionRange);
        indicator.Position = missile.Position;
    }
}
