/*
 * Fills a temporary folder with a large board database, lets the game start on it, and then takes
 * one of two ways, depending on Measures. The measuring way times page reads through the
 * platform's services, plays one match for each kind of store by exchanging Platform.services, and
 * at last has WornBoards damage and lock files. The other way clicks through menus and a match and
 * marks a moment for each picture. TryMatch hands its result on through startTime, so the sound
 * store must come first: its delay is the yardstick for the others. Finish closes the services
 * before it deletes the folder.
 */
using System.Diagnostics;
using Microsoft.Data.Sqlite;
using Vorax.Content;
using Vorax.Content.Endless;

namespace Vorax.Scenarios;

/// <summary>
/// Boards with ten thousand names, a match for each thing that can go wrong with the place where they are kept, and files that wear or
/// are held by others. Pictures show a board, the weekly challenge and the review with one's new place.
/// </summary>
public sealed class BoardsScenario : Scenario
{
    private const int Names = 10_000;
    /// <summary>
    /// MeasurePages takes the value at a tenth of this after sorting, so 200 reads give the 21st
    /// quickest.
    /// </summary>
    private const int Pages = 200;
    private const int Damages = 300;
    /// <summary>
    /// In milliseconds, compared with the quick end of the measured times and not with their mean.
    /// </summary>
    private const double LongestPage = 5;

    /// <summary>Seconds that a match may begin later than with a sound store.</summary>
    private const double LongestDelay = 1.2;
    /// <summary>
    /// Fill, WriteEntry and GetEntries must all use this same key, or the page would not show the
    /// 10,000 runs.
    /// </summary>
    private const string Level = "Level_1-1_Normal";

    private static readonly string[] Pilots = ["Aino", "Bram", "Chiyo", "Dario", "Eun-ji", "Farid", "Greta", "Hugo", "Inés", "Jonas", "Kofi", "Lena", "Mirko", "Noor", "Odile", "Pavel"];

    private string folder = "";
    private MatchGuest guest = null!;
    /// <summary>
    /// Unscaled seconds from the entered level to its start popup. An iterator can only yield
    /// waits, so TryMatch leaves the number here and the next call overwrites it.
    /// </summary>
    private double startTime;

    public override string Name => "boards";

    public override string About => "a board of 10,000 runs, a store that fails in every way, and the weekly challenge";

    public override float Seconds => 1200;

    private static PlatformManager Platform => PlatformManager.Instance!;

    /// <summary>
    /// Worked out at each use, because the folder has no name until Build has run.
    /// </summary>
    private string File => Path.Combine(folder, LocalPlatform.FileName);

    public override void Build()
    {
        folder = Directory.CreateTempSubdirectory("vorax").FullName;
        World.Storage = new FolderStorage(folder);
        // The rows must be in the file before the game starts, since the database is opened here
        // on its own and closed again.
        Fill();
        // The id 77 lies outside the ids 1000 to 10999 that Fill gives away, so none of the filled
        // rows belongs to this profile.
        World.Storage.Write("Profile.json", """{ "id": 77, "name": "Maja", "reportId": 5 }""");
        PersistentData.RunOnStart();
        World.Scenes.Load(GameContent.FirstScene);
    }

    public override IEnumerator<Wait> Script()
    {
        guest = new MatchGuest(World, Player);
        yield return Wait.Run(guest.WaitForMenu());
        if (Measures)
        {
            yield return Wait.Run(ReadPages());
            yield return Wait.Run(TryStores());
            // Runs to its end without yielding, so no frame passes meanwhile.
            WearFiles();
        }
        else
        {
            yield return Wait.Run(LookAtBoards());
        }
    }

    public override void Finish()
    {
        (Platform.services as IDisposable)?.Dispose();
        // Whatever is still written through World.Storage goes to memory from here on, and not
        // into the folder that is about to vanish.
        World.Storage = new MemoryStorage();
        Directory.Delete(folder, recursive: true);
    }

