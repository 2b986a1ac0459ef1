/*
 * Measures each take of each sound in the banks from its samples, without playing any. Build does
 * the work and gathers loudness ranges and two counters, Script only lets a frame pass, and Finish
 * turns what was gathered into checks, so it depends on Build having run.
 */
using Vorax.Content.Sounds;
using Vorax.Engine;
using Vorax.Engine.Synthesis;

namespace Vorax.Scenarios;

/// <summary>Makes every sound, measures it and, given a folder, keeps it as a wave file.</summary>
public sealed class SoundsScenario : Scenario
{
    private const float Clipping = 0.999f;
    private const float TooQuiet = -45;
    private const float WidestGroup = 6;

    private readonly Dictionary<SoundGroup, (float Least, float Most)> groups = [];
    /// <summary>
    /// Counts takes, not sounds: one sound with three quiet takes adds three.
    /// </summary>
    private int silent;
    private int clipping;

    public override string Name => "sounds";

    public override string About => "length, peak and loudness of every sound; run it with a folder to get wave files";

    public override float Seconds => 600;

    public override void Build()
    {
        foreach (var bank in SoundBanks.All)
        {
            foreach (var what in bank.Events)
                Measure(what);
        }
    }

    public override IEnumerator<Wait> Script()
    {
        // Nothing has to be played, since Build has measured it all by now.
        yield return Wait.Frame;
    }

    public override void Finish()
    {
        foreach (var (group, range) in groups)
        {
            float spread = range.Most - range.Least;
            Figure($"spread_{group}", spread, "dB");
            Check($"even_{group}", spread <= WidestGroup, $"from {range.Least:0.0} to {range.Most:0.0} dB");
        }
        Check("none_silent", silent == 0, $"{silent} sounds cannot be heard");
        Check("none_clipping", clipping == 0, $"{clipping} sounds touch the ceiling");
    }

    private void Measure(SoundEvent what)
    {
        // A volume of 1 adds 0 dB and 0.1 takes 20 dB away. It counts towards loudness only, not
        // towards the peak.
        float volume = 20 * MathF.Log10(what.Volume);
        for (int take = 0; take < what.Clips.Length; take++)
        {
            var sound = what.Clips[take].Get();
            float peak = sound.Samples.Max(static sample => MathF.Abs(sample / 32768f));
            float loudness = Loudness.Of(sound) + volume;
            Console.WriteLine($"sound {what.Group,-12} {what.Name,-44} take {take} {sound.Seconds,6:0.00} s  peak {20 * MathF.Log10(peak),5:0.0} dB  loudness {loudness,5:0.0} dB");
            silent += loudness < TooQuiet ? 1 : 0;
            clipping += peak >= Clipping ? 1 : 0;
            // An unknown group starts with this take as both ends of its range, so its spread
            // begins at 0.
            var (least, most) = groups.GetValueOrDefault(what.Group, (loudness, loudness));
            groups[what.Group] = (Math.Min(least, loudness), Math.Max(most, loudness));
            if (Folder is not null)
                WaveFile.Save(sound, Path.Combine(Folder, $"{what.Name}-{take}.wav"));
        }
    }
}
