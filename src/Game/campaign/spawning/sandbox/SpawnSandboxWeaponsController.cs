namespace Vorax.Campaign;

/// <summary>Lays out the weapons that the player knows, and a lock for each that he doesn't.</summary>
public sealed class SpawnSandboxWeaponsController : Component
{
    public Definition[] definitions = [];

    public sealed record Definition
    {
        public required PlayerHand.HandObjects weaponId { get; init; }

        public required SpawnController spawnController { get; init; }

        /// <summary>Shown in place of the weapon.</summary>
        public required GameObject gameObjectLocked { get; init; }
    }

    protected override void OnStart()
    {
        foreach (var definition in definitions)
        {
            bool isLocked = CodexProgressManager.IsWeaponLocked(definition.weaponId);
            definition.gameObjectLocked.SetActive(isLocked);
            if (!isLocked)
                definition.spawnController.Spawn();
        }
    }
}
