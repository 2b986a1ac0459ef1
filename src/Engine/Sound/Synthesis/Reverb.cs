namespace Vorax.Engine.Synthesis;

/// <summary>Eight delay lines that feed each other: a smooth tail without a pitch of its own.</summary>
internal static class Reverb
{
    private const int Lines = 8;
    private static readonly float[] Lengths = [0.0297f, 0.0371f, 0.0411f, 0.0437f, 0.0533f, 0.0617f, 0.0671f, 0.0743f];

    /// <summary>Only the tail. Two sides with different numbers make a wide room.</summary>
    public static float[] Apply(float[] dry, bool loops, float seconds, float cutoff, int side)
    {
        var wet = new float[dry.Length];
        var lines = new float[Lines][];
        Span<float> losses = stackalloc float[Lines];
        Span<float> soft = stackalloc float[Lines];
        Span<float> read = stackalloc float[Lines];
        for (int k = 0; k < Lines; k++)
        {
            float length = Lengths[k] * (side == 0 ? 1 : 1.043f);
            lines[k] = new float[(int)(length * Track.Rate)];
            losses[k] = MathF.Pow(0.001f, length / seconds);
        }
        float soften = 1 - MathF.Exp(-MathF.Tau * cutoff / Track.Rate);
        Span<int> at = stackalloc int[Lines];
        for (int round = loops ? 0 : 1; round < 2; round++)
        {
            for (int i = 0; i < dry.Length; i++)
            {
                float sum = 0;
                float heard = 0;
                for (int k = 0; k < Lines; k++)
                {
                    soft[k] += (lines[k][at[k]] - soft[k]) * soften;
                    read[k] = soft[k] * losses[k];
                    sum += read[k];
                    heard += (k + side) % 2 == 0 ? read[k] : -read[k];
                }
                sum *= 2f / Lines;
                for (int k = 0; k < Lines; k++)
                {
                    lines[k][at[k]] = dry[i] + read[k] - sum;
                    if (++at[k] == lines[k].Length)
                        at[k] = 0;
                }
                wet[i] = heard * 0.35f;
            }
        }
        return wet;
    }
}
