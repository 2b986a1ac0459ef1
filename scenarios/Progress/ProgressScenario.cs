/*
 * Plays the start of the campaign with only the first lesson taken, and checks what UnlockManager
 * presents on the way and what reaches storage. Script is the fixed path: the codex, the first
 * level with the slow motion lesson, the second level left during a presentation, the third with
 * the zip lesson, then the save, a lesson broken off and the codex once more. Handlers on the
 * unlocks fill the list of presented names, which the later checks read by position and order. The
 * steps build on one another's progress, so their order matters.
 */
using Vorax.Content;
using Condition = Vorax.Campaign.GameManager.GameCompleteCondition;

namespace Vorax.Scenarios;

/// <summary>
/// A new player earns his first abilities, tips and pages of the codex, takes the lessons, leaves presentations in the middle, and finds
/// everything in his save.
/// </summary>
public sealed class ProgressScenario : Scenario
{
    private const float LongestLesson = 150;
    /// <summary>
    /// Counted on World.Clock.Time, while LongestLesson is counted on UnscaledTime.
    /// </summary>
    private const float LongestMatch = 90;

    /// <summary>Into a presentation, when all of it is there.</summary>
    private const float UntilShown = 2.9f;

    /// <summary>At another program: longer than a tip is shown.</summary>
    private const float TimeAway = 6;

    /// <summary>
    /// Unlock names in the order in which they were presented. The last entry is taken for the one
    /// on show, so it may only be read after something has been presented.
    /// </summary>
    private readonly List<string> presented = [];
    private MatchGuest guest = null!;
    private Clicker mouse = null!;

    public override string Name => "progress";

    public override string About => "a new player's first unlocks, tips, codex pages and lessons, and what is left of them in his save";

    public override float Seconds => 900;

    public override bool BeginsAnew => true;

    private static UnlockManager Registry => UnlockManager.Instance!;

    private GrapplePlayer Rig => guest.Rig;

    public override void Build()
    {
        // He has taken the first lesson, and nothing else.
        PersistentData.data.isTutorialCompleted = true;
        // Loaded after the flag is set, so that the scene starts with the first lesson already
        // taken.
        World.Scenes.Load(GameContent.FirstScene);
    }

    public override IEnumerator<Wait> Script()
    {
        guest = new MatchGuest(World, Player);
        mouse = new Clicker(World, Player);
        yield return Wait.Run(guest.WaitForMenu());
        // Attached before the first match; a presentation that came earlier would be missing from
        // the order checks and from CheckSave.
        foreach (var unlock in Registry.unlocks)
            unlock.onPrefabSpawn += _ => presented.Add(unlock.unlockName);
        yield return Wait.Run(ReadCodex("new"));

        yield return Wait.Run(Play(0, static match => match.wave >= 4));
        Check("first_level_without_abilities", !UnlockManager.hasSlowmo && !UnlockManager.hasZip, "an ability was there before it was earned");
        yield return Wait.Run(Win());
        yield return Wait.Run(Learn<SlowmoUnlockExperience>(ScorePoints));
        CheckOrder("Shard Tip", "Killstreak Tip", "Slowmo");
        Check("slow_motion_earned", UnlockManager.hasSlowmo && !UnlockManager.hasZip, "slow motion, and only that, comes after the first level");

        yield return Wait.Run(LeaveInTheMiddle(1));
        yield return Wait.Run(Play(2, static match => match.gameTime > GameSessionInfo.survivalModeMinimumTime + 2));
        yield return Wait.Run(Win());
        yield return Wait.Run(Learn<ZipUnlockExperience>(Zip));
        CheckOrder("Slowmo", "Codex Entity Zombie", "Zip");
        Check("zip_earned", UnlockManager.hasZip, "the zip comes after the third level");

        // Counted before LeaveLesson starts the slow motion unlock a second time on purpose.
        Check("each_once", presented.Count == presented.Distinct().Count(), string.Join(", ", presented));
        Figure("presented", presented.Count, "things");
        CheckSave();
        yield return Wait.Run(LeaveLesson());
        yield return Wait.Run(guest.BackToMenu());
        // What follows only marks codex pages and checks nothing, so a measuring run can stop
        // here.
        if (Measures)
            yield break;
        // Comes after CheckSave, which has to see only what the player earned himself.
        CodexProgressManager.CompleteProgress();
        yield return Wait.Run(ReadCodex("complete"));
    }

