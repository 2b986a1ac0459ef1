namespace Vorax.UI;

/// <summary>Marks the nearest missiles, sounds the alarm, though never all the time, and has the music beat when one comes for the player.</summary>
public sealed class MissileWarnings : Component
{
    private const double missileAlertSoundRefireDelay = 6;

    /// <summary>The music warns of what will pass him so soon, and so many metres beyond the reach of its blast: both may still turn.</summary>
    private const float SecondsAhead = 1.5f;
    private const float Berth = 10;

    /// <summary>Metres within which it beats faster, and fastest.</summary>
    private const float Near = 100;
    private const float AtHand = 50;

    /// <summary>Seconds from the last danger until the music is calm again.</summary>
    private const double SecondsToCalm = 1;

    /// <summary>From calm to urgent.</summary>
    private static readonly string[] Beats = ["No_Missile", "Twox", "Fourx", "Eightx"];

    /// <summary>One for each missile that can be shown at once.</summary>
    public List<HUDIndicator> missileIndicators = [];

    private readonly List<IDisplayedMissile> activeMissiles = [];
    private readonly Comparison<IDisplayedMissile> nearestFirst;
    private double lastMissileAlertSoundTime = double.NegativeInfinity;
    private Vector3 eye;
    private int beat;
    private double calmAt;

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
        Hide();
    }

    /// <summary>Until it is shown again nobody is warned of anything.</summary>
    public void Hide()
    {
        foreach (var indicator in missileIndicators)
            indicator.SetVisible(false);
        // The state outlives the player's rig: another one may have left it.
        SetBeat(0);
    }

    public void Show(Vector3 from, Vector3 velocity)
    {
        eye = from;
        activeMissiles.Sort(nearestFirst);
        for (int i = 0; i < missileIndicators.Count; i++)
        {
            bool isShown = i < activeMissiles.Count;
            missileIndicators[i].SetVisible(isShown);
            if (isShown)
                Mark(missileIndicators[i], activeMissiles[i]);
        }
        Beat(velocity);
    }

    // It grows faster, never slower, until the danger is over.
    private void Beat(Vector3 velocity)
    {
        int wanted = FindBeat(velocity);
        if (wanted > 0)
            calmAt = Clock.Time + SecondsToCalm;
        if (wanted > beat || (wanted == 0 && beat > 0 && Clock.Time >= calmAt))
            SetBeat(wanted);
    }

    private int FindBeat(Vector3 velocity)
    {
        foreach (var missile in activeMissiles)
        {
            if (!Comes(missile, velocity))
                continue;
            return Vector3.Distance(missile.Position, eye) switch
            {
                < AtHand => 3,
                < Near => 2,
                _ => 1,
            };
        }
        return 0;
    }

    // Some fights always have a missile in the air: most fly past him or are far away.
    private bool Comes(IDisplayedMissile missile, Vector3 velocity)
    {
        var way = missile.Position - eye;
        var speed = missile.velocity - velocity;
        float nearestIn = Math.Clamp(-Vector3.Dot(way, speed) / Math.Max(speed.LengthSquared(), 1), 0, SecondsAhead);
        return (way + speed * nearestIn).Length() < missile.explosionRange + Berth;
    }

    private void SetBeat(int next)
    {
        beat = next;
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
