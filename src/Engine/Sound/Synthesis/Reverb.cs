namespace Vorax.Engine.Synthesis;

/// <summary>
/// Eight delay lines that feed each other: a smooth tail without a pitch of its own. Two sides with different numbers make a
/// wide room.
/// </summary>
public sealed class Reverb
{
    private const int Lines = 8;
    private static readonly float[] Lengths = [0.0297f, 0.0371f, 0.0411f, 0.0437f, 0.0533f, 0.0617f, 0.0671f, 0.0743f];

    private readonly float[][] lines = new float[Lines][];
    private readonly float[] losses = new float[Lines];
    private readonly float[] soft = new float[Lines];
    private readonly int[] at = new int[Lines];
    private readonly float soften;
    private readonly int side;

    /// <param name="seconds">Until a thousandth is left.</param>
    public Reverb(float seconds, float cutoff, int side)
    {
        this.side = side;
        soften = 1 - MathF.Exp(-MathF.Tau * cutoff / Track.Rate);
        for (int k = 0; k < Lines; k++)
        {
            float length = Lengths[k] * (side == 0 ? 1 : 1.043f);
            lines[k] = new float[(int)(length * Track.Rate)];
            losses[k] = MathF.Pow(0.001f, length / seconds);
        }
    }

    /// <summary>Only the tail of a whole sound.</summary>
    internal static float[] Apply(float[] dry, bool loops, float seconds, float cutoff, int side)
    {
        var wet = new float[dry.Length];
        var room = new Reverb(seconds, cutoff, side);
        // On a loop the first round only fills the room with what rings over from the end.
        for (int round = loops ? 0 : 1; round < 2; round++)
            room.Process(dry, wet);
        return wet;
    }

    /// <summary>The tail of the next stretch. The room goes on ringing from one to the next.</summary>
    public void Process(ReadOnlySpan<float> dry, Span<float> wet)
    {
        Span<float> read = stackalloc float[Lines];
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
}
