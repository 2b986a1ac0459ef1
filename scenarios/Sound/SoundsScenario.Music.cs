/*
 * Plays pieces through a recorder and collects figures about them in found, one list of values for
 * each name. ListenToMusic leads: Listen and WaitForPhase add what was heard, CompareScores adds
 * what the written scores alone tell, and Judge then holds the worst value of each list against
 * its limit. Judge must therefore come after whatever calls Find for its name. The live part runs
 * last, once the recorder is disposed.
 */
using Vorax.Content.Sounds.Music;
using Vorax.Engine.Synthesis;

namespace Vorax.Scenarios;

// Plays every piece and measures what one hears of it.
public sealed partial class SoundsScenario
{
    private const int LeastKeys = 10;

    /// <summary>A giant is asked for another phase after so many seconds, at another moment of a bar each time.</summary>
    private static readonly float[] MomentsOfPhases = [14, 14.4f, 14.8f, 15.2f, 15.6f];

    /// <summary>A place and a giant.</summary>
    private static readonly string[] ShortProgramme = ["ice", "disco"];

    /// <summary>What was found out about one piece after the other.</summary>
    private readonly Dictionary<string, List<double>> found = [];

    /// <summary>
    /// With Only set, just the piece of that name is played; otherwise a short run takes
    /// ShortProgramme and a full run takes all files. Figures that no played piece supplied, such
    /// as growth without a giant, are passed over by Judge.
    /// </summary>
    private IEnumerator<Wait> ListenToMusic()
    {
        using (var recorder = new Recorder(World))
        {
            foreach (string file in Songs.Files.Where(file => Only is null ? !IsShort || ShortProgramme.Contains(file) : Only == file).Order())
                yield return Wait.Run(Listen(recorder, file, IsShort ? Shortened(Songs.Read(file)) : Songs.Read(file)));
        }
        CompareScores();
        Judge("growth", "dB from a giant's hunt to his last", least: 2);
        Judge("growth_of_notes", "times as many notes a second", least: 1.3);
        Judge("alike", "of a giant's phrases, in another's theme as well", most: 0.1);
        Judge("tune_heard", "dB over all else in its band", least: -3);
        Judge("music_memory", "MB", most: 60);
        Judge("music_cost", "percent of a core", most: 15, isSpeed: true);
        Judge("phase_heard", "s from a giant's new phase to its music", most: 3);
        yield return Wait.Run(ListenLive());
    }

    // What has to be compared of a giant, or the first section of a place.
    private static MusicScore Shortened(MusicScore score) => score with
    {
        Sections = score.IsGiant ? [score.Find(BossPhase.Hunt), score.Find(BossPhase.Last)] : score.Sections[..1],
    };

    /// <summary>
    /// Reads all scores afresh and unshortened, whatever Only and IsShort select, so keys, alike
    /// and growth_of_notes cover the same pieces in a short run as in a full one.
    /// </summary>
    private void CompareScores()
    {
        MusicScore[] scores = [.. Songs.Files.Select(Songs.Read)];
        int keys = scores.Where(Themes.IsInKey).Select(static score => score.Key).Distinct().Count();
        Figure("keys", keys, "different ones among the pieces");
        Check("keys", keys >= LeastKeys, $"fewer than {LeastKeys}");
        foreach (var giant in scores.Where(static score => score.IsGiant))
        {
            Find("alike", Themes.ShareAlike(giant, scores.Where(other => other.IsGiant && other != giant)));
            Find("growth_of_notes", NotesIn(giant, "last") / NotesIn(giant, "hunt"));
        }

        // Average number of strokes in an entry of the section's Strokes: 24 strokes over 16
        // entries give 1.5. The cast keeps the fraction, which integer division would drop.
        static double NotesIn(MusicScore score, string section) =>
            score.Find(section).Strokes.Sum(static beat => beat.Length) / (double)score.Find(section).Strokes.Length;
    }

