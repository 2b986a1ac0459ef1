using Vorax.Engine.Synthesis;
using static Vorax.Engine.Synthesis.Contour;

namespace Vorax.Content.Sounds;

/// <summary>What happens to the player: hurt, healed, rewarded, fallen out of the world.</summary>
internal static class BodySounds
{
    private const string Shock = "Player_UI_Electro_Shock_Electrocuted";

    private static readonly float[] Shards = [Notes.A5, Notes.C6, Notes.D6, Notes.E6, Notes.G6, Notes.A6];

    public static readonly SoundCue[] All =
    [
        new("Player_UI_Play_Take_Damage", Groups.Body)
        {
            Clips = Recipe.Takes(3, 0.3f, static (t, take) => t
                .Snap(1, 0.02f, 1200)
                .Thud(180 - 8 * take, 60, 0.2f, 0.5f)
                // Small loudspeakers know nothing below 300 Hz: this is what they tell of the blow.
                .Add(t.Part(0.25f)
                    .Tone(Wave.Saw, Drop(Notes.D5 * (1 + 0.09f * take), Notes.C4, 0.1f), Hit(0.2f))
                    .Tone(Wave.Saw, Drop(622 - 45 * take, 278, 0.1f), Hit(0.2f))
                    .BandPass(1100 + 260 * take, 0.7f), 1.5f)
                .Drive(2.5f)),
            Volume = 0.95f,
            PitchSpread = 0.04f,
            Importance = 5,
            Excites = 6,
        },
        new("UI_Player_Hit_Burn", Groups.Body)
        {
            Clips = Recipe.Takes(2, 0.45f, static (t, take) => t
                .Snap(0.8f, 0.015f, 1200)
                .Thud(150 - 8 * take, 50, 0.2f, 0.5f)
                .Add(t.Part(0.42f).Noise(Hit(0.4f)).BandPass(Sway(1900, 600, 12), 1.2f), 1.4f)
                .Add(t.Part(0.42f).Crackle(420, Hit(0.5f)).BandPass(2200, 1), 1.1f)
                .Drive(1.8f)),
            Volume = 0.95f,
            Importance = 5,
            Excites = 6,
        },

        // Two heartbeats and a warning between them.
        new("UI_Vital_Signs_Critical", Groups.Body)
        {
            Clips = Recipe.Once(1.5f, static t =>
            {
                for (int beat = 0; beat < 2; beat++)
                {
                    float at = beat * 0.75f;
                    t.Add(t.Part(0.2f).Thud(95, 42, 0.18f, 1.2f), 1, at);
                    t.Add(t.Part(0.25f).Thud(80, 38, 0.2f, 0.9f), 1, at + 0.17f);
                    t.Add(t.Part(0.3f).Tone(Wave.Triangle, Notes.E5, Hold(0.005f, 0.1f, 0.12f)), 0.45f, at + 0.02f);
                }
                return t.Drive(1.5f);
            }),
            Volume = 0.8f,
            Importance = 6,
        },
        new("Player_UI_Play_Health_Pickup", Groups.Body)
        {
            Clips = Recipe.Once(0.7f, static t => t
                .ChimeAt(0, Notes.C5, 0.7f, 0.5f)
                .ChimeAt(0.06f, Notes.E5, 0.7f, 0.5f)
                .ChimeAt(0.12f, Notes.G5, 0.8f, 0.55f)
                .Add(t.Part(0.6f).Tone(Wave.Triangle, Notes.C4, Hold(0.1f, 0.1f, 0.4f)), 0.35f)),
            Volume = 0.75f,
            Importance = 4,
        },
        new("Player_UI_Play_Acquire_Weapon", Groups.Body)
        {
            Clips = Recipe.Once(0.55f, static t => t
                .Snap(0.6f)
                .Clank(820, 0.5f, 0.08f)
                .Add(t.Part(0.12f).Clank(1240, 0.6f, 0.07f).Snap(0.5f), 1, 0.09f)
                .Add(t.Part(0.4f)
                    .Tone(Wave.Saw, Notes.A3, Hold(0.01f, 0.08f, 0.28f))
                    .Tone(Wave.Saw, Notes.E4, Hold(0.01f, 0.08f, 0.28f))
                    .LowPass(Drop(4200, 700, 0.3f), 1.5f), 0.45f, 0.1f)
                .Thud(200, 80, 0.12f, 0.7f)),
            Volume = 0.85f,
            Importance = 4,
        },

        // Shards: one small bell each, a different note every time, so that a handful makes a tune.
        new("Player_UI_Play_Collect", Groups.Body)
        {
            Clips = Recipe.Takes(6, 0.28f, static (t, take) => t
                .Snap(0.15f, 0.004f, 5000)
                .Chime(Shards[take], 0.8f, 0.22f)
                .ChimeAt(0.03f, Shards[take] * 2, 0.3f, 0.14f)),
            Volume = 0.62f,
            Importance = 2,
            AtOnce = 8,
            Apart = 0.03f,
        },
        new("Player_UI_Multiplier_Drop_Bunch", Groups.Body)
        {
            Clips = Recipe.Takes(2, 0.7f, static (t, take) =>
            {
                for (int i = 0; i < 9; i++)
                    t.ChimeAt(0.035f * i + 0.01f * (i * (take + 3) % 4), Shards[(i * 5 + take) % Shards.Length] * 2, 0.5f, 0.25f);
                return t.Snap(0.3f, 0.006f, 4000);
            }),
            Volume = 0.65f,
            Near = 40,
            Importance = 2,
        },

        // Electrified: it goes on until the hook lets go.
        new(Shock, Groups.Body)
        {
            // The gun that shocks others crackles evenly; this stutters and growls.
            Clips = Recipe.Loop(1, static t => t
                .Arc(Notes.G2, 0.6f)
                .Add(t.Part().Tone(Wave.Saw, Sway(Notes.A2, 14, 3), 1).Tone(Wave.Square, Sway(Notes.A2 * 1.414f, 18, 3), 0.6f).LowPass(1300), 1.3f)
                .Level(new Contour(static at => at * 6 % 1 < 0.55f ? 1 : 0.08f))
                .Drive(2)),
            Loops = true,
            Volume = 0.7f,
            Near = 3,
            Importance = 4,
        },
        SoundCue.Stop("Player_UI_Stop_Electro_Shock_Electrocuted", Groups.Body, Shock),
        new("Player_UI_Ink_Splat", Groups.Body)
        {
            Clips = Recipe.Takes(2, 0.5f, static (t, take) => t
                .Thud(260, 70, 0.12f, 1)
                .Add(t.Part(0.4f).Noise(Hit(0.25f)).LowPass(Sway(900, 500, 9 + take), 4), 1.4f)
                .Add(t.Part(0.35f).Tone(Wave.Sine, Sway(380, 190, 11), Hit(0.4f)), 0.5f, 0.08f)
                .Drive(1.5f)),
            Volume = 0.9f,
            Importance = 4,
        },

        // The many ways to leave the arena.
        Fall("Player_UI_Play_Water_Fall", static t => t
            .Thud(140, 45, 0.3f, 1)
            .Add(t.Part(1.1f).Noise(Hit(0.9f)).LowPass(Drop(5200, 700, 0.5f)), 1.3f)
            .Add(t.Part(0.9f).Tone(Wave.Sine, Sway(300, 120, 7), Hit(0.9f)), 0.25f, 0.25f)),
        Fall("Player_UI_Play_Lava_Fall", static t => t
            .Thud(90, 34, 0.6f, 1.2f)
            .Add(t.Part(1.2f).Noise(Hit(1.3f)).LowPass(Sway(700, 350, 5), 2), 1.5f)
            .Add(t.Part(1.2f).Crackle(300, Hit(1.4f)).BandPass(1800, 1), 1.8f)),
        Fall("Player_UI_Play_Fall_Into_Sky", static t => t
            .Whoosh(2600, 260, 1.2f, 2, 1)
            .Add(t.Part(1.2f).Tone(Wave.Triangle, Glide(Notes.A4, Notes.A2, 1), Hold(0.1f, 0.3f, 0.8f)), 0.4f)),
        Fall("Player_UI_Desert_Fall_Sand", static t => t
            .Thud(120, 50, 0.25f, 1)
            .Add(t.Part(1.1f).Noise(Hit(1)).BandPass(Drop(2800, 900, 0.5f), 0.8f), 1.8f)),
        Fall("Player_UI_Electro_Arc_Floor_Fall", static t => t
            .Snap(1, 0.03f, 1000)
            .Thud(130, 40, 0.3f, 1)
            .Arc(Notes.A2, 0.8f)
            .Level(Hit(1.1f))),
        Fall("Player_UI_Rig_Fall_No_Shark", static t => t
            .Thud(150, 45, 0.3f, 1)
            .Add(t.Part(1).Noise(Hit(0.8f)).LowPass(Drop(5600, 900, 0.4f)), 1.4f)
            .Add(t.Part(0.9f).Clank(Notes.G3, 0.6f, 0.8f), 0.5f, 0.1f)),
        new("Player_UI_Electro_Platform_Bounce", Groups.Body)
        {
            Clips = Recipe.Once(0.5f, static t => t
                .Thud(110, 55, 0.14f, 1)
                .Add(t.Part(0.45f).Bent(Glide(Notes.A2, Notes.A4, 0.3f), 2, Line(3, 0, 0.35f), Hold(0.01f, 0.1f, 0.32f)), 0.8f)
                .Snap(0.6f)),
            Volume = 0.9f,
            Importance = 4,
        },
        new("Play_Multiplayer_Death", Groups.Body)
        {
            Clips = Recipe.Once(1.1f, static t => t
                .Blast(0.5f, 0.5f)
                .Add(t.Part(1)
                    .Tone(Wave.Saw, Glide(Notes.A4, Notes.A2, 0.8f), Hold(0.02f, 0.3f, 0.65f))
                    .Tone(Wave.Saw, Glide(Notes.E4, Notes.E2, 0.8f), Hold(0.02f, 0.3f, 0.65f))
                    .LowPass(Glide(4200, 300, 0.9f), 1.5f), 0.9f)),
            Volume = 0.95f,
            Importance = 6,
        },
        new("Play_Bullet_Near_Miss", Groups.Body)
        {
            Clips = Recipe.Takes(3, 0.2f, static (t, take) => t.Whoosh(5200, 1600 - 100 * take, 0.19f, 2, 3)),
            Volume = 0.6f,
            Near = 8,
        },
    ];

    private static SoundCue Fall(string name, Func<Track, Track> build) => new(name, Groups.Body)
    {
        Clips = Recipe.Once(1.3f, build),
        Volume = 0.9f,
        Importance = 6,
    };
}