    private IEnumerator<Wait> ReadCodex(string state)
    {
        MainMenuManager.Instance!.SetMainMenu();
        yield return Wait.RealSeconds(0.5f);
        yield return Wait.Run(mouse.Click("menu_codex"));
        yield return Wait.RealSeconds(1);
        Mark($"codex {state} tips");
        foreach (string section in (string[])["enemies", "weapons"])
        {
            yield return Wait.Run(mouse.Click("codex_" + section));
            int pages = section == "enemies" ? Registry.enemyListData.enemyList.Count : Registry.weaponListData.weaponList.Count;
            for (int i = 0; i < pages; i++)
            {
                yield return Wait.RealSeconds(0.8f);
                // A new player's codex is marked on pages 1, 3 and 5 only, the complete one on
                // every page.
                if (state == "complete" || i is 0 or 2 or 4)
                    Mark($"codex {state} {section} {i + 1}");
                yield return Wait.Run(mouse.Click("codex_next"));
            }
        }
        yield return Wait.Run(mouse.Click("menu_back"));
        yield return Wait.RealSeconds(0.5f);
    }

    /// <summary>Plays a level without being able to die, and looks at whatever is presented.</summary>
    private IEnumerator<Wait> Play(int level, Predicate<GameManager> isEnough)
    {
        yield return Wait.Run(guest.Enter(LevelManager.Instance.adventureLevels.levelList[level]));
        yield return Wait.Run(guest.GetReady());
        var bot = FightBot.Expert(Rig, Player);
        yield return Wait.Run(guest.Begin(bot));
        // Having enough does not end the loop while unlocks are still triggered: at wave 4 with
        // one waiting, the bot plays on until it has been presented. The loop also ends when the
        // match is gone or inactive, or after LongestMatch.
        for (double end = World.Clock.Time + LongestMatch; guest.Match is { isActive: true } match && (!isEnough(match) || Registry.triggeredUnlocks.Count > 0) && World.Clock.Time < end;)
        {
            Rig.health = Rig.healthMax;
            Rig.immuneToFallThreshold = true;
            if (Registry.isPlayingExperience)
                yield return Wait.Run(Look(bot));
            bot.Play();
            yield return Wait.Frame;
        }
        bot.Stop();
    }

    private IEnumerator<Wait> Look(FightBot bot)
    {
        bot.Stop();
        // Taken before the wait, to compare with the speed afterwards: whoever came in at 40 must
        // leave with more than 20.
        var speed = Rig.rigidbody!.Velocity;
        yield return Wait.RealSeconds(UntilShown);
        Mark(presented[^1]);
        Check($"{presented[^1]}_holds_time", TimeManager.isPaused, "the fight goes on behind it");
        yield return Wait.Run(LookAway());
        // Timed by UnscaledTime because the presentation pauses the game. Pause is pressed again
        // and again, since a single press may come too early to count.
        for (double end = World.Clock.UnscaledTime + 5; Registry.isPlayingExperience && World.Clock.UnscaledTime < end;)
            yield return Wait.Run(Press(PlayerAction.Pause));
        Check($"{presented[^1]}_leads_on", !Registry.isPlayingExperience, "Escape does not lead on");
        // Another presentation may follow at once and keep time paused. Then this wait ends too,
        // and Play can look at the new one in its next round.
        while (TimeManager.isPaused && !Registry.isPlayingExperience)
            yield return Wait.Frame;
        Check($"{presented[^1]}_keeps_speed", Rig.state == GrapplePlayer.PlayerState.Play && Rig.rigidbody.Velocity.Length() > speed.Length() * 0.5f, "the player lost his speed");
    }

    private IEnumerator<Wait> LookAway()
    {
        // The position in the announcer's sound is read just before the focus goes and again while
        // it is still away. If the two differ, the voice went on without a listener.
        int told = ToldSoFar();
        World.Headset.HasFocus = false;
        yield return Wait.RealSeconds(TimeAway);
        Check($"{presented[^1]}_waits_for_its_reader", Registry.isPlayingExperience && ToldSoFar() == told, "it was told to nobody");
        World.Headset.HasFocus = true;
    }

    private int ToldSoFar() => World.Sound.PositionOf(AudioManager.Instance!.announcerSubtitles!.playingId);

