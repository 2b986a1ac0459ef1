using Vorax.Engine.Synthesis;

namespace Vorax.Content.Sounds.Music;

/// <summary>
/// A piece being played, beat by beat: a track for each mood, and three on which an alarm beats faster and faster. Places run
/// through their form; a giant's section follows his phase.
/// </summary>
internal sealed class Performance(Func<MusicScore> open) : SoundStream(Moods + Alarms.Length, MostFrames)
{
    private const string Enter = "enter";
    private const string Change = "change";

    /// <summary>The sections that the score of a giant must have.</summary>
    public static readonly string[] Phases = [Enter, BossPhase.Hunt, Change, BossPhase.Wounded, BossPhase.Last, BossPhase.Fall];

    private const int Moods = 6;
    private const float SlowestTempo = 80;
    private const int MostFrames = (int)(60 / SlowestTempo * Track.Rate);

    /// <summary>Sixteenths between the blows of each alarm.</summary>
    private static readonly int[] Alarms = [4, 2, 1];

    private const int AlarmOctave = 48;
    private const int EchoSteps = 3;
    private const float EchoPan = 0.3f;

    /// <summary>Stands in the middle of an instrument, and how many keys lie between there and its edge.</summary>
    private const int MiddleKey = 66;
    private const float KeysAround = 36;

    private const float Volume = 0.29f;

    /// <summary>How strongly a tone is played on the beat and on the sixteenths behind it.</summary>
    private static readonly float[] Accents = [1, 0.88f, 0.94f, 0.88f];

    /// <summary>By how much people play single notes stronger or softer.</summary>
    private const float Unevenness = 0.08f;

    /// <summary>How strongly a giant's music plays before its last section: it must have something left.</summary>
    private const float HeldBack = 0.86f;

    private readonly Rng chance = new(1);
    private MusicScore score = null!;
    private PlayedNotes notes = null!;
    private Stage[] stages = [];
    private Section? section;
    private bool holdsBack;
    private int place = -1;
    private int beatInSection;
    private int bar;
    private long beats;

    private double BeatFrames => 60.0 / score.Tempo * Track.Rate;

    protected override bool Compose(SoundBeat beat)
    {
        if (stages.Length == 0)
            SetUp();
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
            stages[track].Mix(beat.Track(track), Volume * score.Volume);
        beatInSection++;
        return true;
    }

    // Whoever asks for the music does not wait for this.
    private void SetUp()
    {
        score = open();
        notes = new PlayedNotes();
        var buffers = new MixBuffers(MostFrames);
        stages = [.. Enumerable.Range(0, Moods + Alarms.Length).Select(_ => new Stage(buffers))];
    }

    private bool BeginBar()
    {
        notes.Forget(++bar);
        bool isOver = section is null || beatInSection == section.Strokes.Length;
        var next = score.Form.Length > 0 ? NextPlace(isOver) : NextPhase(isOver);
        if (next != section || isOver)
            beatInSection = 0;
        section = next;
        holdsBack = score.IsGiant && next?.Name is not (BossPhase.Last or BossPhase.Fall);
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
        string phase = Array.IndexOf(Phases, Order) < 0 ? BossPhase.Hunt : Order;
        string now = section?.Name ?? "";
        if (now == BossPhase.Fall)
            return isOver ? null : section;
        if (phase == BossPhase.Fall || now.Length == 0)
            return score.Find(now.Length == 0 ? Enter : BossPhase.Fall);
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
        float pan = instrument.Pan;
        if (!instrument.IsDrum)
        {
            volume *= Accents[stroke.Step];
            pan += instrument.Breadth * (stroke.Key - MiddleKey) / KeysAround;
        }
        int late = 0;
        if (instrument.Looseness > 0)
        {
            volume *= 1 + chance.Range(-Unevenness, Unevenness);
            late = (int)(chance.Range(0, instrument.Looseness) * Track.Rate);
        }
        var stage = stages[(int)line.Mood];
        stage.Place(note, FrameOf(stroke.Step) + late, volume, pan, instrument.Room);
        if (instrument.Echo > 0)
            stage.Place(note, FrameOf(stroke.Step + EchoSteps) + late, volume * instrument.Echo, -pan - EchoPan, instrument.Room);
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