    // As an earlier version of the game kept them: one file without a checksum.
    private void Fill()
    {
        var endless = EndlessCatalogue.Build();
        // The fixed level, the endless level of this week and that of the week before; each gets a
        // run of every name.
        string[] boards =
        [
            Level, endless.GenerateLevelData(WeeklyCalendar.LevelOf(DateTime.UtcNow)).levelName,
            endless.GenerateLevelData(WeeklyCalendar.LevelOf(DateTime.UtcNow.AddDays(-7))).levelName,
        ];
        using var database = Database.Beside(World.Storage, LocalPlatform.FileName, BoardTables.Schema);
        // Waits until the rows are committed, so that the database is not disposed while they are
        // being written.
        database.Ask(tables => Fill(tables, boards)).Wait();
    }

    private static bool Fill(SqliteConnection tables, string[] boards)
    {
        // One transaction holds all names and the 30,000 entries. SQLite would otherwise commit
        // each statement by itself, which takes far longer, and an exception halfway would leave
        // half a board.
        using var writing = tables.BeginTransaction();
        // The fixed seed gives the same waves and scores in each run, so figures can be compared.
        var chance = new Rng(3);
        for (int i = 0; i < Names; i++)
        {
            // The first sixteen go without a number, then the quotient keeps names apart: 0 is
            // Aino, 16 is Aino 1, and 9999 is Pavel 624.
            string name = Pilots[i % Pilots.Length] + (i < Pilots.Length ? "" : $" {i / Pilots.Length}");
            BoardTables.Name(tables, (ulong)i + 1000, name);
            foreach (string board in boards)
            {
                byte[] extra = LeaderboardExtraData.Serialize(new LeaderboardExtraData { waves = chance.Range(3, 40) });
                // Squaring crowds the scores towards the low end, and the integer division rounds
                // down to a multiple of 50: a value of 0.51 gives about 104,040 and is stored as
                // 104,000. The 100,000 that ReadPages writes therefore has many runs above and
                // below it.
                long score = (long)(400_000 * MathF.Pow(chance.Value, 2)) / 50 * 50;
                // The id must be the one that was named above, or the entry belongs to nobody.
                BoardTables.Run(tables, "INSERT INTO entries (board, player, score, extra) VALUES ($board, $id, $score, $extra)",
                    ("$board", board), ("$id", i + 1000), ("$score", score), ("$extra", extra));
            }
        }
        // Leaving the method without this would roll everything back when the transaction is
        // disposed.
        writing.Commit();
        return true;
    }

    private IEnumerator<Wait> ReadPages()
    {
        var services = Platform.services;
        var first = services.WriteEntry(Level, 100_000, []).AsTask();
        yield return Wait.For(first);
        // Begins only after the better score has been answered, so the order of the two writes is
        // certain.
        var worse = services.WriteEntry(Level, 90_000, []).AsTask();
        yield return Wait.For(worse);
        // The loop of reads runs on the thread pool while the game goes on with its frames;
        // reading its result below does not block, because the task has ended by then.
        var reading = Task.Run(() => MeasurePages(services));
        yield return Wait.For(reading);
        var (milliseconds, page) = reading.Result;
        Figure("entries", page.TotalCount, "on the board");
        Figure("page", milliseconds, "ms");
        Check("page_is_quick", milliseconds < LongestPage, $"{milliseconds:0.0} ms");
        var own = ScoreManager.EntryOfPlayer(page);
        // Three things must hold: the first write reports true, the lower one false, and the board
        // still says 100,000. A missing entry fails too, because null equals no score.
        Check("best_is_kept", first.Result && !worse.Result && own?.Score == 100_000, $"the board says {own?.Score}");
        // Index 5 is the sixth row, where a centred page has to put the player.
        Check("player_in_the_middle", own is not null && page.Entries[5] == own, "the page is not centred on the player");
    }

