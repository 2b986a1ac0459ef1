/*
 * Plays matches with a bot to unlock achievements, then opens a second world on the same storage
 * to see what is left of them. Build puts the storage into a temporary folder; Script subscribes,
 * grants the stars and wins the last levels of the zones at the chosen difficulties, fewer in
 * short or picture runs; Finish runs the restart check and removes the folder. The list told,
 * filled by the listener, decides in Win whether the counted achievements still need filling, and
 * lets Tell compare what was announced with what is unlocked.
 */
using System.Globalization;
using Vorax.Content.Boot;
using Vorax.Content;
using Condition = Vorax.Campaign.GameManager.GameCompleteCondition;
using Difficulty = Vorax.LevelSettings.Difficulty;

namespace Vorax.Scenarios;

/// <summary>Everything that a player can be remembered for is earned, told once, and still there after a restart.</summary>
public sealed class AchievementsScenario : Scenario
{
    /// <summary>Who lasts longer has won even where the end is certain.</summary>
    private const float LongEnough = GameSessionInfo.survivalModeMinimumTime + 1;

    private string folder = "";
    private readonly List<string> told = [];
    private MatchGuest guest = null!;

    public override string Name => "achievements";

    public override string About => "every achievement earned, told and found again";

    public override float Seconds => 6000;

    private static AchievementManager Manager => AchievementManager.Instance!;

    public override void Build()
    {
        folder = Directory.CreateTempSubdirectory("vorax").FullName;
        // In place before the first scene is loaded, because CheckRestart hands this same storage
        // to the second world and expects to find there what was earned here.
        World.Storage = new FolderStorage(folder);
        PersistentData.RunOnStart();
        World.Scenes.Load(GameContent.FirstScene);
    }

    public override IEnumerator<Wait> Script()
    {
        guest = new MatchGuest(World, Player);
        yield return Wait.Run(guest.WaitForMenu());
        while (!Manager.achievements.Any(static achievement => achievement.enabled))
            yield return Wait.Frame;
        // Subscribed before any progress is granted below; an unlock that came earlier would be
        // missing from told and break the comparison in Tell.
        Manager.OnAchievementUnlocked += achievement => told.Add(achievement.apiName);
        ProgressManager.SetLessonFlown();
        ReachAllStars();
        foreach (var difficulty in Measures ? Enum.GetValues<Difficulty>() : [Difficulty.Normal])
        {
            LevelSettings.difficulty = difficulty;
            foreach (var last in SomeOf(LastLevels))
                yield return Wait.Run(Win(last));
        }
        if (Measures)
            Tell();
    }

    public override void Finish()
    {
        (PlatformManager.Instance!.services as IDisposable)?.Dispose();
        if (Measures)
            CheckRestart();
        // Storage moves to memory before the folder goes, so that a late save does not look for a
        // deleted folder. The restart check has to come before both.
        World.Storage = new MemoryStorage();
        Directory.Delete(folder, recursive: true);
    }

    private static List<LevelData> LastLevels => [.. LevelManager.Instance.zones.Where(static zone => zone.levelList.Count > 0).Select(static zone => zone.levelList[^1])];

    private static void ReachAllStars()
    {
        foreach (var level in LevelManager.Instance.adventureLevels.levelList)
            ProgressManager.SetLevelProgress(new() { levelName = level.levelName, objectiveStarUnlocksHard = level.objectives.ConvertAll(static _ => true) });
    }

    private IEnumerator<Wait> Win(LevelData level)
    {
        yield return Wait.Run(guest.Enter(level));
        yield return Wait.Run(guest.GetReady());
        var bot = new FightBot(guest.Rig, Player);
        guest.Rig.invulnerable = guest.Rig.immuneToFallThreshold = true;
        yield return Wait.Run(guest.Begin(bot));
        if (told.Count < 2)
            yield return Wait.Run(EarnInFight(bot));
        // Survival levels are played one second past the minimum time, others for a single second,
        // before the win is declared.
        for (double end = World.Clock.Time + (level.gameMode == GameManager.GameMode.Survival ? LongEnough : 1); World.Clock.Time < end;)
        {
            bot.Play();
            yield return Wait.Frame;
        }
        bot.Stop();
        guest.Rig.invulnerable = guest.Rig.immuneToFallThreshold = false;
        ScoreManager.Instance!.EarnLevelPoints(100);
        guest.Match.EndGame(Condition.LevelComplete);
        yield return Wait.Run(guest.WaitForReview());
    }

