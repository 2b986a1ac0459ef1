namespace Vorax.Entities;

/// <summary>Who has just been hurt by something, and is spared by it for a while.</summary>
public sealed class Spared
{
    private readonly List<(PlayerEntity Whom, double Until)> spared = [];

    /// <summary>False while he is spared; else he is from now on.</summary>
    public bool MayHurt(PlayerEntity whom, double now, float seconds)
    {
        for (int i = spared.Count - 1; i >= 0; i--)
        {
            if (spared[i].Until <= now)
                spared.RemoveAt(i);
            else if (spared[i].Whom == whom)
                return false;
        }
        spared.Add((whom, now + seconds));
        return true;
    }
}