    private static async Task<(double Milliseconds, LeaderboardPage Page)> MeasurePages(IPlatformServices services)
    {
        var times = new List<double>();
        LeaderboardPage page = null!;
        for (int i = 0; i < Pages; i++)
        {
            long start = Stopwatch.GetTimestamp();
            // Awaited one after the other, so each time covers a single read and not a queue of
            // them. The last page is the one returned.
            page = await services.GetEntries(Level, ScoreManager.leaderboardEntryCount, friendsOnly: false, centred: true);
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        times.Sort();
        // Whatever else runs on the machine makes most of them wait: the quickest tenth tells what a page costs.
        return (times[Pages / 10], page);
    }

    private IEnumerator<Wait> TryStores()
    {
        // Kept so that it can be disposed later; after the exchange below, the platform no longer
        // refers to it.
        var sound = Platform.services;
        // An endless limit cannot fail, since this match only supplies the usual delay.
        yield return Wait.Run(TryMatch("sound", double.PositiveInfinity));
        // Copied at once, because each further match overwrites startTime.
        double usual = startTime;
        Platform.services = new SilentPlatform();
        yield return Wait.Run(TryMatch("silent", usual + LongestDelay));
        (sound as IDisposable)?.Dispose();

        // The sound services are disposed by now, so the file can be overwritten. Zeros instead of
        // a database stand for a store that exists but cannot be read.
        System.IO.File.WriteAllBytes(File, new byte[10_000]);
        // Reopen is evaluated before the match begins, so the new services meet the file in its
        // present state. TryMatch disposes them afterwards, which frees the file for the next
        // case.
        yield return Wait.Run(TryMatch("broken", usual + LongestDelay, Reopen()));
        System.IO.File.Delete(File);
        yield return Wait.Run(TryMatch("missing", usual + LongestDelay, Reopen()));
        // FileMode.Open throws if a file is absent, so the match before must have left both.
        // FileShare.None shuts out other handles, and the locks last until the match is over
        // because the yield lies inside both using statements.
        using (new FileStream(File, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        using (new FileStream(File + ".copy", FileMode.Open, FileAccess.ReadWrite, FileShare.None))
            yield return Wait.Run(TryMatch("locked", usual + LongestDelay, Reopen()));
    }

    private void WearFiles()
    {
        using var boards = new WornBoards();
        int survived = boards.CountSurvivedDamages(Damages);
        Figure("damaged", survived, $"of {Damages} starts found all boards and achievements after one of the files was damaged");
        Check("every_damage_survived", survived == Damages, $"{Damages - survived} starts found something else");
        // The lock lasts 4 seconds in a short run and 20 otherwise. The counts come back as
        // earned, found again, and told before they were stored; 12 earned and 12 found means
        // nothing was lost.
        var (earned, found, toldTooSoon) = boards.PlayWhileLocked(IsShort ? TimeSpan.FromSeconds(4) : TimeSpan.FromSeconds(20));
        Figure("locked", earned - found, $"of {earned} results and achievements lost while somebody held the files");
        Check("a_lock_costs_nothing", found == earned, $"{earned - found} are gone");
        Check("only_what_is_stored_is_told", toldTooSoon == 0, $"{toldTooSoon} were told before");
    }

    /// <summary>
    /// Takes over id and name from the platform, so that the player stays the same whichever store
    /// is open.
    /// </summary>
    private LocalPlatform Reopen() => new(World.Storage, Platform.loggedInUserID, Platform.loggedInUserName, []);

    /// <summary>
    /// Without services the match uses those already in place, and they stay the caller's. Services
    /// that are passed in are installed first and disposed at the end.
    /// </summary>
    private IEnumerator<Wait> TryMatch(string store, double longest, LocalPlatform? services = null)
    {
        if (services is not null)
            Platform.services = services;
        yield return Wait.Run(guest.Enter(LevelManager.Instance.adventureLevels.levelList[0]));
        // Counted from after Enter, so that only the wait for the popup is measured.
        double loaded = World.Clock.UnscaledTime;
        // As fast as on a display: the disk does not hurry because the frames do.
        while (guest.Match.levelStartPopup is not { isVisible: true })
        {
            // Blocks the thread for a while in each frame, which gives work in the background real
            // time to finish before the game's clock has run far ahead.
            Thread.Sleep(15);
            yield return Wait.Frame;
        }
        startTime = World.Clock.UnscaledTime - loaded;
        Figure($"start_{store}", startTime, "s");
        Check($"{store}_store_delays_nobody", startTime <= longest, $"the match begins after {startTime:0.0} s");
        yield return Wait.Run(guest.GetReady());
        var bot = new FightBot(guest.Rig, Player);
        yield return Wait.Run(guest.Begin(bot));
        bot.Stop();
        // Ends the match right after its beginning: what matters is whether the review appears
        // although the store may not answer.
        guest.Match.EndGame(GameManager.GameCompleteCondition.LevelComplete);
        yield return Wait.Run(guest.WaitForReview());
        Check($"{store}_store_ends_in_review", guest.IsReviewed, "the review does not come");
        services?.Dispose();
    }

    private IEnumerator<Wait> LookAtBoards()
    {
        var mouse = new Clicker(World, Player);
        yield return Wait.Run(Look("menu"));
        yield return Wait.Run(mouse.Click("menu_play"));
        yield return Wait.Run(Look("levels"));
        yield return Wait.Run(mouse.Click("menu_leaderboard"));
        yield return Wait.Run(Look("board"));
        yield return Wait.Run(mouse.Click("menu_back"));
        yield return Wait.RealSeconds(0.4f);
        yield return Wait.Run(mouse.Click("menu_back"));
        yield return Wait.Run(mouse.Click("menu_endless"));
        // Taken before the player has flown, to be compared with the picture of the week after the
        // run.
        yield return Wait.Run(Look("week before the first run"));
        yield return Wait.Run(mouse.Click("menu_fly"));
        yield return Wait.Run(PlayForAWhile());
        yield return Wait.Run(Look("review"));
        yield return Wait.Run(guest.BackToMenu());
        yield return Wait.Run(mouse.Click("menu_endless"));
        yield return Wait.Run(Look("week"));
        yield return Wait.Run(mouse.Click("Name"));
        // Each letter is a button of its own, found by its name.
        foreach (char letter in "KIM")
            yield return Wait.Run(mouse.Click(letter.ToString()));
        yield return Wait.Run(Look("name"));
        yield return Wait.Run(mouse.Click("boards_name_done"));
        yield return Wait.Run(Look("week of somebody else"));
    }

    // The disk does not hurry because the frames do.
    private IEnumerator<Wait> Look(string moment)
    {
        yield return Wait.RealSeconds(0.5f);
        // The frames before give the screen time to ask for its data, this pause gives the disk
        // real time to answer, and the frames after it let the answer appear.
        Thread.Sleep(200);
        yield return Wait.RealSeconds(0.5f);
        Mark(moment);
        yield return Wait.Frame;
    }

    private IEnumerator<Wait> PlayForAWhile()
    {
        yield return Wait.Run(guest.GetReady());
        var bot = new FightBot(guest.Rig, Player);
        yield return Wait.Run(guest.Begin(bot));
        // Ends after 25 seconds of game time, or sooner if the match is no longer active.
        for (double end = World.Clock.Time + 25; guest.Match.isActive && World.Clock.Time < end;)
        {
            bot.Play();
            yield return Wait.Frame;
        }
        bot.Stop();
        // Added before the match ends, so that the review has points to show however the bot has
        // fared.
        ScoreManager.Instance!.EarnLevelPoints(7_000);
        guest.Match.EndGame(GameManager.GameCompleteCondition.PlayerKilled);
        yield return Wait.Run(guest.WaitForReview());
    }

    /// <summary>Services that never answer.</summary>
    private sealed class SilentPlatform : IPlatformServices
    {
        public Uri? probeAddress => null;

        public bool knowsFriends => true;

        public ValueTask<bool> WriteEntry(string leaderboard, long score, byte[] extraData) => Never<bool>();

        public ValueTask<LeaderboardPage> GetEntries(string leaderboard, int count, bool friendsOnly, bool centred) => Never<LeaderboardPage>();

        public ValueTask<IReadOnlyList<AchievementProgress>> GetAllAchievements() => Never<IReadOnlyList<AchievementProgress>>();

        public ValueTask<AchievementProgress> GetAchievement(string name) => Never<AchievementProgress>();

        public ValueTask<bool> Unlock(string achievement) => Never<bool>();

        public ValueTask<bool> AddCount(string achievement, ulong count) => Never<bool>();

        public ValueTask<bool> JoinChallenge(long challenge) => Never<bool>();

        public ValueTask<bool> SetRichPresence(RichPresence presence) => Never<bool>();

        public ValueTask<bool> RequestFriend(ulong userID) => Never<bool>();

        /// <summary>
        /// Nobody keeps the source, so its task can neither complete nor fail. Whoever awaits it
        /// waits forever, and only a time limit of the caller's own leads on.
        /// </summary>
        private static ValueTask<T> Never<T>() => new(new TaskCompletionSource<T>().Task);
    }
}