    private IEnumerator<Wait> EarnInFight(FightBot bot)
    {
        int shown = told.Count;
        foreach (var achievement in Manager.achievements.Where(static achievement => achievement.goal > 0))
        {
            // Starts from what is already counted, so 3 of 10 takes 7 more steps. For an
            // achievement that Count cannot serve, the loop passes without effect.
            for (ulong i = achievement.count; i < achievement.goal; i++)
                Count(achievement);
            // Only picture runs go on from here, and only after something new was told: they play
            // two seconds more while the news can show, then mark the moment.
            if (told.Count == shown || Measures)
                continue;
            shown = told.Count;
            for (double end = World.Clock.Time + 2; World.Clock.Time < end;)
            {
                bot.Play();
                yield return Wait.Frame;
            }
            Mark($"fight {shown}");
        }
    }

    private static void Count(AchievementBase achievement)
    {
        if (achievement is ShardsCollection)
            ScoreManager.Instance!.AddShard();
        else if (ClassOf(achievement) is { } enemy)
            EntityManager.Instance!.ReportKill(null, Make(enemy), DamageTypes.Projectile);
    }

    /// <summary>
    /// The class name must be followed at once by _Destroy_: a class Grunt would fit
    /// Grunt_Destroy_10 but not GruntLeader_Destroy_10. Null means that no class fits, which
    /// IsWaiting accepts as a reason to be missing.
    /// </summary>
    private static Type? ClassOf(AchievementBase achievement) => Array.Find(
        typeof(PlayerEntity).Assembly.GetTypes(),
        type => type.IsSubclassOf(typeof(PlayerEntity)) && achievement.apiName.StartsWith(type.Name + "_Destroy_", StringComparison.Ordinal));

    // It need not live to be reported.
    private static PlayerEntity Make(Type enemy) =>
        (PlayerEntity)typeof(GameObject).GetMethod(nameof(GameObject.Add))!.MakeGenericMethod(enemy).Invoke(new GameObject(enemy.Name), null)!;

    private void Tell()
    {
        var missing = Manager.achievements.Where(static achievement => !achievement.unlocked).ToList();
        var waiting = missing.FindAll(IsWaiting);
        Figure("achievements", Manager.achievements.Count, "in all");
        Figure("earned", Manager.achievements.Count - missing.Count, "of them");
        Figure("waiting", waiting.Count, "for enemies and objectives that are still to come");
        Check("all_can_be_earned", waiting.Count == missing.Count, string.Join(", ", missing.Except(waiting).Select(static achievement => achievement.apiName)));
        Check("each_is_told_once", told.Distinct().Count() == told.Count && told.Count == Manager.achievements.Count - missing.Count, $"{told.Count} were told");
        Check("each_has_a_title", Manager.achievements.All(static achievement => !achievement.title().Contains('_')), "a text is missing");
    }

    private static int Objectives => LevelManager.Instance.adventureLevels.levelList.Sum(static level => level.objectives.Count);

    /// <summary>
    /// Tells whether a locked achievement has an excuse. With 40 objectives in the campaign, a
    /// count achievement ending in _50 waits and one ending in _40 does not; the last part of that
    /// name must be a number, or parsing throws.
    /// </summary>
    private bool IsWaiting(AchievementBase achievement) => achievement switch
    {
        // A short look does not go to every zone.
        LevelCompletion => !SomeOf(LastLevels).Any(level => achievement.apiName.Contains(level.levelName, StringComparison.Ordinal)),
        EnemiesKilled => ClassOf(achievement) is null,
        ObjectiveCount => int.Parse(achievement.apiName.Split('_')[^1], CultureInfo.InvariantCulture) > Objectives,
        ObjectivesComplete => Objectives == 0,
        _ => false,
    };

    private void CheckRestart()
    {
        // Read into a list before the next world is entered, because Manager then leads to that
        // world's achievements.
        var earned = Manager.achievements.Where(static achievement => achievement.unlocked).Select(static achievement => achievement.apiName).ToList();
        using var next = new World { Storage = World.Storage };
        using var turn = next.Enter();
        GameContent.Register(next);
        LastingSystems.Ensure();
        int toldAgain = 0;
        Manager.OnAchievementUnlocked += _ => toldAgain++;
        // Gives loading up to 200 rounds of 10 milliseconds, about two seconds of real time, and
        // stops as soon as one achievement is back.
        for (int i = 0; i < 200 && !Manager.achievements.Any(static achievement => achievement.unlocked); i++)
        {
            Thread.Sleep(10);
            next.Frame(0.01f);
        }
        // Repeats progress already made, so that a second announcement would show up in toldAgain.
        ProgressManager.SetLessonFlown();
        next.Frame(0.01f);
        var found = Manager.achievements.Where(static achievement => achievement.unlocked).Select(static achievement => achievement.apiName).ToList();
        Check("they_survive_a_restart", earned.SequenceEqual(found), $"{found.Count} of {earned.Count} are left");
        Check("nothing_is_told_again", toldAgain == 0, $"{toldAgain} were told again");
    }
}
