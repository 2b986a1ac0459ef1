namespace Vorax.Tests;

public class EventLogTests
{
    private static readonly Template Word = new("Word", static word => word.Add<TextRenderer>());
    private static readonly Template Line = new("Line", static line => line.Add<EventLogEntry>().textPrefab = Word);

    [Fact]
    public void A_line_is_read_fades_and_gives_all_its_words_back()
    {
        using var world = new World();
        var line = SimplePool.Spawn(Line);
        foreach (string word in (string[])["one", "two", "three"])
            line.Get<EventLogEntry>()!.AddString(word);
        var words = line.Children.Select(static word => word.Get<TextRenderer>()!).ToArray();
        Run(3);
        Assert.All(words, static word => Assert.Equal(1, word.Alpha));
        Run(0.3f);
        Assert.All(words, static word => Assert.InRange(word.Alpha, 0.3f, 0.5f));
        Run(0.3f);
        Assert.False(line.Active || words.Any(static word => word.Object.Active));
        Assert.Empty(line.Children);

        void Run(float seconds)
        {
            for (int i = 0; i < Math.Round(seconds * 50); i++)
                world.Frame(0.02f);
        }
    }
}