    /// <summary>
    /// Waits in real seconds, so it also works while the game is paused. The gap after the release
    /// keeps two presses in a row from running together.
    /// </summary>
    private IEnumerator<Wait> Press(PlayerAction action)
    {
        Player.Hold(action);
        yield return Wait.RealSeconds(0.05f);
        Player.Release(action);
        yield return Wait.RealSeconds(0.1f);
    }

    /// <summary>
    /// Returns after 30 seconds even if nothing is presented; the check at the start of Learn then
    /// reports the missing lesson.
    /// </summary>
    private IEnumerator<Wait> Win()
    {
        guest.Match.EndGame(Condition.LevelComplete);
        for (double end = World.Clock.UnscaledTime + 30; !Registry.isPlayingExperience && World.Clock.UnscaledTime < end;)
            yield return Wait.Frame;
    }

    /// <summary>Takes a lesson as it asks for it.</summary>
    private IEnumerator<Wait> Learn<TLesson>(Func<FightBot, float, bool> act) where TLesson : AbilityLesson
    {
        string name = typeof(TLesson).Name.Replace("UnlockExperience", "").ToLowerInvariant();
        var lesson = World.FindAny<TLesson>();
        Check($"{name}_lesson_comes", lesson is not null, "the review went on without it");
        if (lesson is null)
            yield break;
        yield return Wait.RealSeconds(1);
        Mark($"{name} news");
        yield return Wait.RealSeconds(3);
        Mark($"{name} task");
        double start = World.Clock.UnscaledTime;
        // Gives up to four pictures, 4, 9, 14 and 19 seconds after the start; the next would fall
        // at 24, beyond the limit of 20.
        double nextPicture = start + 4;
        var bot = FightBot.Expert(Rig, Player);
        // The return to the Menu state is taken as the end of the lesson.
        while (Rig.state != GrapplePlayer.PlayerState.Menu && World.Clock.UnscaledTime < start + LongestLesson)
        {
            if (Rig.state == GrapplePlayer.PlayerState.Play)
                act(bot, (float)(World.Clock.UnscaledTime - start));
            if (World.Clock.UnscaledTime > nextPicture && nextPicture < start + 20)
            {
                Mark($"{name} lesson");
                nextPicture += 5;
            }
            yield return Wait.Frame;
        }
        bot.Stop();
        // The act functions hold keys of their own, such as Zip, besides those of the bot.
        Player.ReleaseAll();
        Figure($"{name}_lesson", World.Clock.UnscaledTime - start, "s");
        Check($"{name}_lesson_can_be_done", World.Clock.UnscaledTime < start + LongestLesson, "it never ended");
        yield return Wait.RealSeconds(1);
        Mark($"{name} done");
        for (double end = World.Clock.UnscaledTime + 10; Registry.isPlayingExperience && World.Clock.UnscaledTime < end;)
            yield return Wait.Run(Press(PlayerAction.Pause));
        Check($"{name}_lesson_can_be_left", !Registry.isPlayingExperience, "Escape does not lead out of it");
        yield return Wait.Run(guest.WaitForReview());
        Check($"{name}_review_comes_back", guest.IsReviewed, "the way on is closed");
    }

    /// <summary>Whoever does not like to be taught is back in the review at once.</summary>
    private IEnumerator<Wait> LeaveLesson()
    {
        yield return Wait.Run(guest.WaitForReview());
        // Started directly, because slow motion has already been earned and no match would bring
        // its lesson now.
        Registry.StartRoutine(Registry.slowmoUnlock!.DoUnlock());
        yield return Wait.RealSeconds(5);
        Check("lesson_runs", Rig.state == GrapplePlayer.PlayerState.Play, "nobody can play in it");
        yield return Wait.Run(Press(PlayerAction.Pause));
        yield return Wait.RealSeconds(0.5f);
        bool isBack = !Registry.isPlayingExperience && Rig.state == GrapplePlayer.PlayerState.Menu && guest.IsReviewed;
        // The lesson's endless slow motion must be switched off again as well, or it would carry
        // over into later matches.
        Check("lesson_can_be_left_in_the_middle", isBack && !LevelSettings.mods.infiniteSlowmo, "something of it stays behind");
    }

    private bool ScorePoints(FightBot bot, float seconds)
    {
        bot.Play();
        Player.Hold(PlayerAction.SlowMotion, Rig.isHooked ? 1 : 0);
        return true;
    }

