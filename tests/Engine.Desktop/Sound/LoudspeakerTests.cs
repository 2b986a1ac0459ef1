using Silk.NET.OpenAL;
using Vorax.Engine.Desktop;
using Vorax.Engine.Synthesis;

namespace Vorax.Tests;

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
    public void Whoever_switches_his_headphones_on_later_hears_what_plays_by_then()
    {
        int looks = 0;
        var system = new Loudspeakers(world.Sound, () => ++looks < 3 ? null : output);
        system.Open();
        world.Sound.Play(new SoundCue("Hum", group) { Clips = [Hum()], Loops = true });
        Assert.True(Hear(0.1f).X < 2);
        for (long end = Environment.TickCount64 + 10_000; world.Sound.Output is null && Environment.TickCount64 < end; Thread.Yield())
            system.Follow(1);
        Assert.True(Hear(0.2f).X > 500);
    }

    [Fact]
    public void Tracks_of_a_piece_stay_in_step_through_slow_motion_pause_and_a_long_frame()
    {
        // The second track is the first one upside down: together they are silent, but only while they run exactly alike.
        uint alone = world.Sound.Play(Piece(1));
        Assert.True(Hear(0.2f).X > 500);
        world.Sound.Stop(alone);
        Hear(0.2f);
        uint both = world.Sound.Play(Piece(1, -1));
        Assert.True(Hear(0.3f).X < 2);
        world.Clock.Scale = 0.5f;
        Assert.True(Hear(0.5f).X < 2);
        world.Clock.Scale = 0;
        Hear(0.2f);
        world.Clock.Scale = 1;
        Assert.True(Hear(0.5f).X < 2);
        output.Mix(new short[2 * Pcm.StandardRate * 2]);
        Assert.True(Hear(0.5f).X < 2);
        Assert.Equal(1, world.Sound.Gaps);
        Assert.True(world.Sound.IsPlaying(both));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(0.5)]
    public void A_tone_that_comes_in_beats_has_no_seams(float scale)
    {
        world.Clock.Scale = scale;
        world.Sound.Play(Piece(1));
        Hear(0.2f);
        var frame = new short[Pcm.StandardRate / FrameRate * 2];
        int roughest = 0;
        for (int i = 0; i < FrameRate; i++)
        {
            world.Frame(1f / FrameRate);
            output.Mix(frame);
            for (int k = 4; k < frame.Length; k += 2)
                roughest = Math.Max(roughest, Math.Abs(frame[k] - 2 * frame[k - 2] + frame[k - 4]));
        }
        // A sine of this pitch bends by 1 in 1000 from sample to sample.
        Assert.InRange(roughest, 1, 40);
    }

    [Fact]
    public void A_piece_takes_orders_and_ends_by_itself()
    {
        world.Sound.SetState("Mood", "on");
        uint id = world.Sound.Play(Piece(1));
        Hear(1);
        Assert.Equal("on", world.Sound.PassageOf(id));
        world.Sound.SetState("Mood", "end");
        Hear(1);
        Assert.False(world.Sound.IsPlaying(id));
    }

    private SoundCue Piece(params float[] volumes) => new("Piece", group)
    {
        Stream = () => new Hums(volumes),
        Layers = [.. volumes.Select(static _ => new SoundLayer())],
        Follows = "Mood",
        Loops = true,
    };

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

    /// <summary>The same sine on every track, each as loud as it is told, in beats of uneven length.</summary>
    private sealed class Hums(float[] volumes) : SoundStream(volumes.Length, MostFrames)
    {
        private const int MostFrames = 9000;
        private const float Pitch = 220;

        private int beats;
        private int done;

        protected override bool Compose(SoundBeat beat)
        {
            if (Order == "end")
                return false;
            beat.Passage = Order;
            beat.Frames = MostFrames - 7 * (beats++ % 5);
            for (int track = 0; track < volumes.Length; track++)
            {
                var samples = beat.Track(track);
                for (int i = 0; i < samples.Length; i++)
                    samples[i] = (short)MathF.Round(10000 * volumes[track] * MathF.Sin(MathF.Tau * Pitch * (done + i / 2) / Pcm.StandardRate));
            }
            done += beat.Frames;
            return true;
        }
    }
}
