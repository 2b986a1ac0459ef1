namespace Vorax.Multiplayer;

/// <summary>Carries bodies without identity that can be hit, such as shields and the units of a stream. Their numbers begin at 1.</summary>
public interface IBodies : IBodyHost
{
    ushort NumberOf(Collider struck);

    /// <summary>How far from its place a body can be hit.</summary>
    float ReachOf(ushort number);

    void Strike(ushort number, in Blow blow);
}
