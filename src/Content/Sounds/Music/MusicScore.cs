namespace Vorax.Content.Sounds.Music;

/// <summary>When a part of the music is heard. Each mood is a track of its own, so that it can come and go at once.</summary>
internal enum Mood
{
    Always,
    Ground,
    Calm,
    Swing,
    Fight,
    Frenzy,
}

/// <summary>A piece as its file has it: see docs/music.md.</summary>
/// <param name="Form">The order in which the sections of a place go round; empty for a giant, whose phase decides.</param>
/// <param name="Volume">Brings the whole piece beside the others.</param>
internal sealed record MusicScore(string Name, string Key, float Tempo, int StepsInBar, string[] Form, ScoreLine[] Lines, Section[] Sections, float Volume)
{
    /// <summary>Sixteenths in a beat.</summary>
    public const int StepsInBeat = 4;

    public bool IsGiant => Array.Exists(Sections, static section => section.Name == BossPhase.Hunt);

    public int BeatsInBar => StepsInBar / StepsInBeat;

    public Section Find(string section) => Array.Find(Sections, found => found.Name == section)!;
}

/// <summary>What one musician reads, or one drum of the drummer.</summary>
internal sealed record ScoreLine(string Name, Mood Mood, Instrument Instrument, float Volume);

/// <param name="Strokes">What begins in each beat.</param>
internal sealed record Section(string Name, int Bars, string Key, Stroke[][] Strokes);

/// <summary>A note, or a stroke on a drum.</summary>
/// <param name="Step">Sixteenths after the beat.</param>
/// <param name="Line">Who plays it, as its place among the lines of the score.</param>
/// <param name="Key">60 is the middle C.</param>
/// <param name="Length">In sixteenths.</param>
internal readonly record struct Stroke(int Step, int Line, int Key, int Length, float Force);
