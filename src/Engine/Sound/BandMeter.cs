namespace Vorax.Engine;

/// <summary>Reads the energy of a running sound in three bands, in short steps, so that lights can follow the music.</summary>
internal sealed class BandMeter
{
    private const float StepsPerSecond = 40;
    private const float LowEnd = 200;
    private const float MidEnd = 2400;
    private const int StepFrames = (int)(Pcm.StandardRate / StepsPerSecond);

    private static readonly float LowShare = 1 - MathF.Exp(-MathF.Tau * LowEnd / Pcm.StandardRate);
    private static readonly float MidShare = 1 - MathF.Exp(-MathF.Tau * MidEnd / Pcm.StandardRate);

    private float low;
    private float lowAndMid;

    public static int StepsIn(int frames) => (frames + StepFrames - 1) / StepFrames;

    public static int StepAt(double seconds) => (int)(seconds * StepsPerSecond);

    /// <summary>The next stretch of the sound, left and right in turn; the left side tells enough.</summary>
    public void Read(ReadOnlySpan<short> stereo, Span<Vector3> energy)
    {
        for (int step = 0; step < energy.Length; step++)
        {
            var part = stereo[(step * StepFrames * 2)..Math.Min(stereo.Length, (step + 1) * StepFrames * 2)];
            var sum = Vector3.Zero;
            for (int i = 0; i < part.Length; i += 2)
            {
                float sample = part[i] / 32768f;
                low += (sample - low) * LowShare;
                lowAndMid += (sample - lowAndMid) * MidShare;
                var bands = new Vector3(low, lowAndMid - low, sample - lowAndMid);
                sum += bands * bands;
            }
            energy[step] = sum / Math.Max(1, part.Length / 2);
        }
    }
}
