namespace Vorax.Scenarios;

/// <summary>A player of the released game that is killed again and again, in its start or while he earns something.</summary>
internal sealed class KilledGame : IDisposable
{
    private const int PlayersAtOnce = 6;
    private const int LatestKill = 500;

    /// <summary>One in so many dies before he has earned anything.</summary>
    private const int KillsInStart = 8;
    private const int LongestStart = 1500;

    // Worlds of one process take turns.
    private static readonly Lock Turn = new();

    private readonly ReleasedGame game;
    private readonly string data = Directory.CreateTempSubdirectory("vorax").FullName;
    private readonly Dictionary<string, long> told = [];

    private KilledGame(string program)
    {
        game = new ReleasedGame(program, data);
        using var mine = Turn.EnterScope();
        using var world = new World();
        using var turn = world.Enter();
        ReleasedGame.MakeProgress(world, data);
    }

    /// <summary>Returns of how many things the players were told, and how many of them a later start did not find.</summary>
    public static (int Told, int Gone) CountLosses(int kills)
    {
        string folder = Directory.CreateTempSubdirectory("vorax-killed-").FullName;
        string program = ReleasedGame.Publish(folder);
        int all = 0;
        int gone = 0;
        Parallel.For(0, PlayersAtOnce, new ParallelOptions { MaxDegreeOfParallelism = PlayersAtOnce }, _ =>
        {
            using var player = new KilledGame(program);
            for (int i = 0; i < (kills + PlayersAtOnce - 1) / PlayersAtOnce; i++)
            {
                Interlocked.Add(ref all, player.PlayAndDie(earnsFirst: i % KillsInStart == KillsInStart - 1 ? 0 : 1 + i % 2));
                Interlocked.Add(ref gone, player.CountGone());
            }
        });
        Directory.Delete(folder, recursive: true);
        return (all, gone);
    }

    public void Dispose() => Directory.Delete(data, recursive: true);

    /// <param name="earnsFirst">So many things he is told of before his end may come; 0: he may die in the start.</param>
    private int PlayAndDie(int earnsFirst)
    {
        int heard = 0;
        using var program = game.Start((Earner.Wanted, "1"));
        for (int i = 0; i < earnsFirst; i++)
            Listen(program.StandardOutput.ReadLine());
        Thread.Sleep(Random.Shared.Next(earnsFirst == 0 ? LongestStart : LatestKill));
        program.Kill();
        while (program.StandardOutput.ReadLine() is { } line)
            Listen(line);
        program.WaitForExit();
        return heard;

        void Listen(string? line)
        {
            if (line?.Split(' ') is not [Earner.Told, var what, var value])
                return;
            heard++;
            told[what] = Math.Max(told.GetValueOrDefault(what), long.Parse(value));
        }
    }

    /// <summary>Reads what is stored, as the next start does. What is gone is counted once.</summary>
    private int CountGone()
    {
        using var mine = Turn.EnterScope();
        using var world = new World { Storage = new FolderStorage(data) };
        using var turn = world.Enter();
        var platform = world.Create("Platform").Add<PlatformManager>();
        var achievements = platform.services.GetAllAchievements().AsTask().Result.Where(static progress => progress.IsUnlocked).Select(static progress => progress.Name).ToHashSet();
        var gone = told.Where(pair => pair.Value > Find(pair.Key)).Select(static pair => pair.Key).ToList();
        foreach (string what in gone)
        {
            Log.Error($"{what} {told[what]} is gone: {Find(what)}");
            told.Remove(what);
        }
        return gone.Count;

        long Find(string what) => what switch
        {
            Earner.Progress => (long)PersistentData.data.credits,
            _ when what.StartsWith("Board_", StringComparison.Ordinal) =>
                platform.services.GetEntries(what, 1, friendsOnly: false, centred: false).AsTask().Result.Entries is [var best] ? best.Score : 0,
            _ => achievements.Contains(what) ? 1 : 0,
        };
    }
}
