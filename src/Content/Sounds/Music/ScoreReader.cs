/*
 * Turns the text of a score into a MusicScore, row by row. Rows before the first section fill the
 * head, the drummers and the lines; after it, a row holds bars for the line it names. These gather
 * in bars until the next section row or the end of the text calls Close, which sorts their strokes
 * into beats and adds a Section. A reader serves one text, as its fields carry the state from row
 * to row. ReadHead stands apart: it makes no reader and checks nothing.
 */
using System.Globalization;

namespace Vorax.Content.Sounds.Music;

/// <summary>Reads a piece. A mistake is told with its file, line and bar.</summary>
internal sealed class ScoreReader
{
    private const float Loud = 1;
    private const float Middle = 0.75f;
    private const float Soft = 0.4f;

    private readonly string file;
    private readonly Dictionary<string, string> head = [];
    private readonly Dictionary<string, (Mood Mood, float Volume)> drummers = [];
    private readonly List<ScoreLine> lines = [];
    private readonly List<Section> sections = [];

    /// <summary>The bars that each line has in the section so far.</summary>
    private readonly Dictionary<int, List<Stroke[]>> bars = [];
    /// <summary>
    /// At is the row where the section began, so that Close can point there when it finds a mistake
    /// many rows later.
    /// </summary>
    private (string Name, int Bars, string Key, int At)? open;
    private int at;

    private ScoreReader(string file) => this.file = file;

    /// <summary>
    /// Looked up in the head at each use, so the steps row has to stand before the first section. A
    /// fraction is cut off.
    /// </summary>
    private int StepsInBar => (int)Number(Head("steps"));

    /// <exception cref="InvalidDataException">The text has a mistake.</exception>
    public static MusicScore Read(string file, TextReader text) => new ScoreReader(file).Read(text);

    /// <summary>What has to be known of a piece before it is read: the events that play it, its key, and whether it follows a giant.</summary>
    public static (string[] Events, string Key, bool IsGiant) ReadHead(TextReader text)
    {
        // Without a form row the piece counts as one that follows a giant. The loop ends at the
        // first part, so only rows above the parts are seen.
        var (events, key, isGiant) = (Array.Empty<string>(), "", true);
        while (text.ReadLine() is { } row && Words(row) is not ["part", ..])
        {
            switch (Words(row))
            {
                case ["plays", .. var names]:
                    events = names;
                    break;
                case ["key", .. var name]:
                    key = string.Join(' ', name);
                    break;
                case ["form", ..]:
                    isGiant = false;
                    break;
            }
        }
        return (events, key, isGiant);
    }

    /// <summary>
    /// Cuts the row at the first // and splits the rest at white space. An empty row or a mere
    /// remark gives an empty array.
    /// </summary>
    private static string[] Words(string row) =>
        row.Split("//")[0].Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

    private MusicScore Read(TextReader text)
    {
        while (text.ReadLine() is { } row)
        {
            at++;
            if (Words(row) is [var first, .. var words])
                Read(first.TrimEnd(':'), words);
        }
        // No section row follows the last section, so it is closed here, before the check below
        // looks for its name.
        Close();
        string[] form = head.GetValueOrDefault("form", "").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // Without a form, each of the phases needs a section; with one, each name in it does.
        foreach (string name in form.Length > 0 ? form : Performance.Phases)
        {
            if (sections.TrueForAll(section => section.Name != name))
                throw Mistake($"there is no section {name}");
        }
        return new MusicScore(
            Head("piece"), Head("key"), Number(Head("tempo")), StepsInBar, form, [.. lines], [.. sections], Number(head.GetValueOrDefault("volume", "1")));
    }

    private void Read(string first, string[] words)
    {
        // Once a section is open, head words are taken for names of lines, and rows of chords are
        // skipped.
        if (first == "section")
            BeginSection(words);
        else if (open is null)
            ReadHeadRow(first, words);
        else if (first != "chords")
            AddBars(first, string.Join(' ', words));
    }

    private void BeginSection(string[] words)
    {
        Close();
        if (words is not [var name, var count, .. var key] || !int.TryParse(count, out int length))
            throw Mistake("a section has a name and a number of bars");
        string keyName = key.Length > 0 ? string.Join(' ', key) : Head("key");
        if (!Scale.IsKey(keyName))
            throw Mistake($"{keyName} is no key");
        open = (name, length, keyName, at);
    }

    private void ReadHeadRow(string first, string[] words)
    {
        if (first is "piece" or "plays" or "key" or "tempo" or "steps" or "form" or "volume")
            head[first] = string.Join(' ', words);
        else if (first == "part")
            AddPart(words);
        else
            AddDrums(first, words);
    }

    private void AddPart(string[] words)
    {
        if (words is not [var name, var moodName, var instrument, ..] || !Enum.TryParse<Mood>(moodName, ignoreCase: true, out var mood))
            throw Mistake("a part has a name, a mood and an instrument");
        float volume = words.Length > 3 ? Number(words[3]) : 1;
        if (instrument == "drums")
            drummers[name] = (mood, volume);
        else
            lines.Add(new ScoreLine(name, mood, InstrumentOf(instrument), volume));
    }

