using Vorax.Engine.Synthesis;
using static Vorax.Engine.Synthesis.Contour;

namespace Vorax.Content.Sounds.Music;

/// <summary>All drums are made here: each is one stroke.</summary>
internal static class Drums
{
    public static Track Kick() => new Track(0.4f)
        .Tone(Wave.Sine, Drop(210, 47, 0.07f), Hit(0.42f, 0.0005f))
        .Add(new Track(0.01f).Noise(Hit(0.008f)).LowPass(5000), 0.5f)
        .Drive(1.5f)
        .Level(0.8f);

    public static Track Snare() => new Track(0.3f)
        .Tone(Wave.Triangle, Drop(320, 185, 0.05f), 0.6f * Hit(0.14f))
        .Add(new Track(0.3f).Noise(Hit(0.26f)).HighPass(900, 0.6f), 1.1f)
        .Drive(1.8f);

    public static Track Clap()
    {
        var clap = new Track(0.3f);
        for (int hand = 0; hand < 4; hand++)
            clap.Add(new Track(0.25f, seed: hand).Noise(Hit(hand == 3 ? 0.2f : 0.02f)), 1, hand * 0.009f);
        return clap.BandPass(1700, 0.8f).Drive(2);
    }

    public static Track Hat() => new Track(0.06f).Noise(1.9f * Hit(0.05f, 0.0003f)).HighPass(7000).LowPass(11000);

    public static Track OpenHat() => new Track(0.3f).Noise(1.7f * Hit(0.3f, 0.0003f)).HighPass(6000).LowPass(11000);

    public static Track Rim() => new Track(0.06f).Strike(1650, 1, (1, 0.7f, 0.03f), (1.47f, 0.6f, 0.02f));

    public static Track Tom() => new Track(0.4f)
        .Tone(Wave.Sine, Drop(165, 92, 0.08f), Hit(0.38f))
        .Add(new Track(0.05f).Noise(Hit(0.03f)).BandPass(900), 0.5f);

    public static Track HighTom() => new Track(0.35f)
        .Tone(Wave.Sine, Drop(250, 147, 0.07f), Hit(0.32f))
        .Add(new Track(0.05f).Noise(Hit(0.03f)).BandPass(1300), 0.5f);

    public static Track Anvil() => new Track(0.5f).Clank(830, 0.8f, 0.4f);

    public static Track Shaker() => new Track(0.09f).Noise(Hold(0.025f, 0.005f, 0.05f)).BandPass(6200, 1);

    /// <summary>A great skin, struck with a thick stick: felt more than heard.</summary>
    public static Track Taiko() => new Track(0.9f)
        .Tone(Wave.Sine, Drop(118, 61, 0.09f), Hit(0.85f, 0.001f))
        .Tone(Wave.Sine, Drop(190, 101, 0.07f), 0.45f * Hit(0.4f, 0.001f))
        .Add(new Track(0.08f).Noise(Hit(0.06f)).BandPass(700, 0.8f), 0.9f)
        .Drive(1.4f);

    /// <summary>A kettle with a pitch, and a long breath.</summary>
    public static Track Timpani() => new Track(1.4f)
        .Strike(98, 0.9f, (1, 1, 1.3f), (1.5f, 0.6f, 0.9f), (1.99f, 0.35f, 0.6f), (2.44f, 0.2f, 0.4f))
        .Add(new Track(0.06f).Noise(Hit(0.04f)).LowPass(900), 0.7f);

    /// <summary>A crash that takes two seconds to fade.</summary>
    public static Track Cymbal()
    {
        var metal = new Track(2);
        float[] partials = [2130, 2870, 3410, 4190, 5270, 6480, 7930];
        foreach (float partial in partials)
            metal.Bent(partial, 1.41f, 2.5f, 0.12f * Hit(1.6f, 0.002f));
        return metal.Noise(0.6f * Hit(1.9f, 0.001f)).HighPass(2600).LowPass(12000);
    }
}
