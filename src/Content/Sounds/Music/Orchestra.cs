/*
 * Builds a single table of instruments when the class is first used, and looks them up in it by
 * name. Synthesisers go in directly, while the helpers wrap recordings and drum strokes into the
 * same Instrument shape, so that Performance and PlayedNotes can treat them alike. Building the
 * table makes no sound: recordings are decoded and drums struck when a note is first made.
 */
using Vorax.Engine.Synthesis;
using static Vorax.Content.Sounds.Music.Synthesisers;

namespace Vorax.Content.Sounds.Music;

/// <summary>Everybody whom a score may ask for: synthesisers, real instruments, and drums.</summary>
internal static class Orchestra
{
    /// <summary>
    /// Seconds for which a struck recording sounds before its release. PlayedNotes uses it in place
    /// of the written length, so a sixteenth and a whole bar share one note.
    /// </summary>
    private const float StruckTail = 1.5f;
    /// <summary>
    /// The most seconds a note may come late: Performance draws a delay from 0 to 9 ms, never an
    /// early start. Any value above zero also makes the volume uneven.
    /// </summary>
    private const float Looseness = 0.009f;
    private const float DrummersLooseness = 0.002f;

    /// <summary>
    /// Names are case-sensitive and must differ, or ToDictionary throws and the class can't be
    /// used. Pan shifts with the key by Breadth: the piano at key 84 lands at 0.2 + 0.7 * 18 / 36 =
    /// 0.55.
    /// </summary>
    private static readonly Dictionary<string, Instrument> All = new Instrument[]
    {
        new("Pad", Pad, 0.3f) { Tail = PadTail, IsWide = true, Breadth = 0.5f, Room = 0.3f },
        new("Glass", Glass, 0.16f) { Tail = GlassTail, IsWide = true, Breadth = 0.8f, Room = 0.35f },
        new("Lead", Lead, 0.75f) { Tail = 0.15f, IsWide = true, Room = 0.22f, Echo = 0.22f },
        new("Pluck", Pluck, 0.8f) { Tail = 0.5f, IsStruck = true, IsWide = true, Breadth = 1.2f, Room = 0.15f, Echo = 0.3f },
        new("Acid", Acid, 0.28f) { Tail = 0.1f, Breadth = 1, Room = 0.1f, Echo = 0.2f },
        new("Bell", Bell, 0.34f) { Tail = 1.5f, IsStruck = true, IsWide = true, Breadth = 0.9f, Room = 0.35f, Echo = 0.25f },
        new("DeepBass", DeepBass, 1.6f) { Tail = 0.15f, Room = 0 },
        new("DriveBass", DriveBass, 0.65f) { Tail = 0.06f, Room = 0.02f },

        Real("piano", 1, 0.002f, 0.25f, pan: 0.2f, breadth: 0.7f, room: 0.2f),
        Real("accordion", 1, 0.02f, 0.1f, pan: -0.1f, breadth: 0.3f, room: 0.2f) with { IsWide = true },
        Real("cello", 0.9f, 0.03f, 0.2f, pan: 0.3f, breadth: 0.2f, room: 0.3f),
        Real("strings", 1, 0.03f, 0.25f, pan: -0.3f, breadth: 0.8f, room: 0.35f) with { IsWide = true },
        Real("choir", 1, 0.05f, 0.3f, pan: 0, breadth: 1, room: 0.45f) with { IsWide = true },
        Real("trombone", 0.62f, 0.012f, 0.12f, pan: 0.35f, breadth: 0.4f, room: 0.3f),
        Real("horn", 1, 0.02f, 0.2f, pan: -0.15f, breadth: 0.3f, room: 0.4f),
        Real("flute", 1, 0.02f, 0.15f, pan: 0.15f, breadth: 0.2f, room: 0.35f),
        Struck("dulcimer", 1.7f, pan: 0.1f, breadth: 0.7f, room: 0.25f),
        Struck("harp", 1.35f, pan: -0.3f, breadth: 0.9f, room: 0.35f),

        Drum("Kick", Drums.Kick, 0.4f, 1.55f, pan: 0, room: 0.02f),
        Drum("Snare", Drums.Snare, 0.3f, 0.62f, pan: 0, room: 0.15f),
        Drum("Clap", Drums.Clap, 0.3f, 1.4f, pan: 0.1f, room: 0.2f),
        Drum("Hat", Drums.Hat, 0.06f, 1.2f, pan: 0.25f, room: 0.03f),
        Drum("OpenHat", Drums.OpenHat, 0.3f, 0.6f, pan: 0.25f, room: 0.05f),
        Drum("Rim", Drums.Rim, 0.06f, 1.5f, pan: 0.35f, room: 0.25f),
        Drum("Tom", Drums.Tom, 0.4f, 0.9f, pan: -0.35f, room: 0.2f),
        Drum("HighTom", Drums.HighTom, 0.35f, 0.85f, pan: 0.35f, room: 0.2f),
        Drum("Anvil", Drums.Anvil, 0.5f, 0.8f, pan: -0.45f, room: 0.3f),
        Drum("Shaker", Drums.Shaker, 0.09f, 0.68f, pan: -0.35f, room: 0.05f),
        Drum("taiko", Drums.Taiko, 0.9f, 0.75f, pan: -0.1f, room: 0.35f),
        Drum("timpani", Drums.Timpani, 1.4f, 0.6f, pan: 0.2f, room: 0.35f),
        Drum("Cymbal", Drums.Cymbal, 2, 1, pan: -0.2f, room: 0.2f),
    }.ToDictionary(static instrument => instrument.Name);

    /// <summary>
    /// Null for an unknown name. Performance takes "Acid" for its alarms without checking, so that
    /// entry must stay.
    /// </summary>
    public static Instrument? Find(string name) => All.GetValueOrDefault(name);

    /// <summary>
    /// The release serves twice, as the fade in Recordings and as the Tail.
    /// </summary>
    private static Instrument Real(string name, float level, float attack, float release, float pan, float breadth, float room)
    {
        var recordings = new Recordings(name, attack, release);
        return new Instrument(name, recordings.Play, level)
        {
            Tail = release,
            Pan = pan,
            Breadth = breadth,
            Room = room,
            Looseness = Looseness,
            Reaches = recordings.Reaches,
        };
    }

    /// <summary>
    /// Only the Tail is replaced; the recording still fades over its own 0.3 seconds.
    /// </summary>
    private static Instrument Struck(string name, float level, float pan, float breadth, float room) =>
        Real(name, level, 0.002f, 0.3f, pan, breadth, room) with { Tail = StruckTail, IsStruck = true };

    private static Instrument Drum(string name, Func<Track> strike, float seconds, float level, float pan, float room)
    {
        // Struck once and then added to each note made from it, whatever its pitch, length or
        // side.
        var stroke = new Lazy<Track>(strike);
        return new Instrument(name, (track, _, _, _) => track.Add(stroke.Value), level)
        {
            Tail = seconds,
            IsStruck = true,
            IsDrum = true,
            Pan = pan,
            Room = room,
            Looseness = DrummersLooseness,
        };
    }
}
