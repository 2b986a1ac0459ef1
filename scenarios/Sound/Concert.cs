using Vorax.Content.Sounds;
using Vorax.Content.Sounds.Music;
using Vorax.Engine;
using Layers = Vorax.Content.Sounds.Music.Layers;

namespace Vorax.Scenarios;

/// <summary>
/// A piece as somebody hears it who goes through all moods in every section: at rest, swinging, in a fight, in the thick of it.
/// Each section comes once, those of four bars twice.
/// </summary>
internal sealed class Concert(World world, Recorder recorder, MusicScore score)
{
    private const int ShortSection = 4;

    private static readonly (string Rope, float Speed, float Heat)[] Moods =
        [("Unhooked", 0, 0), ("Normal", 40, 0), ("Normal", 60, 40), ("Normal", 80, 100)];

    /// <summary>Where each section stands in what was heard.</summary>
    public List<(string Section, Range Frames)> Passages { get; } = [];

    public float SecondsOf(Section section) => 60 / score.Tempo * section.Strokes.Length * Times(section);

    public IEnumerator<Wait> Play()
    {
        Section[] sections = [.. score.Sections];
        var once = score with { Form = [.. sections.SelectMany(static section => Enumerable.Repeat(section.Name, Times(section)))] };
        recorder.Start();
        uint id = world.Sound.Play(new SoundCue($"Concert {score.Name}", Groups.Music)
        {
            Stream = () => new Performance(() => once),
            Layers = Layers.All,
            Loops = true,
            FadeOut = 0.1f,
            Volume = Songs.Volume,
            Importance = 100,
        });
        float end = 0;
        foreach (var section in sections)
        {
            int from = recorder.Frames;
            foreach (var (rope, speed, heat) in Moods)
            {
                end += SecondsOf(section) / Moods.Length;
                world.Sound.SetState("Combat", rope);
                world.Sound.SetParameter("Player_Speed", speed);
                while (recorder.Frames < end * Pcm.StandardRate)
                {
                    world.Sound.Excite(heat - world.Sound.Parameter(SoundEngine.Excitement));
                    yield return Wait.Frame;
                }
            }
            Passages.Add((section.Name, from..recorder.Frames));
        }
        world.Sound.Stop(id);
        yield return Wait.Seconds(0.5f);
    }

    private static int Times(Section section) => section.Bars <= ShortSection ? 2 : 1;
}