    /// <summary>
    /// Plays the piece up to three times over the same recorder: whole, its theme alone, and the
    /// rest without the theme. Each recording is fetched right after its concert, before the
    /// recorder serves the next one.
    /// </summary>
    private IEnumerator<Wait> Listen(Recorder recorder, string file, MusicScore score)
    {
        var concert = new Concert(World, recorder, score);
        yield return Wait.Run(concert.Play());
        Find("music_memory", concert.MostBytes / 1e6);
        Find("music_cost", 100 * concert.Cost);
        var heard = recorder.Sound;
        if (Folder is not null)
            WaveFile.Save(heard, Path.Combine(Folder, $"concert-{file}.wav"));
        // Section names must differ among the passages, since ToDictionary throws on a repeated
        // key. A giant needs passages named "last" and "hunt" for the lookup below.
        var loudness = concert.Passages.ToDictionary(static passage => passage.Section.Name, passage => Loudness.Average(Cut(heard, passage.Frames)));
        if (score.IsGiant)
        {
            Find("growth", loudness["last"] - loudness["hunt"]);
            foreach (float moment in IsShort ? MomentsOfPhases[..1] : MomentsOfPhases)
                yield return Wait.Run(WaitForPhase(file, moment));
        }

        var (theme, rest) = (Part(Themes.IsTheme), Part(static line => !Themes.IsTheme(line)));
        yield return Wait.Run(theme.Play());
        var themeHeard = recorder.Sound;
        yield return Wait.Run(rest.Play());
        var restHeard = recorder.Sound;
        // Passages of both concerts are paired by position, which holds because they play the same
        // sections. A section without a theme yields positive infinity, so Min ignores it while
        // another section has one.
        double[] over = [.. theme.Passages.Select((passage, at) =>
            Themes.Over(score, passage.Section, Cut(themeHeard, passage.Frames), Cut(restHeard, rest.Passages[at].Frames)))];
        Find("tune_heard", over.Min());
        Console.WriteLine($"music {file,-9} {heard.Seconds,4:0} s  {concert.MostBytes / 1e6:0} MB  {100 * concert.Cost:0.0} %  "
            + $"loudness {Loudness.Average(heard):0.0} dB: "
            + string.Join(", ", loudness.Select((section, at) => $"{section.Key} {section.Value:0.0} (theme {over[at]:+0.0;-0.0})")));

        // Lines are muted, not removed, because strokes refer to their line by index; taking one
        // out would shift the others.
        Concert Part(Func<ScoreLine, bool> plays) =>
            new(World, recorder, score with { Lines = [.. score.Lines.Select(line => plays(line) ? line : line with { Volume = 0 })] });
    }

    /// <summary>
    /// Measures from the change of state to the first frame in which the passage has another name,
    /// so the result is as fine as one frame. StopAll and the pause keep this music out of the next
    /// measurement.
    /// </summary>
    private IEnumerator<Wait> WaitForPhase(string file, float moment)
    {
        uint id = World.Sound.Post(Songs.EventsOf(file)[0]);
        yield return Wait.Seconds(moment);
        double asked = World.Clock.UnscaledTime;
        string before = World.Sound.PassageOf(id);
        World.Sound.SetState(BossPhase.Group, BossPhase.Wounded);
        while (World.Sound.PassageOf(id) == before)
            yield return Wait.Frame;
        Find("phase_heard", World.Clock.UnscaledTime - asked);
        World.Sound.StopAll();
        yield return Wait.Seconds(1.5f);
    }

    /// <summary>
    /// Samples hold left and right in turn, so frames 100..200 become samples 200..400. Both ends
    /// of the range must count from the start, as only their Value is read.
    /// </summary>
    private static Pcm Cut(Pcm sound, Range frames) => new(sound.Samples[(2 * frames.Start.Value)..(2 * frames.End.Value)], 2);

    private void Find(string name, double value)
    {
        if (!found.TryGetValue(name, out var values))
            found[name] = values = [];
        values.Add(value);
    }

    // The worst piece counts. How fast something is can only be judged on a calm machine.
    private void Judge(string name, string unit, double least = double.NegativeInfinity, double most = double.PositiveInfinity, bool isSpeed = false)
    {
        if (!found.TryGetValue(name, out var values))
            return;
        // A finite least makes the smallest value the worst, otherwise the largest is. Growths of
        // 3, 1.5 and 4 against a least of 2 give 1.5 and fail.
        double worst = double.IsFinite(least) ? values.Min() : values.Max();
        Figure(name, worst, unit);
        // A short run still reports the speed but does not check it.
        if (isSpeed && IsShort)
            return;
        Check(name, worst >= least && worst <= most, double.IsFinite(least) ? $"less than {least}" : $"more than {most}");
    }
}
