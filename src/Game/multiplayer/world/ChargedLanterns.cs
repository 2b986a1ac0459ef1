namespace Vorax.Multiplayer;

/// <summary>
/// Lanterns that are under current now and then. The charge runs along them by the time that all share, so that it is alike on every
/// screen, and there is always a way around it.
/// </summary>
public sealed class ChargedLanterns : Component
{
    /// <summary>Seconds from one charge of a lantern to the next, and how long it lasts.</summary>
    public double period = 16;
    public double charge = 4;

    /// <summary>In the order in which the charge passes them; so many later it has come round.</summary>
    public IReadOnlyList<HookPoint> lanterns = [];
    public int inTurns = 4;

    public bool IsCharged(int lantern, double time) => (time + period * (lantern % inTurns) / inTurns) % period < charge;

    protected override void OnFrame()
    {
        double now = World.Network?.Time ?? Clock.Time;
        for (int i = 0; i < lanterns.Count; i++)
        {
            bool isCharged = IsCharged(i, now);
            if (lanterns[i].electrified != isCharged)
                lanterns[i].electrified = isCharged;
        }
    }
}
