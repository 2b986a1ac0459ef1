/*
 * Checks two limits on the log: repeated messages are thinned out by `RepeatCounter`, and a full
 * file makes way so that the final crash is still written. The second test works on real files in
 * a temporary folder.
 */
namespace Vorax.Tests;

public class LogTests
{
    [Fact]
    public void What_repeats_is_counted_and_hides_nothing_else()
    {
        var counter = new RepeatCounter();
        var written = new List<string>();
        for (int i = 0; i < 1000; i++)
        {
            foreach (string line in (string[])["A fault\n   at its place", "Another"])
            {
                if (counter.Count(line) is { } told)
                    written.Add(told);
            }
        }
        // A line is told at its first use and then whenever its count reaches a power of two. The
        // last below 1000 is 512. A repeat names only the first line of the message.
        Assert.Equal(["A fault\n   at its place", "Another", "A fault (2 times by now)", "Another (2 times by now)"], written[..4]);
        Assert.Equal("Another (512 times by now)", written[^1]);
        Assert.Equal("New", counter.Count("New"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_full_log_has_room_for_the_crash(bool cannotBeMoved)
    {
        string folder = Directory.CreateTempSubdirectory("vorax").FullName;
        string path = Path.Combine(folder, "game.log");
        string previous = Path.Combine(folder, "game.previous.log");
        // A folder under the old log's name keeps the full file from being moved there.
        if (cannotBeMoved)
            Directory.CreateDirectory(previous);
        using (LogFile.Open(path))
        {
            // Each message has its own letter, so none counts as a repeat. Of 25 million
            // characters about 20 go to the previous file and 5 stay in the current one, which
            // must stay that small even when moving fails.
            for (int i = 0; i < 25; i++)
                Log.Warning(new string((char)('a' + i), 1_000_000));
            Crash.Tell(new InvalidOperationException("The end"));
        }
        if (!cannotBeMoved)
            Assert.InRange(new FileInfo(previous).Length, 20_000_000, 22_000_000);
        string text = File.ReadAllText(path);
        Assert.InRange(text.Length, 4_000_000, 6_000_000);
        Assert.EndsWith("System.InvalidOperationException: The end" + Environment.NewLine, text);
        Directory.Delete(folder, recursive: true);
    }
}
