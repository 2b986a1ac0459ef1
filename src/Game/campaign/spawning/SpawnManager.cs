using Vorax.Engine;

namespace Vorax.Campaign;

/// <summary>Knows where things enter a level.</summary>
public sealed partial class SpawnManager : Singleton<SpawnManager>
{
    public List<GameObject> playerRespawnPoints { get; } = [];

    protected override void Initialize() { }

    /// <summary>Puts the player at one of the respawn points, by chance.</summary>
    public void MovePlayerToRespawnPosition()
    {
        if (playerRespawnPoints.Count == 0 || EntityManager.Instance.OrNone()?.player.OrNone() is not { } player)
            return;
        var point = playerRespawnPoints[World.Random.Range(0, playerRespawnPoints.Count)];
        player.Object.SetPose(point.Position, point.Rotation);
    }
}
