namespace Vorax;

/// <summary>
/// Counts blows that fall at a steady pace: as many in a second however long the frames are. Waiting for each one instead
/// would round it up to the next frame.
/// </summary>
/// <param name="interval">Seconds from blow to blow.</param>
/// <param name="startsAtOnce">The first one falls at the first <see cref="Advance"/>.</param>
public struct Ticks(float interval, bool startsAtOnce = false)
{
    /// <summary>Seconds since the last blow.</summary>
    public float waited { get; private set; } = startsAtOnce ? interval : 0;

    /// <summary>Lets time pass and tells how many blows fell in it.</summary>
    public int Advance(float seconds)
    {
        waited += seconds;
        int blows = (int)(waited / interval);
        waited -= blows * interval;
        return blows;
    }
}
