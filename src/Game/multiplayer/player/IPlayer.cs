namespace Vorax.Multiplayer;

/// <summary>A player as everybody else sees him, whether he sits here or elsewhere.</summary>
public interface IPlayer : IEntity
{
    IPlayerController? controller { get; }
}
