namespace Vorax.Campaign;

/// <summary>What a place may be used for.</summary>
public sealed record PlayerSpawnConfiguration(PlayerSpawn playerSpawn)
{
    public bool start { get; init; } = true;

    public bool respawn { get; init; } = true;

    public TeamMask allowedTeams { get; init; } = TeamMask.Neutral;

    public GameManager.GameModeMask allowedGameModes { get; init; } = GameManager.GameModeMask.All;
}
