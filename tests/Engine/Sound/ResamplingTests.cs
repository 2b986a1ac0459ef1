using Vorax.Engine.Synthesis;

namespace Vorax.Tests;

public class ResamplingTests
{
    [Theory]
    [InlineData(24000, 300)]
    [InlineData(24000, 8000)]
    [InlineData(32000, 10000)]
    [InlineData(48000, 12000)]
    [InlineData(Pcm.StandardRate, 9000)]
    public void A_tone_of_any_rate_stays_the_same_tone(int rate, float pitch)
    {
        var samples = new short[rate / 10];
        for (int i = 0; i < samples.Length; i++)
            samples[i] = (short)(16000 * Math.Sin(Math.Tau * pitch * i / rate));

        var track = new Track(new Pcm(samples, 1, rate));

        double worst = 0;
        // The ends have nothing on one side.
        for (int i = 100; i < track.Samples.Length - 100; i++)
            worst = Math.Max(worst, Math.Abs(track.Samples[i] - 16000 / 32768.0 * Math.Sin(Math.Tau * pitch * i / Track.Rate)));
        Assert.InRange(worst, 0, 0.005);
    }
}
