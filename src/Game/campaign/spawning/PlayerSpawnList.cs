using System.Diagnostics.CodeAnalysis;

namespace Vorax.Campaign;

/// <summary>All places of a level where a player can begin or come back.</summary>
public sealed class PlayerSpawnList : Component
{
    public List<PlayerSpawnConfiguration> spawns = [];

    public List<PlayerSpawn> GetValidSpawns(Team team, bool requireStart, bool requireRespawn)
    {
        var teamBit = (TeamMask)(1 << (int)team);
        var modeBit = (GameManager.GameModeMask)(1 << (int)(GameManager.Instance?.gameMode ?? default));
        var valid = new List<PlayerSpawn>();
        foreach (var configuration in spawns)
        {
            if ((configuration.start || !requireStart)
                && (configuration.respawn || !requireRespawn)
                && configuration.allowedTeams.HasFlag(teamBit)
                && configuration.allowedGameModes.HasFlag(modeBit))
                valid.Add(configuration.playerSpawn);
        }
        return valid;
    }

    public bool GetRandomSpawn(bool isRespawn, Team team, [NotNullWhen(true)] out PlayerSpawn? playerSpawn)
    {
        var valid = GetValidSpawns(team, requireStart: !isRespawn, requireRespawn: isRespawn);
        playerSpawn = valid.Count == 0 ? null : valid[World.Random.Range(0, valid.Count)];
        return playerSpawn is not null;
    }

    /// <summary>The nearest; of two equally near ones the one listed first.</summary>
    public bool GetClosestSpawn(Vector3 position, Team team, bool isRespawn, [NotNullWhen(true)] out PlayerSpawn? playerSpawn)
    {
        playerSpawn = GetValidSpawns(team, requireStart: !isRespawn, requireRespawn: isRespawn)
            .MinBy(candidate => Vector3.DistanceSquared(candidate.Position, position));
        return playerSpawn is not null;
    }
}
