using System.Diagnostics;
using Vorax.Content.Online;

namespace Vorax.Scenarios;

/// <summary>Somebody who buys all trails one after the other, while his program is killed. What he has paid must be his, and paid once.</summary>
internal sealed class KilledBuyer : IDisposable
{
    private const string Bought = "bought ";
    private const int BuyersAtOnce = 6;
    private const int LatestKill = 60;

    // Worlds of one process take turns.
    private static readonly Lock Turn = new();

    private static readonly ulong Worth = (ulong)Trails.All.Sum(static trail => (long)trail.price);

    private readonly string folder = Directory.CreateTempSubdirectory("vorax").FullName;

    /// <summary>Kills the program again and again, and tells after how many of these something was lost, unpaid or paid twice.</summary>
    public static (int Purchases, int Wrong) CountWrong(int kills)
    {
        int purchases = 0;
        int wrong = 0;
        Parallel.For(0, BuyersAtOnce, new ParallelOptions { MaxDegreeOfParallelism = BuyersAtOnce }, _ =>
        {
            using var buyer = new KilledBuyer();
            for (int i = 0; i < (kills + BuyersAtOnce - 1) / BuyersAtOnce; i++)
            {
                var told = buyer.BuyAndDie();
                Interlocked.Add(ref purchases, told.Count);
                Interlocked.Add(ref wrong, buyer.IsRight(told) ? 0 : 1);
            }
        });
        return (purchases, wrong);
    }

    /// <summary>The program that is killed: it goes on from what it finds there.</summary>
    public static void Open(World world, string folder)
    {
        Log.Least = LogLevel.Warning;
        world.Storage = new FolderStorage(folder);
        CosmeticCatalogue.known = Trails.All;
    }

    public static IEnumerator<Wait> BuyAll()
    {
        var own = PersistentData.data;
        while (true)
        {
            if (own.cosmeticsOwned.Count == Trails.All.Count || own.cosmeticsOwned.Count == 0)
            {
                (own.credits, own.cosmeticsOwned, own.cosmeticsEquipped) = (Worth, [], []);
                PersistentData.Save();
                Console.WriteLine(Bought + "nothing");
            }
            var next = Trails.All.First(static trail => !trail.isOwned);
            if (Wardrobe.Buy(next))
                Console.WriteLine(Bought + next.Name);
            yield return Wait.Frame;
        }
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>What the program had told him by then to be his.</summary>
    private List<string> BuyAndDie()
    {
        string own = Environment.ProcessPath!;
        string[] host = Path.GetFileNameWithoutExtension(own) == "dotnet" ? [typeof(KilledBuyer).Assembly.Location] : [];
        using var program = Process.Start(new ProcessStartInfo(own, [.. host, "run", "together", folder]) { RedirectStandardOutput = true })!;
        var told = new List<string>();
        while (told.Count == 0 && program.StandardOutput.ReadLine() is { } first)
            Hear(first);
        Thread.Sleep(Random.Shared.Next(LatestKill));
        program.Kill();
        while (program.StandardOutput.ReadLine() is { } line)
            Hear(line);
        program.WaitForExit();
        return told;

        void Hear(string line)
        {
            if (!line.StartsWith(Bought, StringComparison.Ordinal))
                return;
            if (line.EndsWith("nothing", StringComparison.Ordinal))
                told.Clear();
            told.Add(line[Bought.Length..]);
        }
    }

    private bool IsRight(List<string> told)
    {
        using var mine = Turn.EnterScope();
        using var world = new World { Storage = new FolderStorage(folder) };
        using var turn = world.Enter();
        var owned = PersistentData.data.cosmeticsOwned;
        ulong paid = (ulong)Trails.All.Where(trail => owned.Contains(trail.Name)).Sum(static trail => (long)trail.price);
        // All were sold again in the moment of his death.
        bool hasBegunAnew = owned.Count == 0;
        bool isRight = PersistentData.data.credits + paid == Worth && owned.Distinct().Count() == owned.Count
            && (hasBegunAnew || told.TrueForAll(name => name == "nothing" || owned.Contains(name)));
        if (!isRight)
            Log.Error($"{PersistentData.data.credits} credits and {string.Join(", ", owned)} are there after {string.Join(", ", told)}");
        return isRight;
    }
}
