using Vorax.Engine.Synthesis;

namespace Vorax.Content.Sounds.Music;

/// <summary>
/// Tempo and chords of a piece. Each method writes one part of it as a loop of whole bars; loops of different lengths
/// never drift apart. A chord is its notes from the root up, such as "A C E G".
/// </summary>
internal sealed class Score(float tempo, int barsPerChord, params string[] chords)
{
    private const int Sixteenths = 16;
    private const int LowestA = 33;
    private const string NoteNames = "C D EF G A B";

    /// <summary>The notes of a tune, from A4 up: whatever the chord, none of them quarrels with it.</summary>
    private static readonly int[] TuneNotes = [0, 3, 5, 7, 10, 12, 15, 17, 19, 22];

    private readonly int[][] chords = [.. chords.Select(Parse)];
    private readonly int sixteenth = (int)(60 / tempo / 4 * Track.Rate);

    private int Bar => sixteenth * Sixteenths;

    private int Bars => chords.Length * barsPerChord;

    /// <summary>Whole chords, held, turned so that their notes stay close together. Octave 0 begins at A1.</summary>
    public SoundClip Chords(Instrument instrument, int octave = 2, float room = 0.3f) => Loop(Bars, stage =>
    {
        for (int chord = 0; chord < chords.Length; chord++)
        {
            for (int tone = 0; tone < chords[chord].Length; tone++)
            {
                float pan = 0.5f * (tone - 1.5f) / 1.5f;
                stage.Play(instrument, Pitch(chords[chord][tone] % 12, octave), chord * barsPerChord * Bar, barsPerChord * Bar, pan);
            }
        }
        stage.Room(2.4f, room);
    });

    /// <summary>
    /// Runs through the chord in sixteenths: a digit is a tone of the chord, counted on into the next octaves, a dash
    /// holds, a dot rests. The pattern repeats over the changing chords.
    /// </summary>
    public SoundClip Run(Instrument instrument, string pattern, int octave = 2, float echo = 0.35f, float room = 0.15f) => Loop(Bars, stage =>
    {
        string steps = pattern.Replace(" ", "");
        ForEachNote(steps, Bars * Sixteenths, (step, length, sign) =>
        {
            var chord = chords[step / Sixteenths / barsPerChord];
            int tone = sign - '0';
            int note = chord[tone % chord.Length] + 12 * (tone / chord.Length);
            float pan = echo > 0 ? 0.45f * MathF.Sin(step * 2.4f) : 0;
            stage.Play(instrument, Pitch(note, octave), step * sixteenth, length * sixteenth, pan);
        });
        stage.Echo(3 * sixteenth / (float)Track.Rate, echo);
        stage.Room(1.6f, room);
    });

    /// <summary>A tune in sixteenths: a digit is a step of the scale from A4, a dash holds, a dot rests.</summary>
    public SoundClip Tune(Instrument instrument, string notes, float echo = 0.3f, float room = 0.25f)
    {
        string steps = notes.Replace(" ", "");
        return Loop(steps.Length / Sixteenths, stage =>
        {
            ForEachNote(steps, steps.Length, (step, length, sign) =>
                stage.Play(instrument, Pitch(TuneNotes[sign - '0'], 3), step * sixteenth, length * sixteenth, 0));
            stage.Echo(6 * sixteenth / (float)Track.Rate, echo);
            stage.Room(2, room);
        });
    }

    public SoundClip Drums(float room, params Beat[] beats)
    {
        int steps = beats.Max(static beat => beat.Pattern.Replace(" ", "").Length);
        return Loop(steps / Sixteenths, stage =>
        {
            foreach (var (drum, pattern, volume, pan) in beats)
            {
                string signs = pattern.Replace(" ", "");
                var struck = drum();
                for (int step = 0; step < steps; step++)
                {
                    float force = signs[step % signs.Length] switch { 'X' => 1, 'x' => 0.75f, 'o' => 0.4f, _ => 0 };
                    if (force > 0)
                        stage.Place(struck, struck, step * sixteenth, volume * force, pan);
                }
            }
            stage.Room(0.7f, room);
        });
    }

    private Recipe Loop(int bars, Action<Stage> perform) => new(bars * Bar / (float)Track.Rate, () =>
    {
        var stage = new Stage(bars * Bar);
        perform(stage);
        return stage.Sides;
    })
    { IsMetered = true };

    private static void ForEachNote(string steps, int total, Action<int, int, char> play)
    {
        for (int step = 0; step < total; step++)
        {
            char sign = steps[step % steps.Length];
            if (!char.IsAsciiDigit(sign))
                continue;
            int length = 1;
            while (step + length < total && steps[(step + length) % steps.Length] == '-')
                length++;
            play(step, length, sign);
        }
    }

    private static float Pitch(int semitonesOverA, int octave) =>
        440 * MathF.Pow(2, (LowestA + semitonesOverA + 12 * octave - 69) / 12f);

    // Semitones over A, each note above the one before.
    private static int[] Parse(string chord)
    {
        int before = -1;
        return [.. chord.Split(' ').Select(name =>
        {
            int note = (NoteNames.IndexOf(name[0]) + (name.EndsWith('#') ? 1 : 0) + 3) % 12;
            while (note <= before)
                note += 12;
            return before = note;
        })];
    }
}
