/*
 * Fills a boards database, lets the program back it up, and starts the program once for each
 * chosen page with that page zeroed in a fresh copy. A start passes when it exits with 1 and says
 * a single sentence that contains "damaged". Starts run in parallel, so each has its own folder,
 * and whatever fails goes into a shared concurrent queue that must be empty at the end.
 */
using System.Buffers.Binary;
using System.Collections.Concurrent;
using Vorax.Services.Boards;

namespace Vorax.Scenarios;

// A disk forgets one page of the boards, whichever it is.
public sealed partial class OperatorsScenario
{
    /// <summary>Enough for tables and indexes of several floors.</summary>
    private const int EntriesToDamage = 3000;
    private const int PagesInShort = 8;
    private const int StartsAtATime = 4;
    private const int PlaceOfPageSize = 16;

    private async Task TryDamage()
    {
        string whole = MakeFolder("whole");
        await Fill(whole, EntriesToDamage);
        // The service's own copy has no page that is not in use.
        string copy = Path.Combine(folder, "whole.db");
        Run(whole, $"backup {copy}");
        byte[] bytes = await File.ReadAllBytesAsync(copy);
        // A SQLite file holds its page size at offset 16, big-endian: the bytes 10 00 (hex) mean
        // 4096.
        int size = BinaryPrimitives.ReadUInt16BigEndian(bytes.AsSpan(PlaceOfPageSize));
        int count = bytes.Length / size;
        // The short form takes pages at even steps: of 80 pages it takes 0, 10 and so on to 70; 83
        // pages have the same step and give nine.
        int[] pages = [.. Enumerable.Range(0, count).Where(page => !IsShort || page % (count / PagesInShort) == 0)];
        string settings = Path.Combine(folder, "damage.json");
        await File.WriteAllTextAsync(settings, """{ "address": "http://127.0.0.1:0", "boards": {} }""");
        var unclear = new ConcurrentQueue<string>();
        await Parallel.ForEachAsync(pages, new ParallelOptions { MaxDegreeOfParallelism = StartsAtATime }, async (page, end) =>
        {
            string data = MakeFolder($"damage-{page}");
            byte[] damaged = [.. bytes];
            damaged.AsSpan(page * size, size).Clear();
            await File.WriteAllBytesAsync(Path.Combine(data, SharedBoards.FileName), damaged, end);
            var (code, said) = Run(data, $"--settings {settings}");
            if (code != 1 || said is not [var sentence] || !sentence.Contains("damaged"))
                unclear.Enqueue($"page {page} ends it with {code}: {string.Join('|', said.Take(3))}");
            Directory.Delete(data, recursive: true);
        });
        Figure("damaged_pages", pages.Length, $"of {count}, each ends the program at its start");
        Check("damage_is_told", unclear.IsEmpty, string.Join("; ", unclear.Take(3)));
    }
}
