using Vorax.Content.Sounds.Music;
using Vorax.Engine.Synthesis;

namespace Vorax.Scenarios;

/// <summary>What can be told of a theme: whether it is a giant's own, and whether it is heard.</summary>
internal static class Themes
{
    private const string Theme = "theme";

    private const float MostlyInKey = 0.85f;

    private const int PhraseLength = 6;
    private const int MostDifferent = 2;

    /// <summary>Parts of a second in which the theme plays, if it is not this much weaker than at its strongest.</summary>
    private const float Window = 0.05f;
    private const double Silent = 0.01;

    /// <summary>The notes bear out the key that the piece names.</summary>
    public static bool IsInKey(MusicScore score)
    {
        var strokes = score.Sections.Where(section => section.Key == score.Key).SelectMany(static section => section.Strokes)
            .SelectMany(static beat => beat).Where(stroke => !score.Lines[stroke.Line].Instrument.IsDrum).ToList();
        int whole = strokes.Sum(static stroke => stroke.Length);
        return strokes.Where(stroke => Scale.Has(score.Key, stroke.Key)).Sum(static stroke => stroke.Length) > MostlyInKey * whole;
    }

    public static bool IsTheme(ScoreLine line) => line.Name == Theme;

    /// <summary>The share of its phrases that one of the others has as well, a little changed, in whatever key.</summary>
    public static float ShareAlike(MusicScore giant, IEnumerable<MusicScore> others)
    {
        var own = Phrases(giant);
        var theirs = others.SelectMany(Phrases).ToList();
        return own.Count(phrase => theirs.Exists(other => AreAlike(phrase, other))) / (float)own.Count;
    }

    // The rope, which all have as they fall, is nobody's own.
    private static List<(int Key, int Length)[]> Phrases(MusicScore score)
    {
        var phrases = new List<(int, int)[]>();
        foreach (var section in score.Sections.Where(static section => section.Name != "fall"))
        {
            (int, int)[] tune = [.. Tune(score, section)];
            for (int i = 0; i + PhraseLength <= tune.Length; i++)
                phrases.Add(tune[i..(i + PhraseLength)]);
        }
        return phrases;
    }

    private static IEnumerable<(int Key, int Length)> Tune(MusicScore score, Section section) =>
        from beat in section.Strokes
        from chord in beat.Where(stroke => IsTheme(score.Lines[stroke.Line])).GroupBy(static stroke => stroke.Step).OrderBy(static chord => chord.Key)
        let top = chord.MaxBy(static stroke => stroke.Key)
        select (top.Key, top.Length);

    // Whichever note they are laid upon each other by.
    private static bool AreAlike((int Key, int Length)[] one, (int Key, int Length)[] other)
    {
        for (int pivot = 0; pivot < PhraseLength; pivot++)
        {
            int shift = other[pivot].Key - one[pivot].Key;
            int different = 0;
            for (int i = 0; i < PhraseLength; i++)
                different += other[i].Key - one[i].Key == shift && other[i].Length == one[i].Length ? 0 : 1;
            if (different <= MostDifferent)
                return true;
        }
        return false;
    }

    /// <summary>How far the theme stands over all else in its own band, in decibels, while it plays.</summary>
    public static double Over(MusicScore score, Section section, Pcm theme, Pcm rest)
    {
        var keys = Tune(score, section).Select(static note => note.Key).ToArray();
        if (keys.Length == 0)
            return double.PositiveInfinity;
        // From its lowest note to the first overtone of its highest.
        float low = Instrument.PitchOf(keys.Min()) * 0.9f;
        float high = Instrument.PitchOf(keys.Max()) * 2.1f;
        double[] own = Energy(theme, low, high);
        double[] others = Energy(rest, low, high);
        double least = own.Max() * Silent;
        var playing = Enumerable.Range(0, Math.Min(own.Length, others.Length)).Where(i => own[i] > least).ToList();
        return 10 * Math.Log10(playing.Sum(i => own[i]) / playing.Sum(i => others[i]));
    }

    private static double[] Energy(Pcm sound, float low, float high)
    {
        int window = (int)(Window * sound.Rate);
        var energy = new double[sound.Frames / window];
        for (int side = 0; side < sound.Channels; side++)
        {
            short[] samples = new short[sound.Frames];
            for (int i = 0; i < samples.Length; i++)
                samples[i] = sound.Samples[i * sound.Channels + side];
            var track = new Track(new Pcm(samples)).HighPass(low).HighPass(low).LowPass(high).LowPass(high);
            for (int i = 0; i < energy.Length * window; i++)
                energy[i / window] += track.Samples[i] * (double)track.Samples[i];
        }
        return energy;
    }
}
