namespace Vorax.Campaign;

/// <summary>For those who build the game: in debug mode the key G throws shards about.</summary>
public sealed class PointsMultiplierTestSpawner : Component
{
    // Straight up they would come back, straight down they would be lost.
    private const float SteepestUp = 0.95f;
    private const float SteepestDown = 0.75f;

    public Template? prefab;
    public int numberToSpawn;
    public float initialVelocity = 50;

    protected override void OnFrame()
    {
        if (GameSettingsManager.gameMode != GameSettingsManager.GameModes.Debug || !World.Devices[Control.G].Pressed)
            return;
        for (int i = 0; i < numberToSpawn; i++)
            SimplePool.Spawn(prefab, Position, Quaternion.Identity)?.Get<ShardPickup>()?.SetInitialVelocity(DrawDirection() * initialVelocity);
    }

    private Vector3 DrawDirection()
    {
        Vector3 direction;
        do
            direction = World.Random.OnUnitSphere;
        while (direction.Y is > SteepestUp or < -SteepestDown);
        return direction;
    }
}