    /// <summary>
    /// The key follows a beat of 1.2 seconds, down for the first half and up for the second: at 1.5
    /// seconds the remainder is 0.3 and it is held, at 2.0 it is 0.8 and it is not. Aim that is off
    /// by 1.5 degrees or more also lets go.
    /// </summary>
    private bool Zip(FightBot bot, float seconds)
    {
        var goal = NearestAhead();
        var gaze = new Gaze(Rig, Player, 1200);
        bool isAimed = gaze.LookAt(goal) < 1.5f;
        // Long enough to choose an enemy, and then away.
        Player.Hold(PlayerAction.Zip, isAimed && seconds % 1.2f < 0.6f ? 1 : 0);
        return true;
    }

    private Vector3 NearestAhead()
    {
        var prey = EntityManager.Instance!.enemies.Where(static enemy => enemy.canBeTargeted).Select(static enemy => enemy.Position).ToList();
        // Hook points above the player count only when no enemy can be targeted. If all places lie
        // within 15, the goal is a point 50 along Z, which also keeps MinBy from throwing on an
        // empty sequence.
        var places = prey.Count > 0 ? prey : [.. EntityManager.Instance.hookPoints.Select(static point => point.Position).Where(place => place.Y > Rig.Position.Y)];
        return places.Where(place => Vector3.Distance(place, Rig.Position) > 15).DefaultIfEmpty(Rig.Position + Vector3.UnitZ * 50)
            .MinBy(place => Vector3.DistanceSquared(place, Rig.Position));
    }

    /// <summary>Goes back to the menu while something is being presented.</summary>
    private IEnumerator<Wait> LeaveInTheMiddle(int level)
    {
        yield return Wait.Run(guest.Enter(LevelManager.Instance.adventureLevels.levelList[level]));
        yield return Wait.Run(guest.GetReady());
        var bot = FightBot.Expert(Rig, Player);
        yield return Wait.Run(guest.Begin(bot));
        for (double end = World.Clock.Time + LongestMatch; !Registry.isPlayingExperience && World.Clock.Time < end;)
        {
            Rig.health = Rig.healthMax;
            bot.Play();
            yield return Wait.Frame;
        }
        bot.Stop();
        yield return Wait.RealSeconds(1);
        // Remembered now, because more names may be added while the menu loads.
        string left = presented[^1];
        LevelManager.Instance.LoadMainMenu();
        yield return Wait.Run(guest.WaitForMenu());
        yield return Wait.RealSeconds(1);
        Check("left_in_the_middle", !Registry.isPlayingExperience && !TimeManager.isPaused && TimeManager.timeScale > 0.99f, $"{left} still holds the game");
        Check("left_is_kept", Registry.GetUnlockByName(left) is { isUnlocked: true }, $"{left} was lost");
    }

    /// <summary>
    /// Other presentations may lie in between: places 0, 2 and 3 pass, 2, 0 and 3 do not. A name
    /// never presented has place -1 and fails. The check is called after the last name.
    /// </summary>
    private void CheckOrder(params string[] names)
    {
        var places = names.Select(name => presented.IndexOf(name)).ToArray();
        Check($"order_{names[^1]}", places.All(static place => place >= 0) && places.SequenceEqual(places.Order()), string.Join(", ", presented));
    }

    /// <summary>As the next start of the program would find it.</summary>
    private void CheckSave()
    {
        // Read back through Storage and not from PersistentData.data, so that only what was really
        // written counts.
        var saved = World.Storage.Load(PersistentData.FileName, static () => new PersistentData());
        foreach (string name in presented)
        {
            // The prefix decides where to look: "Codex Entity Zombie" is sought as "Zombie" in the
            // enemy list, "Slowmo" as "Slowmo Unlocked" among the unlocks.
            bool isKept = name.StartsWith("Codex Entity ", StringComparison.Ordinal) ? Has(saved?.enemyCodexProgress, name)
                : name.StartsWith("Codex Weapon ", StringComparison.Ordinal) ? Has(saved?.weaponCodexProgress, name)
                : saved?.unlocks.Exists(unlock => unlock.key == name + " Unlocked" && unlock.isUnlocked) is true;
            Check($"saved_{name}", isKept, "the save does not hold it");
        }
    }

    /// <summary>
    /// Compares the key with the last word of the name; a missing list counts as not saved.
    /// </summary>
    private static bool Has(UnlockStatusList? list, string name) =>
        list?.elements.Exists(element => element.isUnlocked && element.key == name.Split(' ')[^1]) is true;
}
