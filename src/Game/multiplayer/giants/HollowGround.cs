namespace Vorax.Multiplayer;

/// <summary>
/// A room far below the bowl of a hub, where a giant keeps his heart. Who is in it is a matter of his place alone: nothing has to be
/// taken back when somebody dies there, leaves or is called away.
/// </summary>
public sealed class HollowGround : HubGround
{
    /// <summary>No fall leads so far down.</summary>
    public const float Deep = -100;

    public float radius;

    /// <summary>Where those come back who die while nobody may be here.</summary>
    public HubGround above = null!;

    /// <summary>On the server: somebody may be here now.</summary>
    public bool isOpen { get; set; }

    public override HubGround whereOneReturns => isOpen ? this : above;

    public override bool Holds(PlayerBody player) => IsWithin(player.Position);

    public bool IsWithin(Vector3 place) => Vector3.DistanceSquared(place, middle) < radius * radius;
}
