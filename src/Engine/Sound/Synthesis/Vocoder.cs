/*
 * Splits speech and carrier into the same 26 bands, follows the loudness of each speech band, and
 * sums the carrier's bands scaled by it. The result takes its length and looping from the speech.
 */
namespace Vorax.Engine.Synthesis;

/// <summary>Makes a carrier sound speak: the words come from the speech, the tone from the carrier.</summary>
public static class Vocoder
{
    private const int Bands = 26;
    private const float Lowest = 130;
    private const float Highest = 8200;
    private const float Width = 6.5f;
    private const float Rise = 0.003f;
    private const float Fall = 0.014f;

    public static Track Speak(Track speech, Track carrier)
    {
        var result = Track.OfLength(speech.Samples.Length, speech.Loops);
        // Share of the gap closed per sample: after 0.003 seconds of steady strength about 63
        // percent is closed.
        float rise = 1 - MathF.Exp(-1 / (Rise * Track.Rate));
        float fall = 1 - MathF.Exp(-1 / (Fall * Track.Rate));
        for (int band = 0; band < Bands; band++)
        {
            // Even ratios, not even distances: each band lies about 1.18 times above the last.
            float pitch = Lowest * MathF.Pow(Highest / Lowest, band / (Bands - 1f));
            var mouth = Track.OfLength(speech.Samples.Length, speech.Loops).Add(speech).BandPass(pitch, Width).BandPass(pitch, Width);
            var voice = Track.OfLength(speech.Samples.Length, speech.Loops).Add(carrier).BandPass(pitch, Width).BandPass(pitch, Width);
            float open = 0;
            for (int i = 0; i < result.Samples.Length; i++)
            {
                float strength = MathF.Abs(mouth.Samples[i]);
                open += (strength - open) * (strength > open ? rise : fall);
                result.Samples[i] += voice.Samples[i] * open;
            }
        }
        return result;
    }
}
