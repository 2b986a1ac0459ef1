using Vorax.Content.Sounds;
using Vorax.Content.Sounds.Music;
using Layers = Vorax.Content.Sounds.Music.Layers;

namespace Vorax.Scenarios;

/// <summary>
/// A piece as somebody hears it who goes through all moods in every section: at rest, swinging, in a fight, in the thick of it.
/// Each section comes once, those of four bars twice.
/// </summary>
internal sealed class Concert(World world, Recorder recorder, MusicScore score)
{
    private const int ShortSection = 4;
    private const int QueuedBeats = 6;

    private static readonly (string Rope, float Speed, float Heat)[] Moods =
        [("Unhooked", 0, 0), ("Normal", 40, 0), ("Normal", 60, 40), ("Normal", 80, 100)];

    /// <summary>Where each section stands in what was heard.</summary>
    public List<(Section Section, Range Frames)> Passages { get; } = [];

    /// <summary>The most that it took in memory, with what the loudspeakers keep of it and the recordings that all pieces share.</summary>
    public long MostBytes { get; private set; }

    /// <summary>Share of one core that everything together took while it played.</summary>
    public double Cost { get; private set; }

    public IEnumerator<Wait> Play()
    {
        string[] order = [.. score.Sections.SelectMany(static section => Enumerable.Repeat(section.Name, Times(section)))];
        SetMood(0);
        yield return Wait.Frame;
        recorder.Start();
        uint id = world.Sound.Play(new SoundCue($"Concert {score.Name}", Groups.Music)
        {
            Stream = () => new Performance(() => score with { Form = order }),
            Layers = Layers.All,
            Loops = true,
            FadeOut = 0.1f,
            Volume = Songs.Volume,
            Importance = 100,
        });
        long before = BytesBesideSound;
        double began = ThreadTime.Milliseconds;
        float end = 0;
        foreach (var section in score.Sections)
        {
            int from = recorder.Frames;
            for (int mood = 0; mood < Moods.Length; mood++)
            {
                end += 60 / score.Tempo * section.Strokes.Length * Times(section) / Moods.Length;
                while (recorder.Frames < end * Pcm.StandardRate)
                {
                    SetMood(mood);
                    yield return Wait.Frame;
                }
            }
            Passages.Add((section, from..recorder.Frames));
            MostBytes = Math.Max(MostBytes, BytesBesideSound - before + QueuedBytes + RecordedBytes);
        }
        Cost = (ThreadTime.Milliseconds - began) / 1000 / end;
        world.Sound.Stop(id);
        yield return Wait.Seconds(0.5f);
    }

    private static readonly long RecordedBytes = typeof(Recordings).Assembly.GetManifestResourceNames()
        .Where(static name => name.StartsWith("Samples/", StringComparison.Ordinal))
        .Sum(static name => typeof(Recordings).Assembly.GetManifestResourceStream(name)!.Length);

    private long BytesBesideSound => GC.GetTotalMemory(forceFullCollection: true) - recorder.Bytes;

    private long QueuedBytes => (long)(Layers.All.Length * QueuedBeats * 60 / score.Tempo * Pcm.StandardRate) * 2 * sizeof(short);

    private void SetMood(int mood)
    {
        var (rope, speed, heat) = Moods[mood];
        world.Sound.SetState("Combat", rope);
        world.Sound.SetParameter("Player_Speed", speed);
        world.Sound.Excite(heat - world.Sound.Parameter(SoundEngine.Excitement));
    }

    private static int Times(Section section) => section.Bars <= ShortSection ? 2 : 1;
}
