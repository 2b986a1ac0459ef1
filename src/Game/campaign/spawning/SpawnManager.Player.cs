namespace Vorax.Campaign;

// Where the player stands when a match begins, and after a fall.
public sealed partial class SpawnManager
{
    public PlayerSpawnList? playerSpawnList;

    /// <summary>Used when the list has no start point.</summary>
    public GameObject? playerSpawnFallbackTransform;

    /// <summary>Used when the list has no respawn point.</summary>
    public GameObject? playerRespawnFallbackTransform
    {
        get => ground.returnPlace;
        set => ground.returnPlace = value;
    }

    public void MovePlayerToStartPosition() => MovePlayerToSpawnPosition(isRespawn: false, playerSpawnFallbackTransform);

    public void MovePlayerToRespawnPosition() => MovePlayerToSpawnPosition(isRespawn: true, playerRespawnFallbackTransform);

    public void MovePlayerToSpawnPosition(bool isRespawn, GameObject? fallbackTransform)
    {
        if (EntityManager.Instance?.player.OrNone() is not { } player)
            return;
        if (playerSpawnList is { } points && points.GetRandomSpawn(isRespawn, Team.Neutral, out var point))
            player.Object.SetPose(point.position, point.rotation);
        else if (fallbackTransform is not null)
            player.Object.SetPose(fallbackTransform.Position, fallbackTransform.Rotation);
    }
}
