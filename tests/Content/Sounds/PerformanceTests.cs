using Vorax.Content.Sounds.Music;
using Vorax.Engine.Desktop;

namespace Vorax.Tests;

public class PerformanceTests
{
    private const float Frame = 1 / 60f;

    /// <summary>Bars of one second.</summary>
    private const string Head = """
        piece test
        plays Nothing
        key D dorian
        tempo 240
        steps 16
        part theme always horn 1

        """;

    private static MusicScore Score(string form, params string[] sections) => ScoreReader.Read("test", new StringReader(
        Head + form + string.Concat(sections.Select(static name => $"\nsection {name} 2\ntheme | D4:16 | % |"))));

    /// <summary>The passages that are heard one after the other, while orders are given at their seconds.</summary>
    private static string Hear(MusicScore score, int seconds, params (int Second, string Order)[] orders)
    {
        using var world = new World();
        using var output = OpenAlOutput.OpenOffline();
        world.Sound.Output = output;
        uint id = world.Sound.Play(new SoundCue("Piece", new SoundGroup("Music"))
        {
            Stream = () => new Performance(() => score),
            Layers = Content.Sounds.Music.Layers.All,
            Follows = BossPhase.Group,
            Loops = true,
        });
        var heard = new List<string>();
        var frame = new short[(int)(Pcm.StandardRate * Frame) * 2];
        for (int i = 0; i < seconds * 60; i++)
        {
            foreach (var (second, order) in orders)
            {
                if (i == second * 60)
                    world.Sound.SetState(BossPhase.Group, order);
            }
            world.Frame(Frame);
            output.Mix(frame);
            if (world.Sound.PassageOf(id) is var now && heard.LastOrDefault() != now)
                heard.Add(now);
        }
        world.Sound.Output = null;
        return string.Join(' ', heard);
    }

    [Fact]
    public void Places_go_round_their_form() =>
        Assert.Equal("A B A C A", Hear(Score("form A B A C", "A", "B", "C"), 9));

    [Theory]
    [InlineData("enter hunt", 9)]
    [InlineData("enter hunt change wounded", 12, 5, "wounded")]
    [InlineData("enter hunt change last", 12, 5, "wounded", 7, "last")]
    [InlineData("enter fall ", 9, 1, "fall")]
    public void A_giants_music_follows_his_phase(string heard, int seconds, int first = -1, string order = "", int second = -1, string nextOrder = "") =>
        Assert.Equal(heard, Hear(Score("", Performance.Phases), seconds, (first, order), (second, nextOrder)));

    [Fact]
    public void Beats_in_a_row_sound_as_if_they_were_mixed_at_once()
    {
        const int length = 60000;
        short[] whole = Mix(length);
        Assert.NotEqual(0, whole[^1]);
        Assert.Equal(whole, Mix(7001, 20000, 1, 32998));

        static short[] Mix(params int[] beats)
        {
            var stage = new Stage(new MixBuffers(length));
            var notes = new PlayedNotes();
            stage.Place(notes.Get(Orchestra.Find("strings")!, 76, 4, 0.2f, 0), 0, 1, -0.5f, 0.4f);
            stage.Place(notes.Get(Orchestra.Find("Lead")!, 64, 8, 0.2f, 0), 12345, 1, 0.5f, 0.4f);
            var sound = new short[2 * length];
            int at = 0;
            foreach (int frames in beats)
            {
                stage.Mix(sound.AsSpan(2 * at, 2 * frames), 1);
                at += frames;
            }
            return sound;
        }
    }
}
