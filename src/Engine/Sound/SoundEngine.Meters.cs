namespace Vorax.Engine;

// Sets parameters to how strong the lows, mids and highs of the music are.
public sealed partial class SoundEngine
{
    private const float MeterFloor = -48;

    /// <summary>Brings a full band to about 0 dB.</summary>
    private const float MeterGain = 200;

    private void ClearMeters(SoundCue what)
    {
        foreach (string meter in what.Meters)
            parameters[meter] = MeterFloor;
    }

    private void Meter(Playing one, float volume)
    {
        if (!one.Beats.TryPeek(out var beat))
            return;
        float position = Output!.PositionOf(one.Layers[0].Voice);
        var energy = Vector3.Zero;
        for (int i = 0; i < one.LayerCount; i++)
        {
            float level = one.Layers[i].Level;
            energy += beat.BandsAt(i, position) * level * level;
        }
        energy *= volume * volume * MeterGain;
        for (int band = 0; band < one.Event.Meters.Length; band++)
            parameters[one.Event.Meters[band]] = Math.Max(MeterFloor, 10 * MathF.Log10(energy[band] + 1e-6f));
    }
}
