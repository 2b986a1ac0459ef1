using Silk.NET.OpenAL;
using Vorax.Engine.Desktop;
using Vorax.Engine.Synthesis;

namespace Vorax.Tests.Sound;

public sealed class LoudspeakerTests : IDisposable
{
    private const int FrameRate = 60;

    private readonly World world = new();
    private readonly OpenAlOutput output = OpenAlOutput.OpenOffline();
    private readonly SoundGroup group = new("Group") { Bend = 0.5f };

    public LoudspeakerTests() => world.Sound.Output = output;

    public void Dispose()
    {
        world.Dispose();
        output.Dispose();
    }

    private static SoundClip Hum(float volume = 1) =>
        new Tone(new Track(1, loops: true).Tone(Wave.Saw, 220, 0.5f * volume));

    // Left and right, as loud as they were on average.
    private Vector2 Hear(float seconds)
    {
        var frame = new short[Pcm.StandardRate / FrameRate * 2];
        double left = 0;
        double right = 0;
        int frames = (int)(seconds * FrameRate);
        for (int i = 0; i < frames; i++)
        {
            world.Frame(1f / FrameRate);
            output.Mix(frame);
            for (int k = 0; k < frame.Length; k += 2)
            {
                left += frame[k] * (double)frame[k];
                right += frame[k + 1] * (double)frame[k + 1];
            }
        }
        double count = frames * frame.Length / 2.0;
        return new Vector2((float)Math.Sqrt(left / count), (float)Math.Sqrt(right / count));
    }

    [Theory]
    [InlineData(0, 10, 0, true)]
    [InlineData(0, -10, 0, false)]
    [InlineData(180, 10, 0, false)]
    [InlineData(90, 0, 10, false)]
    public void A_sound_comes_from_where_it_is(float yaw, float x, float z, bool isRight)
    {
        var head = world.Create("Head");
        head.Position = new Vector3(100, 5, 100);
        head.Rotation = Maths.Euler(0, yaw, 0);
        world.Sound.Listener = head;
        var source = world.Create("Source");
        source.Position = head.Position + new Vector3(x, 0, z);
        world.Sound.Play(new SoundCue("Hum", group) { Clips = [Hum()], Near = 20, Loops = true }, source);
        var (left, right) = Hear(0.3f) is var heard ? (heard.X, heard.Y) : default;
        Assert.True(isRight ? right > left * 2 : left > right * 2, $"left {left}, right {right}");
    }

    [Fact]
    public void Parts_of_a_piece_stay_in_step_through_slow_motion_and_pause()
    {
        // The second part is the first one upside down: together they are silent, but only while they run exactly alike.
        var piece = new SoundCue("Piece", group) { Layers = [new(Hum()), new(Hum(-1))], Loops = true };
        uint alone = world.Sound.Play(new SoundCue("Alone", group) { Clips = [Hum()], Loops = true });
        Assert.True(Hear(0.2f).X > 500);
        world.Sound.Stop(alone);
        Hear(0.2f);
        world.Sound.Play(piece);
        Assert.True(Hear(0.3f).X < 2);
        world.Clock.Scale = 0.5f;
        Assert.True(Hear(0.5f).X < 2);
        world.Clock.Scale = 0;
        Hear(0.2f);
        world.Clock.Scale = 1;
        Assert.True(Hear(0.5f).X < 2);
    }

    [Fact]
    public void When_voices_run_short_the_important_ones_stay()
    {
        var cheap = new SoundCue("Cheap", group) { Clips = [Hum(0.001f)], Loops = true, Volume = 0.5f, AtOnce = 1000 };
        var dear = new SoundCue("Dear", group) { Clips = [Hum()], Loops = true, Importance = 5 };
        for (int i = 0; i < output.MostVoices + 20; i++)
            world.Sound.Play(cheap);
        Assert.True(Hear(0.2f).X < 100);
        world.Sound.Play(dear);
        Assert.True(Hear(0.2f).X > 500);
    }

    [Fact]
    public void Of_all_pieces_only_the_awaited_one_stays_ready_after_its_end()
    {
        var clips = new SoundClip[] { Hum(), Hum() };
        world.Sound.Register(new SoundBank("Music", [.. clips.Select((clip, at) =>
            new SoundCue($"Piece {at}", group) { Layers = [new(clip)], Loops = true })]));
        PlayAndStop("Piece 0");
        Assert.Null(clips[0].Ready);
        world.Sound.Prepare("Piece 0");
        Assert.True(SpinWait.SpinUntil(() => clips[0].Ready is not null, 5000));
        PlayAndStop("Piece 0");
        Assert.NotNull(clips[0].Ready);
        world.Sound.Prepare("Piece 1");
        Assert.Null(clips[0].Ready);

        void PlayAndStop(string piece)
        {
            uint id = world.Sound.Post(piece);
            Hear(0.1f);
            world.Sound.Stop(id);
            Hear(0.2f);
        }
    }

    [Fact]
    public void Sounds_that_were_unloaded_while_they_were_heard_are_freed_when_they_end()
    {
        var clip = new Tone(new Track(0.1f).Tone(Wave.Saw, 220, 0.5f));
        world.Sound.Register(new SoundBank("Bank", [new SoundCue("Blip", group) { Clips = [clip] }]));
        var al = AL.GetApi(true);
        uint before = NextName();
        for (int i = 0; i < 5; i++)
        {
            world.Sound.Post("Blip");
            Hear(0.05f);
            world.Sound.UnloadBank("Bank");
            Assert.True(Hear(0.2f).X > 100);
        }
        Assert.Equal(before, NextName());

        // The driver gives the lowest name that is free.
        uint NextName()
        {
            uint name = al.GenBuffer();
            al.DeleteBuffer(name);
            return name;
        }
    }

    private sealed class Tone(Track track) : SoundClip
    {
        public override float Seconds => track.Seconds;

        protected override Pcm Make() => new([.. track.Samples.Select(static sample => (short)(sample * 20000))]);
    }
}
