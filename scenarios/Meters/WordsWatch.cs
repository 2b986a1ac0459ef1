using System.Text;

namespace Vorax.Scenarios;

/// <summary>
/// Reads what stands before somebody while he plays, from the finished picture as he does: hints, news, lines of events, names of places.
/// Whatever comes again and again nobody wants to read. Numbers do not count: they are looked up, not read.
/// </summary>
internal sealed class WordsWatch
{
    /// <summary>Times an hour that the same words may come, on average.</summary>
    private const double MostPerHour = 30;

    /// <summary>The same for what counts, such as a stunt with its points: whoever plays well earns one after the other, and reads each.</summary>
    private const double MostCountedPerHour = 300;

    /// <summary>On top of that: until he has understood it he is told the same in three matches, for fifteen seconds each and two at a time.</summary>
    private const int TimesAtFirst = 22;

    private const double BetweenLooks = 0.1;

    /// <summary>Seconds after which the same words come anew.</summary>
    private const double Gone = 1;

    /// <summary>Shorter ones are units and names of keys.</summary>
    private const int FewestLetters = 3;
    private const float FaintestLetter = 0.15f;

    /// <summary>From one letter of a line to the next, in its own size.</summary>
    private const float WidestStep = 2;

    /// <summary>Stands before points, experience and seconds that are added to his.</summary>
    private const char Added = '+';

    /// <summary>Must stand there as long as it threatens, however often he flies out of the fight.</summary>
    private const string Threat = "Come back or lose a point";

    private readonly World world;
    private readonly Dictionary<string, Words> read = [];
    private readonly StringBuilder line = new();
    private readonly char[] letters = new char[512];
    private bool isCounted;
    private double nextLook;
    private double seconds;

    public WordsWatch(World world)
    {
        this.world = world;
        world.Draw += Look;
    }

    private static bool IsPlaying => EntityManager.Instance?.player is { state: GrapplePlayer.PlayerState.Play } && !TimeManager.isPaused
        && GameManager.Instance is { isActive: true } or { isTutorial: true };

    /// <summary>Somebody else plays from now on.</summary>
    public void Leave() => world.Draw -= Look;

    /// <summary>Which words came most often for one of them, and whether that was too often.</summary>
    public static void Tell(Report report, params IReadOnlyList<WordsWatch> readers)
    {
        report.Check("words_are_read", readers.All(static reader => reader.read.Count > 0), "somebody has seen none at all");
        Tell(report, readers, "most_read", MostPerHour, isCounted: false);
        Tell(report, readers, "most_read_counted", MostCountedPerHour, isCounted: true);
    }

    private static void Tell(Report report, IReadOnlyList<WordsWatch> readers, string name, double mostPerHour, bool isCounted)
    {
        var all = readers.SelectMany(static reader => reader.read.Values.Select(words => (Words: words, Hours: reader.seconds / 3600)));
        var (worst, hours) = all.Where(one => one.Words.IsCounted == isCounted)
            .OrderByDescending(one => one.Words.Times - mostPerHour * one.Hours).FirstOrDefault();
        if (worst is null)
            return;
        string times = $"{worst.Times} times in {hours * 60:0.0} minutes, for {worst.Seconds:0} s: {worst.Text}";
        report.Figure(name, worst.Times / hours, $"times an hour, {times}");
        report.Check(name, worst.Times <= TimesAtFirst + mostPerHour * hours, times);
    }

    private void Look()
    {
        double now = world.Clock.UnscaledTime;
        if (now < nextLook || !IsPlaying)
            return;
        // Counted from when the last look was due: frames do not end at the tenth of a second.
        nextLook = Math.Max(nextLook, now - BetweenLooks) + BetweenLooks;
        seconds += BetweenLooks;
        ReadSheet(world.Overlay.Hud.Items);
        foreach (var text in world.Effects.Texts)
            ReadInWorld(text);
    }

    private void ReadSheet(ReadOnlySpan<CanvasItem> items)
    {
        for (int i = 0; i < items.Length; i++)
        {
            ref readonly var item = ref items[i];
            if (i > 0 && !Follows(items[i - 1], item))
                EndLine();
            if (item.Form == CanvasForm.Letter && item.From.A >= FaintestLetter)
                Spell(item.Code);
        }
        EndLine();
    }

    // What others hide belongs to the place: whoever wants to looks there.
    private void ReadInWorld(TextRenderer text)
    {
        if (!text.IsOnTop || text.Alpha < FaintestLetter)
            return;
        foreach (ref readonly var letter in text.Letters)
            Spell(letter.Code);
        EndLine();
    }

    // Outlines are drawn before the letters, so that each line comes more than once.
    private static bool Follows(in CanvasItem last, in CanvasItem next)
    {
        var way = next.Place - last.Place;
        return last.Form == CanvasForm.Letter && next.Form == CanvasForm.Letter
            && Vector2.Dot(way, last.Axis) > 0 && way.Length() < WidestStep * last.Half.X * last.Axis.Length();
    }

    private void Spell(int code)
    {
        isCounted |= code == Added;
        if (line.Length < letters.Length && code < char.MaxValue && (char.IsLetter((char)code) || code == ' '))
            line.Append((char)code);
    }

    // No string is made for what has been read before: others time the fight meanwhile.
    private void EndLine()
    {
        line.CopyTo(0, letters, line.Length);
        var text = letters.AsSpan(0, line.Length).Trim();
        bool counts = isCounted;
        isCounted = false;
        line.Clear();
        if (text.Length < FewestLetters || text.SequenceEqual(Threat))
            return;
        var known = read.GetAlternateLookup<ReadOnlySpan<char>>();
        if (!known.TryGetValue(text, out var words))
            known[text] = words = new Words(text.ToString());
        words.IsCounted |= counts;
        words.See(world.Clock.UnscaledTime);
    }

    private sealed class Words(string text)
    {
        private double last = double.NegativeInfinity;

        public string Text => text;

        public bool IsCounted { get; set; }

        public int Times { get; private set; }

        public double Seconds { get; private set; }

        public void See(double now)
        {
            if (now == last)
                return;
            Times += now > last + Gone ? 1 : 0;
            Seconds += BetweenLooks;
            last = now;
        }
    }
}
