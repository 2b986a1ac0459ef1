/*
 * Tries how saved results outlast trouble with their files, in a temporary folder that Dispose
 * deletes. CountSurvivedDamages lets Earn write, spoils one file with Damage and compares what
 * Describe reads before and after. PlayWhileLocked runs a whole game world while both files are
 * held open, then counts what a fresh platform finds. Earn and Describe open a platform of their
 * own each time, so each call stands for a new start of the game.
 */
using Vorax.Content;
using Vorax.Content.Boot;

namespace Vorax.Scenarios;

/// <summary>Boards and achievements of a few players on a disk that wears, and beside programs that hold on to the files.</summary>
internal sealed class WornBoards : IDisposable
{
    private const int PageSize = 4096;
    private const int Players = 12;
    private const int EntriesOnPage = 50;

    private static readonly string[] Boards = [.. Enumerable.Range(1, 8).Select(static number => $"Board {number}")];

    private readonly FolderStorage storage = new(Directory.CreateTempSubdirectory("vorax").FullName);
    /// <summary>
    /// A fixed seed, so that the same damages come again in the next run and a failure can be
    /// repeated.
    /// </summary>
    private readonly Random chance = new(34);

    private string Main => Path.Combine(storage.Folder, LocalPlatform.FileName);

    /// <summary>
    /// The file itself and its copy; damage hits one of them, so the other is there to recover
    /// from.
    /// </summary>
    private string[] Homes => [Main, Main + ".copy"];

    public void Dispose() => Directory.Delete(storage.Folder, recursive: true);

    /// <summary>Damages one of the two files before each of so many starts, and counts those that find everything as it was.</summary>
    public int CountSurvivedDamages(int tries)
    {
        // Gives each player something to lose before the first damage, and makes the files exist.
        for (int player = 1; player <= Players; player++)
            Earn(player, number: player);
        int survived = 0;
        for (int i = 0; i < tries; i++)
        {
            // Players take turns: i = 0 is player 1, i = 11 is player 12, i = 12 is player 1
            // again.
            int player = 1 + i % Players;
            Earn(player, number: 100 + i);
            // Read after the new results are written, so the damage is the one thing that lies
            // between the two descriptions.
            string before = Describe(player);
            Damage(Homes[chance.Next(Homes.Length)], kind: i % 3);
            survived += Describe(player) == before ? 1 : 0;
            // They would fill the disk; for a player each one stays.
            foreach (string aside in Directory.GetFiles(storage.Folder, "*.damaged*"))
                File.Delete(aside);
        }
        return survived;
    }

    /// <summary>
    /// Somebody starts the game while a backup holds both files, earns achievements and results, and leaves a little after it has let go.
    /// Returns how many of them the next start finds, and of how many he was told before they were safe.
    /// </summary>
    public (int Earned, int Found, int ToldTooSoon) PlayWhileLocked(TimeSpan time)
    {
        // The files have to exist before they can be held, as FileMode.Open throws for a missing
        // one.
        Earn(player: 1, number: 1);
        storage.Write("Profile.json", """{ "id": 1, "name": "Pilot 1", "reportId": 5 }""");
        int told = 0;
        int toldTooSoon = 0;
        ulong player;
        // FileShare.None keeps others from opening the files meanwhile. ToList matters: without it
        // Select would open nothing until somebody went through it.
        var holders = Homes.Select(static home => new FileStream(home, FileMode.Open, FileAccess.ReadWrite, FileShare.None)).ToList();
        using (var world = new World { Storage = storage })
        using (world.Enter())
        {
            GameContent.Register(world);
            LastingSystems.Ensure();
            AchievementManager.Instance!.OnAchievementUnlocked += _ => told++;
            Run(world, time / 2);
            ProgressManager.SetLessonFlown();
            var services = PlatformManager.Instance!.services;
            player = PlatformManager.Instance.loggedInUserID;
            foreach (string board in Boards)
                PlatformManager.Instance.Ask(services.WriteEntry(board, 1_000_000, []), static _ => { });
            Run(world, time / 2);
            // Read while the files are still held: an unlock told by now was told before it could
            // be on the disk.
            toldTooSoon = told;
            holders.ForEach(static holder => holder.Dispose());
            // Waits for the message at most 100 times 0.2 seconds, about 20 seconds, and stops as
            // soon as it comes.
            for (int i = 0; i < 100 && told == 0; i++)
                Run(world, TimeSpan.FromSeconds(0.2));
        }
        // The world is disposed of by now, so this platform knows only what has reached the
        // storage.
        using var next = Open(player);
        int found = Boards.Count(board => next.GetEntries(board, 1, false, false).AsTask().Result.Entries is [{ Score: 1_000_000 }])
            + next.GetAllAchievements().AsTask().Result.Count(static progress => progress is { Name: "Level_Complete_Tutorial", IsUnlocked: true });
        // Eight boards and one achievement make 9 earned. What was found counts only if the player
        // was told exactly once; told twice or not at all gives 0.
        return (Boards.Length + 1, told == 1 ? found : 0, toldTooSoon);
    }

