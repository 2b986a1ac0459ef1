using Vorax.Engine.Synthesis;
using static Vorax.Engine.Synthesis.Contour;

namespace Vorax.Content.Sounds;

/// <summary>
/// Enemies are often heard before they are seen, so each threat has a sound of its own: lasers whine, missiles rattle,
/// stingers shriek, portals groan.
/// </summary>
internal static class EnemySounds
{
    private const float Near = 22;
    private const float Far = 700;
    private const string Rocket = "Enemy_Play_Missile_Emitter";

    // Hits and deaths climb about in the scale of the music.
    private static readonly float[] Hits = [Notes.A4, Notes.C5, Notes.D5, Notes.E5, Notes.G4];
    private static readonly float[] Hollow = [Notes.E4, Notes.D4, Notes.G4, Notes.C4];

    // Both climb to the same end, so one hears what it is before one hears which.
    private static readonly float[][] Healing =
    [
        [Notes.A3, Notes.C4, Notes.D4, Notes.E4, Notes.G4, Notes.A4],
        [Notes.E3, Notes.A3, Notes.C4, Notes.G4, Notes.E4, Notes.A4],
    ];

    public static readonly SoundCue[] All =
    [
        // Hits are posted on the player's own object, because they answer the trigger: they sound close and dry.
        new("Environment_Play_Enemy_Impact", Groups.Enemies)
        {
            Clips = Recipe.Takes(5, 0.13f, static (t, take) => t
                .Snap(0.8f, 0.006f, 2500)
                .Strike(Hits[take], 1, (1, 0.6f, 0.09f), (2.1f, 0.7f, 0.07f), (3.6f, 0.4f, 0.04f))
                .Thud(310, 120, 0.06f, 0.6f)
                .Drive(1.5f)),
            Volume = 0.7f,
            Importance = 3,
            AtOnce = 6,
            Excites = 2,
        },
        new("Environment_Play_Metal_Impact", Groups.Enemies)
        {
            Clips = Recipe.Takes(4, 0.22f, static (t, take) => t
                .Snap(0.9f, 0.005f, 3000)
                .Clank(1900 + 170 * take, 0.9f, 0.14f)
                .Thud(400, 200, 0.03f, 0.5f)),
            Volume = 0.6f,
            PitchSpread = 0.05f,
            Importance = 2,
            Excites = 1,
        },

        // A shield takes the shot: dull and hollow.
        new("Environment_Play_Shield_Impact", Groups.Enemies)
        {
            Clips = Recipe.Takes(4, 0.24f, static (t, take) => t
                .Snap(0.3f, 0.006f, 1500)
                .Bent(Drop(Hollow[take], Hollow[take] / 2, 0.12f), 2.8f, Line(3, 0, 0.12f), Hit(0.22f))
                .Thud(200, 130, 0.08f, 0.6f)),
            Volume = 0.65f,
            Importance = 3,
            Excites = 1,
        },
        new("Enemy_Shield_Destruction", Groups.Enemies)
        {
            Clips = Recipe.Takes(2, 0.8f, static (t, take) =>
            {
                t.Snap(1, 0.02f, 2500).Thud(240, 60, 0.2f, 1);
                for (int i = 0; i < 14; i++)
                    t.Add(t.Part(0.3f)
                        .Strike(1400 + 260 * (i * 7 % 11) + 60 * take, 0.5f, (1, 0.7f, 0.22f), (2.3f, 0.4f, 0.1f)),
                        0.8f,
                        0.012f * i + 0.004f * (i * i % 5));
                return t.Drive(1.3f);
            }),
            Volume = 0.9f,
            Importance = 4,
            Excites = 5,
        },
        Threat("Enemy_Shield_Regen", 0.7f, 0.65f, static (t, _) => t
            .Bent(Glide(Notes.E3, Notes.E4, 0.55f), 2.8f, Line(0, 3, 0.6f), Hold(0.25f, 0.2f, 0.22f))
            .Whoosh(600, 2800, 0.65f, 0.6f, 2)),
        Threat("Enemy_Health_Regen", 0.7f, 0.65f, static (t, take) => t
            .Tone(Wave.Triangle, Steps(0.11f, Healing[take]), Hold(0.01f, 0.5f, 0.15f))
            .Tone(Wave.Saw, Steps(0.11f, Healing[take]), 0.3f * Hold(0.01f, 0.5f, 0.15f))
            .LowPass(2500)
            .Ring(31, 0.5f), pitchSpread: 0),

        // The death of a small enemy is heard most often: a crack, a pop and a falling note, all short.
        new("Enemy_Play_Small_Enemy_Destroy", Groups.Enemies)
        {
            Clips = Recipe.Takes(5, 0.55f, static (t, take) => t
                .Snap(1, 0.014f, 1800)
                .Thud(290 - 12 * take, 46, 0.26f, 1.2f)
                .Add(t.Part(0.42f).Noise(Hit(0.28f)).LowPass(Drop(7500, 450, 0.16f), 0.9f), 1)
                .Add(t.Part(0.22f).Tone(Wave.Square, Drop(Hits[take], Hits[take] / 4, 0.09f), Hit(0.2f)).LowPass(3500), 0.45f, 0.008f)
                .Add(t.Part(0.4f).Crackle(Line(700, 40, 0.35f), Hit(0.45f)).BandPass(2300, 1), 1.1f, 0.03f)
                .Drive(1.9f)),
            Volume = 1,
            PitchSpread = 0.05f,
            Near = 45,
            Far = 900,
            Importance = 4,
            AtOnce = 6,
            Excites = 10,
        },

        // Lasts as long as the player has to get out of the way: three quarters of a second.
        Threat("Enemy_Eye_Charge_And_Fire", 1.1f, 0.85f, static (t, take) => t
            .Tone(Wave.Saw, Glide(Notes.E3, Notes.E5 * (1 + 0.01f * take), 0.75f), Hold(0.1f, 0.7f, 0.25f))
            .Tone(Wave.Saw, Glide(Notes.E3 * 1.012f, Notes.E5 * 1.012f, 0.75f), Hold(0.1f, 0.7f, 0.25f))
            .LowPass(Glide(500, 5200, 0.8f), 2)
            .Level(Sway(0.7f, 0.3f, 19))),
        Threat("Enemy_Play_Laser_Shot", 0.5f, 0.9f, static (t, take) => t
            .Snap(1, 0.01f)
            .Tone(Wave.Saw, Drop(Notes.A6, Notes.A3 + 6 * take, 0.16f), Hit(0.4f))
            .Tone(Wave.Square, Drop(Notes.A5, Notes.A2, 0.2f), 0.6f * Hit(0.45f))
            .LowPass(Drop(9000, 1400, 0.3f))
            .Thud(200, 60, 0.16f, 0.8f)
            .Drive(1.5f), excites: 0.15f),
        Threat("Enemy_Play_Missile_Launch", 0.6f, 0.85f, static (t, take) => t
            .Snap(0.7f, 0.02f, 1000)
            .Thud(170, 55, 0.2f, 1)
            .Add(t.Part(0.55f).Noise(Hold(0.02f, 0.12f, 0.4f)).BandPass(Glide(500, 1900 + 80 * take, 0.5f), 0.9f), 2)
            .Level(Sway(0.8f, 0.2f, 34))
            .Drive(1.4f)),
        // Deeper and longer than a small death: something that was meant for somebody.
        Threat("Enemy_Missile_Explosion", 0.9f, 1, static (t, take) => t
            .Snap(1, 0.02f, 900)
            .Thud(150 - 8 * take, 32, 0.5f, 1.4f)
            .Add(t.Part(0.88f).Noise(Hit(0.9f)).LowPass(Drop(1900, 240, 0.4f), 0.9f).Level(Sway(0.7f, 0.3f, 13)), 1.9f)
            .Add(t.Part(0.8f).Tone(Wave.Saw, Glide(233 - 8 * take, 87, 0.7f), Hold(0.01f, 0.3f, 0.45f)).LowPass(900), 0.55f, 0.02f)
            .Drive(1.8f)),
        new(Rocket, Groups.Enemies)
        {
            Clips = Recipe.Loop(1, static t => t
                .Add(t.Part().Noise(1).BandPass(Sway(620, 90, 8), 1.6f), 1.9f)
                .Tone(Wave.Saw, Notes.E3, 0.4f)
                .Level(Sway(0.7f, 0.3f, 17))
                .Drive(1.4f)),
            Loops = true,
            FadeIn = 0.1f,
            FadeOut = 0.1f,
            Volume = 0.6f,
            Near = Near,
            Far = Far,
            Importance = 2,
        },
        SoundCue.Stop("Enemy_Stop_Missile_Emitter", Groups.Enemies, Rocket),
        // As long as a stinger takes aim: then it comes.
        Threat("Enemy_Stinger_Shriek", 0.5f, 0.9f, static (t, take) => t
            .Tone(Wave.Saw, Glide(1500 + 60 * take, 2900, 0.4f), Hold(0.02f, 0.36f, 0.1f))
            .Tone(Wave.Saw, Glide(1540 + 60 * take, 3020, 0.4f), 0.7f * Hold(0.02f, 0.36f, 0.1f))
            .Level(Sway(0.7f, 0.3f, 31))
            .BandPass(2500, 0.7f)
            .Drive(1.6f)),
        // As long as a ram draws back: something heavy is being wound up.
        Threat("Enemy_Ram_Draw", 0.95f, 0.9f, static (t, take) => t
            .Tone(Wave.Saw, Glide(64 + 3 * take, 172, 0.85f), Hold(0.04f, 0.8f, 0.1f))
            .Tone(Wave.Saw, Glide(65 + 3 * take, 258, 0.85f), 0.6f * Hold(0.04f, 0.8f, 0.1f))
            .Level(Sway(0.6f, 0.4f, 14))
            .LowPass(Glide(500, 2200, 0.85f), 2)
            .Drive(1.8f)),
        Threat("Enemy_Vorax_Enemy_Charge", 0.7f, 0.85f, static (t, take) => t
            .Tone(Wave.Saw, new Contour(s => 900 + 50 * take + 700 * MathF.Sin(MathF.Min(s * 5, 3))), Hold(0.03f, 0.3f, 0.35f))
            .Tone(Wave.Saw, new Contour(s => 1210 + 930 * MathF.Sin(MathF.Min(s * 5, 3))), 0.7f * Hold(0.03f, 0.3f, 0.35f))
            .Ring(87, 0.6f)
            .BandPass(1900, 0.7f)
            .Drive(1.8f)),
        Threat("Enemy_Portal_Initialize", 1.4f, 0.85f, static (t, _) => t
            .Tone(Wave.Saw, Glide(Notes.A1, Notes.A2, 1.1f), Hold(0.4f, 0.4f, 0.55f))
            .Tone(Wave.Saw, Glide(Notes.A1 * 1.02f, Notes.E3, 1.1f), Hold(0.4f, 0.4f, 0.55f))
            .LowPass(Glide(200, 2600, 1.1f), 2)
            .Whoosh(250, 2200, 1.3f, 0.9f, 1.5f)),
        Threat("Enemy_Portal_Close", 0.8f, 0.8f, static (t, _) => t
            .Tone(Wave.Saw, Glide(Notes.E3, Notes.A1, 0.6f), Hold(0.02f, 0.3f, 0.4f))
            .LowPass(Glide(2600, 180, 0.6f), 2)
            .Whoosh(2400, 260, 0.6f, 0.9f, 1.5f)
            .Add(t.Part(0.25f).Thud(160, 40, 0.24f, 1), 1, 0.5f)),
    ];

    private static SoundCue Threat(string name, float seconds, float volume, Func<Track, int, Track> build, float pitchSpread = 0.04f, float excites = 1.5f) => new(name, Groups.Enemies)
    {
        Clips = Recipe.Takes(2, seconds, build),
        Volume = volume,
        PitchSpread = pitchSpread,
        Near = Near,
        Far = Far,
        Importance = 3,
        Excites = excites,
    };
}
