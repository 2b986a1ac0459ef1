namespace Vorax.Multiplayer;

/// <summary>Carries bodies without identity that can be hit, such as shields and the units of a stream. Their numbers begin at 1.</summary>
public interface IBodies : IBodyHost
{
    /// <summary>False for those that all machines show where they truly are.</summary>
    bool areSeenLate => true;

    ushort NumberOf(Collider struck);

    /// <summary>None: there is none with that number now.</summary>
    PlayerEntity? Find(ushort number);
}