    /// <summary>
    /// Goes by the real clock: each pass plays 0.02 seconds and sleeps as long, so half a second
    /// makes at most about 25 frames.
    /// </summary>
    private static void Run(World world, TimeSpan time)
    {
        const float frame = 0.02f;
        for (var end = DateTime.UtcNow + time; DateTime.UtcNow < end; Thread.Sleep(TimeSpan.FromSeconds(frame)))
            world.Frame(frame);
    }

    private LocalPlatform Open(ulong player) => new(storage, player, $"Pilot {player}", new() { ["Kills"] = 1000 });

    /// <summary>
    /// The number decides everything: 100 gives 5000 points on "Board 5" (100 % 8 = 4), 100 more
    /// kills and "Achievement 20". Wait holds until each write is done, and a failed one throws
    /// here.
    /// </summary>
    private void Earn(int player, int number)
    {
        using var platform = Open((ulong)player);
        platform.WriteEntry(Boards[number % Boards.Length], number * 50, [(byte)number]).AsTask().Wait();
        platform.AddCount("Kills", (ulong)number).AsTask().Wait();
        platform.Unlock($"Achievement {number % 40}").AsTask().Wait();
    }

    private string Describe(int player)
    {
        using var platform = Open((ulong)player);
        var boards = Boards.SelectMany(board => platform.GetEntries(board, EntriesOnPage, false, false).AsTask().Result.Entries);
        // Sorted by name, so a different order after recovery is no difference. The unlock time
        // goes into the text too, so an achievement that is merely unlocked anew does not pass for
        // the old one.
        var achievements = platform.GetAllAchievements().AsTask().Result.OrderBy(static progress => progress.Name, StringComparer.Ordinal);
        return string.Join('\n', boards.Select(static entry => $"{entry.Rank} {entry.Score} {entry.UserName} {entry.ExtraData[0]}"))
            + string.Join('\n', achievements.Select(static progress => $"{progress.Name} {progress.Count} {progress.IsUnlocked} {progress.UnlockTime.Ticks}"));
    }

    private void Damage(string file, int kind)
    {
        byte[] bytes = File.ReadAllBytes(file);
        switch (kind)
        {
            case 0:
                // Flips a single bit somewhere in the file, and its length stays the same.
                bytes[chance.Next(bytes.Length)] ^= (byte)(1 << chance.Next(8));
                break;
            case 1:
                // Cuts the end off; the new length lies between 0 and one byte less than before.
                bytes = bytes[..chance.Next(bytes.Length)];
                break;
            default:
                // Clears one whole page. With 10,000 bytes, 10000 / 4096 = 2, so page 0 or 1 is
                // hit and the rest behind them stays. The file must hold at least one full page.
                bytes.AsSpan(chance.Next(bytes.Length / PageSize) * PageSize, PageSize).Clear();
                break;
        }
        File.WriteAllBytes(file, bytes);
    }
}
