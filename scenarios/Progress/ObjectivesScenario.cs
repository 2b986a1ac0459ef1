/*
 * Tests the campaign's stars in two ways. Judge needs no match: for each star of each adventure
 * level it has Record make up two finished sessions, one that should earn the star and one that
 * should miss it, and hands both to the star's own Validate. Play then takes a bot through the
 * first level and looks at the stars in the popup, in the pause menu and in the save. Script runs
 * both in this order once the menu is up.
 */
using Vorax.Content;
using static Vorax.Campaign.ComparisonObjectiveBase;
using static Vorax.Campaign.GameSessionInfo;
using Condition = Vorax.Campaign.GameManager.GameCompleteCondition;

namespace Vorax.Scenarios;

/// <summary>Shows that each star of the campaign can be earned and can be missed, and the stars before, in and after a match.</summary>
public sealed class ObjectivesScenario : Scenario
{
    /// <summary>More than any objective asks for.</summary>
    private const int Plenty = 500;

    /// <summary>Nobody needs less than a minute for a level, or more than this.</summary>
    private const float Quick = 61;
    private const float Slow = 1200;

    private MatchGuest guest = null!;

    public override string Name => "objectives";

    public override string About => "each star of the campaign, earned and missed, and what the player is told about them";

    public override float Seconds => 200;

    public override void Build() => World.Scenes.Load(GameContent.FirstScene);

    public override IEnumerator<Wait> Script()
    {
        guest = new MatchGuest(World, Player);
        yield return Wait.Run(guest.WaitForMenu());
        foreach (var level in LevelManager.Instance.adventureLevels.levelList)
            Judge(level);
        yield return Wait.Run(Play());
    }

    private void Judge(LevelData level)
    {
        Check($"{level.levelName}_stars", level.objectives.Count == 3, $"it has {level.objectives.Count}");
        for (int i = 0; i < level.objectives.Count; i++)
        {
            var star = level.objectives[i];
            string name = star.GetObjectiveName().GetValue();
            Check($"{level.levelName}_{i + 1}_named", name != "" && !name.Contains('['), $"it reads \"{name}\"");
            Check($"{level.levelName}_{i + 1}_can_be_earned", star.Validate(Record(level, star, meets: true)), name);
            Check($"{level.levelName}_{i + 1}_can_be_missed", !star.Validate(Record(level, star, meets: false)), name);
        }
    }

    /// <summary>A match that ended well and did all, or nothing, of what the star asks.</summary>
    private static GameSessionInfo Record(LevelData level, ObjectiveData star, bool meets)
    {
        bool asksForMany = star is ComparisonObjectiveBase { comparisonType: ComparisonTypes.GreaterThanOrEqual or ComparisonTypes.GreaterThan };
        // Much of everything meets a star that asks for many and fails one that asks for few. For
        // a less-than star asksForMany is false, so meets: true gives hasMuch false, and meets:
        // false gives true.
        bool hasMuch = meets == asksForMany;
        // The end state follows the game mode, because survival is over only when the player is
        // killed and a timed match when time runs out. Only a GameDurationObjective can get the
        // Slow duration.
        var record = new GameSessionInfo
        {
            levelData = level,
            gameCompleteState = level.gameMode switch
            {
                GameManager.GameMode.Survival => Condition.PlayerKilled,
                GameManager.GameMode.Timed => Condition.TimeOut,
                _ => Condition.LevelComplete,
            },
            gameDuration = star is GameDurationObjective && hasMuch ? Slow : Quick,
            score = hasMuch ? int.MaxValue : 0,
            playerHealth = hasMuch ? 10 : 1,
            shards = hasMuch ? Plenty : 1,
            completeKills = hasMuch ? Plenty : 0,
            levelLoops = hasMuch ? Plenty : 0,
        };
        if (!hasMuch)
            return record;
        if (star is KillObjective kills)
            record.killReports = [.. Enumerable.Repeat(Kill(kills), Plenty)];
        if (star is DamageObjective hits)
            record.damageReports = [.. Enumerable.Repeat(Hit(hits), Plenty)];
        return record;
    }

    /// <summary>
    /// Takes the first killer and victim that the star names. Where it names none, or leaves the
    /// damage type open, a player, a grunt and a projectile are used.
    /// </summary>
    private static KillReport Kill(KillObjective asked) => new(
        ClassOf(asked.killers) ?? typeof(GrapplePlayer),
        ClassOf(asked.victims) ?? typeof(Grunt),
        asked.requireDamageType ? asked.damageType : DamageTypes.Projectile,
        0.5f);

    /// <summary>
    /// Unlike the killer in Kill, the damager has no fallback and is null when the star names none.
    /// </summary>
    private static DamageReport Hit(DamageObjective asked) => new(
        ClassOf(asked.damagers),
        ClassOf(asked.victims) ?? typeof(Grunt),
        asked.requireDamageType ? asked.damageType : DamageTypes.Projectile,
        1,
        1);

    /// <summary>
    /// Looks at the first template only and gives the runtime type of its PlayerEntity; null when
    /// the list is empty or the template has no such component.
    /// </summary>
    private static Type? ClassOf(List<Template> templates) => templates.FirstOrDefault()?.Specimen.Get<PlayerEntity>()?.GetType();

    /// <summary>The first level, as somebody meets its stars.</summary>
    private IEnumerator<Wait> Play()
    {
        yield return Wait.Run(new Clicker(World, Player).Click("menu_play"));
        yield return Wait.RealSeconds(1);
        Mark("in the menu");
        yield return Wait.Run(guest.Enter(LevelManager.Instance.adventureLevels.levelList[0]));
        yield return Wait.Run(guest.WaitForPopup());
        yield return Wait.RealSeconds(1);
        Mark("before");
        var board = guest.Match.levelStartPopup!.levelObjectivesMenuController!;
        Check("popup_shows_stars", board.selectedObjectivesInfo.Count == 3, $"{board.selectedObjectivesInfo.Count} of 3");
        yield return Wait.Run(guest.GetReady());
        var bot = FightBot.Expert(guest.Rig, Player);
        yield return Wait.Run(guest.Begin(bot));
        for (double end = World.Clock.Time + 8; World.Clock.Time < end;)
        {
            bot.Play();
            yield return Wait.Frame;
        }
        bot.Stop();
        guest.Rig.pauseMenuController!.Pause();
        yield return Wait.RealSeconds(1);
        Mark("in a pause");
        var pause = guest.Rig.pauseMenuController.levelObjectivesMenuController!;
        Check("pause_tells_progress", pause.selectedObjectivesInfo.TrueForAll(static row => row.objectiveProgress is not null), "a star does not say how far the match has come");
        guest.Rig.pauseMenuController.Resume();
        yield return Wait.RealSeconds(4);
        // Added before EndGame, so that the score is already high when the match closes, however
        // little the bot has earned.
        ScoreManager.Instance!.levelPoints += 300_000;
        guest.Match.EndGame(Condition.LevelComplete);
        yield return Wait.Run(guest.WaitForReview());
        yield return Wait.RealSeconds(0.5f);
        Mark("after");
        // The level played was levelList[0], so that entry must be the one saved as Level_1-1.
        // Index 0 is its first star; the count is tested first because indexing an empty list
        // would throw.
        var stored = ProgressManager.GetLevelProgress("Level_1-1").objectiveStarUnlocksNormal;
        Check("stars_are_stored", stored.Count > 0 && stored[0], "the score's star is not in the save");
    }
}
