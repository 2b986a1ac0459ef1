using System.Numerics;
using Vorax.Engine;
using Vorax.HUD;

namespace Vorax.Campaign.HUD;

/// <summary>Marks the nearest missiles and sounds the alarm, though never all the time.</summary>
public sealed class MissileWarnings : Component
{
    private const double missileAlertSoundRefireDelay = 6;

    /// <summary>One for each missile that can be shown at once.</summary>
    public List<HUDIndicator> missileIndicators = [];

    private readonly List<IDisplayedMissile> activeMissiles = [];
    private double lastMissileAlertSoundTime = double.NegativeInfinity;
    private Vector3 eye;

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
        SortByDistance();
        for (int i = 0; i < missileIndicators.Count; i++)
        {
            bool isShown = i < activeMissiles.Count && !isPaused;
            missileIndicators[i].SetVisible(isShown);
            if (isShown)
                Mark(missileIndicators[i], activeMissiles[i]);
        }
    }

    // Nearly in order already, since they were in the frame before. List.Sort would make garbage in each.
    private void SortByDistance()
    {
        for (int i = 1; i < activeMissiles.Count; i++)
        {
            var missile = activeMissiles[i];
            float distance = Vector3.DistanceSquared(missile.Position, eye);
            int place = i;
            for (; place > 0 && Vector3.DistanceSquared(activeMissiles[place - 1].Position, eye) > distance; place--)
                activeMissiles[place] = activeMissiles[place - 1];
            activeMissiles[place] = missile;
        }
    }

    private void Mark(HUDIndicator indicator, IDisplayedMissile missile)
    {
        float distance = Vector3.Distance(missile.Position, eye);
        indicator.SetDistanceAndLifespan(distance, missile.remainingLifespan);
        indicator.SetWarningActive(distance <= missile.explosionRange);
        indicator.Position = missile.Position;
    }
}
