namespace Vorax.Multiplayer;

/// <summary>What a player can do, one part for each ability.</summary>
public interface IPlayerController
{
    ZipController? zip { get; set; }

    PlayerAvatar? avatar { get; }
}
