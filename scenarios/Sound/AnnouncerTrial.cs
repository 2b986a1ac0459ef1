using Vorax.Content.Sounds.Voices;
using Vorax.Content.Texts;

namespace Vorax.Scenarios;

/// <summary>Has the announcer speak in the middle of a fight, and counts the words that a recogniser gets.</summary>
internal sealed class AnnouncerTrial(World world, Recorder recorder)
{
    private const float Breath = 0.2f;

    private readonly List<Pcm> heard = [];
    private readonly List<SpokenLine> lines = [];

    /// <summary>Some of his lines, or all.</summary>
    public IEnumerator<Wait> Speak(int oneIn)
    {
        var fight = world.Create("Fight").Add<FightNoise>();
        yield return Wait.Seconds(3);
        foreach (var cue in VoiceLines.All.Where(static cue => cue.Clips is [SpokenLine]).Where((_, at) => at % oneIn == 0))
        {
            recorder.Start();
            uint playing = world.Sound.Play(cue);
            while (world.Sound.IsPlaying(playing))
                yield return Wait.Frame;
            heard.Add(Mono(recorder.Sound));
            lines.Add((SpokenLine)cue.Clips[0]);
            yield return Wait.Seconds(Breath);
        }
        fight.Object.Destroy();
        world.Sound.StopAll();
    }

    /// <summary>Share of the words that it gets of the same lines where nothing else is heard.</summary>
    public float Understood()
    {
        var texts = LocalizationTable.Rows(TextTable.Load()).ToDictionary(static row => row[0], static row => row[1]);
        string[] inFight = Recogniser.Hear(heard);
        string[] plain = Recogniser.Hear([.. lines.Select(static line => ToldLine.Open(line.TextId).Decode())]);
        float Words(string[] got) => lines.Select((line, at) => Recogniser.Understood(texts[line.TextId], got[at])).Sum();
        return Words(inFight) / Words(plain);
    }

    private static Pcm Mono(Pcm stereo)
    {
        var samples = new short[stereo.Frames];
        for (int i = 0; i < samples.Length; i++)
            samples[i] = (short)((stereo.Samples[2 * i] + stereo.Samples[2 * i + 1]) / 2);
        return new Pcm(samples);
    }
}
