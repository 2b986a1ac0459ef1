namespace Vorax.Player;

/// <summary>What hangs on a hook point: a gun of this machine, or the rope of somebody whose gun is elsewhere.</summary>
public interface IRope
{
    GameObject Object { get; }

    /// <summary>Who feels it when the point is under current.</summary>
    PlayerEntity? owner { get; }
}
