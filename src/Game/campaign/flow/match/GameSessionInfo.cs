namespace Vorax.Campaign;

/// <summary>One match as it went: what was played, how it ended, the score and what led to it.</summary>
public sealed class GameSessionInfo
{
    /// <summary>Who survives longer than this has won, whatever the end.</summary>
    public const float survivalModeMinimumTime = 60;

    public LevelData? levelData;
    public LevelSettings.Difficulty difficulty;
    public GameManager.GameCompleteCondition gameCompleteState;

    /// <summary>Whoever only flew about has survived nothing.</summary>
    public bool isWithoutEnemies;
    public long score;

    /// <summary>The best that was known before this match.</summary>
    public long priorHighscore;
    public long redTeamScore;
    public long blueTeamScore;
    public ulong xpReward;
    public ulong creditsReward;
    public PlayerLevel? playerLevelPrevious;
    public PlayerLevel? playerLevel;
    public int shards;
    public int completeKills;
    public float playerHealth;

    /// <summary>That would have ended the match on any difficulty but Easy.</summary>
    public int falls;
    public int pistolShotsLeft;
    public int pistolShotsRight;
    public float averageSpeed;
    public float gameDuration;
    public int waves;
    public int levelLoops;
    public List<ReboundReport> reboundReports = [];
    public List<DamageReport> damageReports = [];
    public List<KillReport> killReports = [];
    public StuntsReport stuntsReport = new();

    public bool scoreIsValid
    {
        get
        {
            if (levelData is null || GameManagerUtility.IsMultiplayer(levelData.gameMode))
                return false;
            bool hasEnded = gameCompleteState != GameManager.GameCompleteCondition.Incomplete;
            return levelData.gameMode switch
            {
                GameManager.GameMode.Endless => hasEnded,
                GameManager.GameMode.Survival => hasEnded && !isWithoutEnemies && gameDuration > survivalModeMinimumTime,
                _ => hasEnded && gameCompleteState is not (
                    GameManager.GameCompleteCondition.PlayerFell or GameManager.GameCompleteCondition.PlayerKilled
                    or GameManager.GameCompleteCondition.ObjectiveDestroyed),
            };
        }
    }

    public bool succeeded => scoreIsValid;

    /// <summary>Enemies that the player destroyed, with those to which the fire spread; parts of a larger one do not count.</summary>
    public int kills => killReports.Count(static report =>
        (report.killingEntity == typeof(GrapplePlayer) || report.isByBomb || report.damageType == DamageTypes.KillSphere)
        && typeof(GrappleEnemy).IsAssignableFrom(report.killedEntity) && !report.isOfPart);

    /// <summary>Of a larger enemy, destroyed by the player.</summary>
    public int brokenParts => killReports.Count(static report => report.killingEntity == typeof(GrapplePlayer) && report.isOfPart);

    public bool redTeamWon => redTeamScore > blueTeamScore;

    public bool blueTeamWon => blueTeamScore > redTeamScore;

    public bool gameIsADraw => redTeamScore == blueTeamScore;

    /// <summary>For each objective of the level whether this match has reached it.</summary>
    public List<bool> objectives => levelData?.objectives.ConvertAll(objective => objective.Validate(this)) ?? [];

    public List<ObjectiveData.ObjectiveProgress> objectivesProgress =>
        levelData?.objectives.ConvertAll(objective => objective.GetProgress(this)) ?? [];

    public LeaderboardExtraData GetLeaderboardExtraData() => new()
    {
        gameDuration = gameDuration,
        waves = waves,
        shards = shards,
        pistolShotsLeft = pistolShotsLeft,
        pistolShotsRight = pistolShotsRight,
        voraxKills = killReports.Count(static report => report.killedEntity == typeof(VoraxUnit)),
        completeKills = completeKills,
        averageSpeed = averageSpeed,
    };

    // Reports name the classes of those involved, never the entities: those go back to their pools.

    public readonly record struct DamageReport(Type? damagingEntity, Type? damagedEntity, DamageTypes damageType, float damage, float timeScale);

    public readonly record struct KillReport(Type? killingEntity, Type? killedEntity, DamageTypes damageType, float timeScale)
    {
        /// <summary>Several kinds may share a class.</summary>
        public PlayerEntity.PlayerEntityType killerKind { get; init; }

        /// <summary>The light of the player's bomb names nobody; whoever else throws grenades has a name.</summary>
        public bool isByBomb => killingEntity is null && damageType == DamageTypes.Grenade;

        public bool isOfPart => typeof(IBreakablePart).IsAssignableFrom(killedEntity);
    }

    /// <param name="isArenaBounds">Off the outer wall of the arena.</param>
    /// <param name="reboundedEntity">Who was thrown back.</param>
    public readonly record struct ReboundReport(bool isArenaBounds, Type? reboundedEntity);
}
