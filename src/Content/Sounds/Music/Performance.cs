using Vorax.Engine.Synthesis;

namespace Vorax.Content.Sounds.Music;

/// <summary>
/// A piece being played, beat by beat: a track for each mood, and three on which an alarm beats faster and faster. Places run
/// through their form; a giant's section follows his phase.
/// </summary>
internal sealed class Performance(Func<MusicScore> open) : SoundStream(Moods + Alarms.Length, MostFrames)
{
    /// <summary>The state group that tells how far a fight with a giant has come, and its states.</summary>
    public const string PhaseGroup = "Boss_Phase";

    public const string Hunt = "hunt";
    private const string Enter = "enter";
    private const string Change = "change";
    private const string Last = "last";
    private const string Fall = "fall";

    /// <summary>The sections that the score of a giant must have.</summary>
    public static readonly string[] Phases = [Enter, Hunt, Change, "wounded", Last, Fall];

    private const int Moods = 6;
    private const float SlowestTempo = 80;
    private const int MostFrames = (int)(60 / SlowestTempo * Track.Rate);

    /// <summary>Sixteenths between the blows of each alarm.</summary>
    private static readonly int[] Alarms = [4, 2, 1];

    private const int AlarmOctave = 48;
    private const int EchoSteps = 3;
    private const float Volume = 0.5f;

    /// <summary>How strongly a giant's music plays before its last section: it must have something left.</summary>
    private const float HeldBack = 0.86f;

    private readonly PlayedNotes notes = new();
    private readonly Stage[] stages = [.. Enumerable.Range(0, Moods + Alarms.Length).Select(static _ => new Stage(MostFrames))];
    private MusicScore score = null!;
    private Section? section;
    private bool holdsBack;
    private int place = -1;
    private int beatInSection;
    private int bar;
    private long beats;

    private double BeatFrames => 60.0 / score.Tempo * Track.Rate;

    protected override bool Compose(SoundBeat beat)
    {
        score ??= open();
        if (beatInSection % score.BeatsInBar == 0 && !BeginBar())
            return false;
        long start = (long)Math.Round(beats * BeatFrames);
        beats++;
        beat.Frames = (int)((long)Math.Round(beats * BeatFrames) - start);
        beat.Passage = section!.Name;
        foreach (var stroke in section.Strokes[beatInSection])
            Play(stroke);
        for (int alarm = 0; alarm < Alarms.Length; alarm++)
            Sound(alarm);
        for (int track = 0; track < stages.Length; track++)
            stages[track].Mix(beat.Track(track), Volume);
        beatInSection++;
        return true;
    }

    private bool BeginBar()
    {
        notes.Forget(++bar);
        bool isOver = section is null || beatInSection == section.Strokes.Length;
        var next = score.Form.Length > 0 ? NextPlace(isOver) : NextPhase(isOver);
        if (next != section || isOver)
            beatInSection = 0;
        section = next;
        holdsBack = score.IsGiant && next?.Name is not (Last or Fall);
        return section is not null;
    }

    private Section? NextPlace(bool isOver)
    {
        if (!isOver)
            return section;
        place = (place + 1) % score.Form.Length;
        return score.Find(score.Form[place]);
    }

    // A new phase is heard at the next bar line, after a change; the fall comes at once and ends the piece.
    private Section? NextPhase(bool isOver)
    {
        string phase = Array.IndexOf(Phases, Order) < 0 ? Hunt : Order;
        string now = section?.Name ?? "";
        if (now == Fall)
            return isOver ? null : section;
        if (phase == Fall || now.Length == 0)
            return score.Find(now.Length == 0 ? Enter : Fall);
        if (now is Enter or Change)
            return isOver ? score.Find(phase) : section;
        return phase == now ? section : score.Find(Change);
    }

    private void Play(in Stroke stroke)
    {
        var line = score.Lines[stroke.Line];
        var instrument = line.Instrument;
        var note = notes.Get(instrument, stroke.Key, stroke.Length, StepSeconds, bar);
        float volume = line.Volume * instrument.Level * stroke.Force * (holdsBack ? HeldBack : 1);
        float pan = instrument.Pan + (instrument.IsDrum ? 0 : instrument.Breadth * (stroke.Key - 66) / 36f);
        var stage = stages[(int)line.Mood];
        stage.Place(note, FrameOf(stroke.Step), volume, pan, instrument.Room);
        if (instrument.Echo > 0)
            stage.Place(note, FrameOf(stroke.Step + EchoSteps), volume * instrument.Echo, -pan - 0.3f, instrument.Room);
    }

    // A pulse on the root of whatever key is on.
    private void Sound(int alarm)
    {
        var instrument = Orchestra.Find("Acid")!;
        for (int step = 0; step < MusicScore.StepsInBeat; step += Alarms[alarm])
        {
            var note = notes.Get(instrument, AlarmOctave + Scale.RootOf(section!.Key), 1, StepSeconds, bar);
            stages[Moods + alarm].Place(note, FrameOf(step), instrument.Level, 0, instrument.Room);
        }
    }

    private float StepSeconds => 60 / score.Tempo / MusicScore.StepsInBeat;

    private int FrameOf(int step) => (int)Math.Round(step * BeatFrames / MusicScore.StepsInBeat);
}
