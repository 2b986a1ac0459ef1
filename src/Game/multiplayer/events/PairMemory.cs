namespace Vorax.Multiplayer;

/// <summary>Remembers for a while that somebody wants nothing of somebody else.</summary>
internal sealed class PairMemory(double seconds)
{
    private readonly List<(NetworkReference One, NetworkReference Other, double Until)> pairs = [];

    public void Add(NetworkReference one, NetworkReference other, double now)
    {
        pairs.RemoveAll(pair => pair.Until < now);
        pairs.Add((one, other, now + seconds));
    }

    public bool Has(NetworkReference one, NetworkReference other, double now)
    {
        foreach (var pair in pairs)
        {
            if (pair.One == one && pair.Other == other && pair.Until >= now)
                return true;
        }
        return false;
    }
}