    private void AddDrums(string part, string[] drums)
    {
        // An unknown first word in the head ends up here, so a misspelt one is told as a missing
        // part of drums.
        if (!drummers.TryGetValue(part, out var drummer))
            throw Mistake($"no part of drums is called {part}");
        foreach (string drum in drums)
            lines.Add(new ScoreLine(drum, drummer.Mood, InstrumentOf(drum), drummer.Volume));
    }

    private Instrument InstrumentOf(string instrument) => Orchestra.Find(instrument) ?? throw Mistake($"nobody plays {instrument}");

    private void AddBars(string name, string row)
    {
        int line = lines.FindIndex(line => line.Name == name);
        if (line < 0)
            throw Mistake($"no part is called {name}");
        if (!bars.TryGetValue(line, out var written))
            bars[line] = written = [];
        // The outer signs are trimmed first, so "| a | b |" gives two bars and not four. As
        // written grows within the loop, a % can repeat a bar of the same row.
        foreach (string bar in row.Trim('|', ' ').Split('|'))
            written.Add(ReadBar(line, bar.Trim(), written));
    }

    private Stroke[] ReadBar(int line, string text, List<Stroke[]> before)
    {
        int bar = before.Count + 1;
        if (text == "%")
            return before.Count > 0 ? before[^1] : throw Mistake("no bar stands before", bar);
        var strokes = new List<Stroke>();
        int steps = lines[line].Instrument.IsDrum ? ReadDrum(line, text, strokes, bar) : ReadNotes(line, text, strokes, bar);
        if (steps != StepsInBar)
            throw Mistake($"{steps} steps in place of {StepsInBar}", bar);
        return [.. strokes];
    }

    /// <summary>
    /// One sign is one step, so a bar of 16 steps has 16 signs and no blanks between them. A dot
    /// takes up its step without a stroke.
    /// </summary>
    private int ReadDrum(int line, string text, List<Stroke> strokes, int bar)
    {
        for (int step = 0; step < text.Length; step++)
        {
            float force = text[step] switch
            {
                'X' => Loud,
                'x' => Middle,
                'o' => Soft,
                '.' => 0,
                _ => throw Mistake($"a drum does not know the sign {text[step]}", bar),
            };
            if (force > 0)
                strokes.Add(new Stroke(step, line, 0, 1, force));
        }
        return text.Length;
    }

    /// <summary>
    /// A word is one or more tones joined by +, with a length after the colon, or 1 without it.
    /// "a+b:4 .:2 c" puts a and b on step 0 for 4 steps, rests for 2, puts c on step 6 and returns
    /// 7.
    /// </summary>
    private int ReadNotes(int line, string text, List<Stroke> strokes, int bar)
    {
        int step = 0;
        foreach (string word in Words(text))
        {
            string[] halves = word.Split(':');
            int length = 1;
            if (halves.Length > 2 || (halves.Length == 2 && !int.TryParse(halves[1], out length)) || length < 1)
                throw Mistake($"{word} is no note", bar);
            foreach (string tone in halves[0] == "." ? [] : halves[0].Split('+'))
            {
                int key = Scale.KeyOf(tone) ?? throw Mistake($"{tone} is no note", bar);
                if (!lines[line].Instrument.Reaches(key))
                    throw Mistake($"{tone} has not been recorded for {lines[line].Name}", bar);
                strokes.Add(new Stroke(step, line, key, length, 1));
            }
            step += length;
        }
        return step;
    }

    // Lines that are shorter than the section repeat.
    private void Close()
    {
        if (open is not { } section)
            return;
        int beatsInBar = StepsInBar / MusicScore.StepsInBeat;
        var beats = new List<Stroke>[section.Bars * beatsInBar];
        for (int beat = 0; beat < beats.Length; beat++)
            beats[beat] = [];
        foreach (var (line, written) in bars)
        {
            // A section of 8 bars takes lines of 1, 2, 4 or 8 bars. With 3 the repeats would not
            // come out even, and 16 are too many.
            if (section.Bars % written.Count != 0)
                throw new InvalidDataException($"{file}, line {section.At}: {lines[line].Name} has {written.Count} bars, the section {section.Name} {section.Bars}.");
            for (int bar = 0; bar < section.Bars; bar++)
            {
                // With 4 steps in a beat and 16 in a bar, step 6 of bar 1, counted from 0, goes to
                // beat 1 * 4 + 6 / 4 = 5, on step 2 there. The length is not cut, so a note may
                // reach past its beat.
                foreach (var stroke in written[bar % written.Count])
                    beats[bar * beatsInBar + stroke.Step / MusicScore.StepsInBeat].Add(stroke with { Step = stroke.Step % MusicScore.StepsInBeat });
            }
        }
        sections.Add(new Section(section.Name, section.Bars, section.Key, [.. beats.Select(static beat => beat.ToArray())]));
        // The next section starts without bars, so a % there cannot reach back into this one.
        bars.Clear();
        open = null;
    }

    private string Head(string name) => head.TryGetValue(name, out string? value) ? value : throw Mistake($"the head has no {name}");

    private float Number(string text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out float number) ? number : throw Mistake($"{text} is no number");

    /// <summary>
    /// Bars count from 1, so 0 means that no bar is to be named.
    /// </summary>
    private InvalidDataException Mistake(string what, int bar = 0) =>
        new($"{file}, line {at}{(bar > 0 ? $", bar {bar}" : "")}: {what}.");
}
