using Vorax.Engine;

namespace Vorax.Campaign;

public sealed partial class SpawnManager
{
    public List<GameObject> playerRespawnPoints { get; } = [];

    /// <summary>Puts the player at one of the respawn points, by chance.</summary>
    public void MovePlayerToRespawnPosition()
    {
        if (playerRespawnPoints.Count == 0 || EntityManager.Instance?.player.OrNone() is not { } player)
            return;
        var point = playerRespawnPoints[World.Random.Range(0, playerRespawnPoints.Count)];
        player.Object.SetPose(point.Position, point.Rotation);
    }
}
