namespace Vorax.Multiplayer;

public sealed partial class NetworkedPlayerData
{
    // Each wears what nobody else here does, so that others know him from afar.
    private void ChooseColor()
    {
        int free = 0;
        while (IsWorn(free))
            free++;
        uniqueColorID.Set(free);
        colorState.Set(ColorState.Unique);
    }

    private bool IsWorn(int color)
    {
        foreach (var identity in World.Network!.Objects)
        {
            if (identity.Get<NetworkedPlayerData>() is { } other && other.colorState == ColorState.Unique && other.uniqueColorID == color)
                return true;
        }
        return false;
    }
}
