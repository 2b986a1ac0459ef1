/*
 * Tests that stored progress stays whole and that what a player was told he earned can be found
 * later. Build opens the storage, Script writes numbered records into it and loads the last one
 * back, and Finish starts the longer trials, each in folders of its own. Write and NumberIn belong
 * together: the one puts a number all over a record, the other tells whether it is still the same
 * everywhere. KilledPlayer runs this scenario as a program of its own and reads its lines by the
 * words in Found and Saved.
 */
using System.Diagnostics;

namespace Vorax.Scenarios;

/// <summary>
/// Saves a player's progress again and again, for a second, then visits a hostile server, and kills the released game while its player earns things. Given a folder
/// it goes on from what it finds there, says so, and tells of each save that it finished: kill it whenever you like and start it anew.
/// </summary>
public sealed class SavesScenario : Scenario
{
    public const string ScenarioName = "saves";
    public const string Found = "figure found ";
    public const string Saved = "saved ";

    private const int Levels = 60;
    private const int Kills = 500;
    private const int ShortKills = 24;
    /// <summary>
    /// NumberIn answers this for a record whose parts disagree. No save has this number, so it
    /// fails every comparison, and Script would go on from 0.
    /// </summary>
    private const int Mixed = -1;

    // Minutes, and the experience that the best of 16 scripted fighters gets in them: `run duel` tells.
    private static readonly (int Minutes, ulong Experience) BestInFive = (5, 20_400);
    private static readonly (int Minutes, ulong Experience) BestInFifteen = (15, 50_800);
    /// <summary>
    /// Times the best fighter's experience gives the limit: 1.5 * 20,400 = 30,600 in five minutes,
    /// 76,200 in fifteen.
    /// </summary>
    private const double MostOfBest = 1.5;

    private readonly Stopwatch clock = Stopwatch.StartNew();
    private string folder = "";

    public override string Name => ScenarioName;

    public override string About => "progress that is saved again and again, what is left of it when the game is killed, and what hostile servers make of it";

    public override float Seconds => 3600;

    public override void Build()
    {
        Log.Least = LogLevel.Warning;
        folder = Folder ?? Directory.CreateTempSubdirectory("vorax").FullName;
        World.Storage = new FolderStorage(folder);
        Figure("found", NumberIn(PersistentData.data), "saves");
    }

    public override IEnumerator<Wait> Script()
    {
        int first = NumberIn(PersistentData.data) + 1;
        int next = first;
        // The clock has run since the scenario was made; without this the start would use up part
        // of the second.
        clock.Restart();
        for (; clock.Elapsed.TotalSeconds < 1; next++)
        {
            Write(next, PersistentData.data);
            PersistentData.Save();
            // Told only after Save has returned. A kill between the two leaves a save that nobody
            // heard of, which is why KilledPlayer also accepts the number after the last one told.
            if (Folder is not null)
                Console.WriteLine(Saved + next);
            yield return Wait.Frame;
        }
        // The waits for the next frame are in this mean too, not the saving alone.
        Figure("save", clock.Elapsed.TotalMilliseconds / (next - first), "ms");
        // Loaded from the storage again, because the record in memory would agree even if nothing
        // had been written.
        var last = World.Storage.Load(PersistentData.FileName, static () => new PersistentData());
        Check("last_save_is_there", last is not null && NumberIn(last) == next - 1, "another record came back");
    }

    public override void Finish()
    {
        // A given folder belongs to whoever gave it and has to outlive this run, since the next
        // start goes on from it. The trials below are left out as well.
        if (Folder is not null)
            return;
        Directory.Delete(folder, recursive: true);
        if (!Measures)
            return;
        if (Only is null or "gifts")
            VisitHostileServer();
        if (Only is null or "kills")
            KillGame();
        if (Only is null or "window" && OperatingSystem.IsLinux())
            LoseWindow();
    }

    private void VisitHostileServer()
    {
        var (minutes, best) = IsShort ? BestInFive : BestInFifteen;
        var (experience, changed) = HostileGifts.Take(minutes * 60);
        Figure("given", experience, $"experience by a hostile server in {minutes} minutes");
        // Some experience has to arrive, or a visit that gave nothing would pass as honest.
        Check("gifts_are_honest", experience > 0 && experience <= MostOfBest * best && changed == "", $"{experience}, and changed: {changed}");
    }

    private void KillGame()
    {
        int kills = IsShort ? ShortKills : Kills;
        var (told, gone) = KilledGame.CountLosses(kills);
        Figure("told", told, $"achievements, results and saves that players were told of before {kills} kills");
        Figure("killed", gone, "of them are gone");
        // Zero losses mean little if the players heard nothing, so more things must have been told
        // than there were kills.
        Check("nothing_told_is_gone", gone == 0 && told > kills, $"{gone} of {told}");
    }

    private void LoseWindow()
    {
        if (!File.Exists(LostWindow.Display))
        {
            Console.WriteLine("nobody takes the window away: install xvfb");
            return;
        }
        string data = Directory.CreateTempSubdirectory("vorax-window-").FullName;
        var (exitCode, isKept) = LostWindow.Try(data);
        Directory.Delete(data, recursive: true);
        Check("lost_window_loses_nothing", exitCode == 0 && isKept, $"the game ended with {exitCode}, and what was just earned is {(isKept ? "there" : "gone")}");
    }

    // The same number everywhere: a record put together from two saves would show.
    private static void Write(int number, PersistentData data)
    {
        data.credits = (ulong)number;
        data.cosmeticsOwned = [$"Trail {number}"];
        // The levels are set without saving, so that the whole record goes out in the one Save
        // that follows in Script.
        for (int i = 0; i < Levels; i++)
            data.SetLevelProgress(new() { levelName = $"Level {i}", scoreHard = number, objectiveStarUnlocksHard = [true, true] }, save: false);
    }

    private static int NumberIn(PersistentData data)
    {
        int number = (int)data.credits;
        // A new record has 0 credits and no trail yet, so the trail is compared only from 1 on.
        // With 7 credits it must be the only cosmetic and read "Trail 7".
        bool isWhole = number == 0 || data.cosmeticsOwned is [var owned] && owned == $"Trail {number}";
        for (int i = 0; i < Levels; i++)
            isWhole &= data.GetLevelProgress($"Level {i}").scoreHard == number;
        return isWhole ? number : Mixed;
    }
}
