using Vorax.Engine.Synthesis;
using static Vorax.Engine.Synthesis.Contour;

namespace Vorax.Content.Sounds;

/// <summary>The player's guns. Each has its own pitch range, so that two at once can be told apart.</summary>
internal static class WeaponSounds
{
    private const float Hand = 3;
    private const float Other = 25;
    private const string Charging = "Player_UI_Play_Charge_Charging";
    private const string Laser = "Player_UI_Play_Dot_Laser_Activate";
    private const string Lightning = "Player_UI_Play_Electric_Gun";
    private const string LightningDamage = "Player_UI_Play_Electric_Gun_Damage";
    private const string Hum = "Play_Gun_Mark_II_Close_Loop";

    public static readonly SoundCue[] All =
    [
        Shot("Player_UI_Play_Pistol_Shot", Pistol, 0.8f),
        Shot("Player_UI_Play_Pistol_Streak_Shot", StreakPistol, 0.85f),
        new("Play_Other_Player_Mark_II_Shot", Groups.Weapons)
        {
            Clips = Recipe.Takes(3, 0.2f, static (t, take) => Pistol(t, take).LowPass(4500)),
            Volume = 0.7f,
            PitchSpread = 0.05f,
            Near = Other,
        },
        // A motor that idles in the hand.
        new(Hum, Groups.Idle)
        {
            Clips = Recipe.Loop(1, static t => t
                .Tone(Wave.Triangle, 110, Sway(0.5f, 0.08f, 3))
                .Tone(Wave.Sine, 165, Sway(0.25f, 0.1f, 2))
                .LowPass(700)),
            Loops = true,
            Volume = 0.06f,
            Near = Hand,
        },
        SoundCue.Stop("Stop_Gun_Mark_II_Close_Loop", Groups.Idle, Hum),
        new("Player_UI_Play_Dry_Fire", Groups.Weapons)
        {
            // The hammer falls, and nothing answers but the spring.
            Clips = Recipe.Takes(2, 0.15f, static (t, take) => t
                .Snap(0.8f, 0.005f)
                .Clank(620 + 30 * take, 0.6f, 0.03f)
                .Add(t.Part(0.06f).Snap(0.6f, 0.004f).Clank(430 + 20 * take, 0.8f, 0.04f), 0.9f, 0.075f)),
            Volume = 0.65f,
            Near = Hand,
            Importance = 2,
        },

        // Charge-up gun: a rising swarm, a bell when it is full, and a shot that is louder the longer it was charged.
        new(Charging, Groups.Weapons)
        {
            Clips = Recipe.Once(4, static t => t
                .Tone(Wave.Saw, Glide(Notes.A2, Notes.A4, 1.6f), Line(0.2f, 0.6f, 1.4f))
                .Tone(Wave.Saw, Glide(Notes.A2 * 1.008f, Notes.A4 * 1.008f, 1.6f), Line(0.2f, 0.6f, 1.4f))
                .Tone(Wave.Saw, Glide(Notes.E3, Notes.E5, 1.6f), Line(0, 0.4f, 1.6f))
                .LowPass(Glide(300, 4200, 1.6f), 2)
                .Level(Sway(0.75f, 0.25f, 14) * Hold(0.02f, 3.5f, 0.45f))),
            Volume = 0.55f,
            Near = Hand,
            FadeOut = 0.05f,
            Importance = 2,
        },
        SoundCue.Stop("Player_UI_Stop_Charge_Charging", Groups.Weapons, Charging),
        new("Player_UI_Play_Charge_Full", Groups.Weapons)
        {
            Clips = Recipe.Once(0.5f, static t => t
                .Snap(0.5f)
                .ChimeAt(0, Notes.A5, 0.8f, 0.4f)
                .ChimeAt(0.05f, Notes.E6, 0.7f, 0.4f)),
            Volume = 0.7f,
            Near = Hand,
            Importance = 3,
        },
        Shot("Player_UI_Play_Charge_End", ChargeShot, 0.85f, Charging),
        Shot("Player_UI_Play_Charge_Max_Shot", BigChargeShot, 1, Charging),

        // Railgun: a crack that runs away along its rails, far heard.
        Shot("Player_UI_Play_Railgun_Shot", RailShot, 0.9f, Charging),
        new("Play_Other_Player_Railgun_Shot", Groups.Weapons)
        {
            Clips = Recipe.Takes(3, 0.45f, static (t, take) => RailShot(t, take).LowPass(4500)),
            Volume = 0.75f,
            PitchSpread = 0.04f,
            Near = Other,
        },

        // Laser: a low even tone. Lightning: crackling, and more so while it hits.
        new(Laser, Groups.Weapons)
        {
            Clips = Recipe.Loop(1, static t => t
                .Tone(Wave.Saw, Notes.A2, 0.6f)
                .Tone(Wave.Saw, Notes.A2 * 1.5f, 0.4f)
                .Tone(Wave.Saw, Notes.A3 + 2, 0.4f)
                .LowPass(Sway(2600, 900, 9), 1.6f)
                .Add(t.Part().Noise(Sway(0.4f, 0.2f, 18)).BandPass(4200, 1.5f), 0.4f)
                .Drive(1.5f)),
            Loops = true,
            FadeIn = 0.02f,
            FadeOut = 0.06f,
            Volume = 0.75f,
            Near = Hand,
            Importance = 3,
        },
        new("Player_UI_Play_Dot_Laser_End", Groups.Weapons)
        {
            Clips = Recipe.Once(0.3f, static t => t
                .Tone(Wave.Saw, Glide(Notes.A3, Notes.A1, 0.26f), Hit(0.35f))
                .LowPass(Glide(3500, 250, 0.25f), 1.6f)
                .Snap(0.3f)),
            Does = static (sounds, on) => sounds.StopEvent(Laser, on),
            Volume = 0.65f,
            Near = Hand,
        },
        new("Player_UI_Play_Dot_Laser_Charge", Groups.Weapons)
        {
            Clips = Recipe.Once(0.35f, static t => t.ChimeAt(0, Notes.E5, 0.7f, 0.2f).ChimeAt(0.06f, Notes.A5, 0.8f, 0.28f)),
            Volume = 0.65f,
            Near = Hand,
        },
        Current(Lightning, Notes.E2, 0.6f),
        Current(LightningDamage, Notes.E3, 0.75f),
        SoundCue.Stop("Player_UI_Stop_Electric_Gun", Groups.Weapons, Lightning),
        SoundCue.Stop("Player_UI_Stop_Electric_Gun_Damage", Groups.Weapons, LightningDamage),

        Shot("Player_UI_Play_Missile_Launch", MissileLaunch, 0.85f),
        Shot("Player_UI_Play_GrenadeLaunch_Shot", GrenadeShot, 0.85f),
        new("Player_UI_Play_GrenadeLaunch_Explosion", Groups.Weapons)
        {
            Clips = Recipe.Takes(3, 1, static (t, take) => t
                .Snap(1, 0.02f, 2500)
                .Thud(260, 70, 0.14f, 1)
                .Add(t.Part(0.5f).Noise(Hit(0.22f)).BandPass(Drop(5200, 1300 + 120 * take, 0.16f), 0.7f), 1.6f)
                .Add(t.Part(0.9f).Clank(Notes.A4, 0.6f, 0.5f).Clank(Notes.E5, 0.4f, 0.4f), 0.7f, 0.03f)
                .Drive(1.6f)),
            Volume = 1,
            PitchSpread = 0.05f,
            Near = 40,
            Far = 900,
            Importance = 4,
            Excites = 6,
        },
        Shot("Player_UI_Play_BlackHole_Shot", BlackHoleShot, 0.9f),
        // Air that falls into the dark.
        new("Player_UI_Play_BlackHole", Groups.Weapons)
        {
            Clips = Recipe.Loop(2, static t => t
                .Tone(Wave.Saw, Notes.A1, Sway(0.6f, 0.25f, 1))
                .Tone(Wave.Saw, Notes.A1 * 1.5f, Sway(0.35f, 0.15f, 1.5f))
                .LowPass(Sway(450, 200, 1.5f), 1.6f)
                .Add(t.Part(2).Noise(Sway(0.5f, 0.25f, 1.5f)).BandPass(Sway(1000, 500, 1.5f), 1.2f), 0.9f)
                .Drive(1.4f)),
            Loops = true,
            FadeIn = 0.1f,
            FadeOut = 0.6f,
            Near = 40,
            Far = 900,
            Importance = 4,
        },
        // A deep stroke, and air that runs away from it to all sides.
        new("Player_UI_Play_Bomb", Groups.Weapons)
        {
            Clips = Recipe.Once(2.4f, static t => t
                .Thud(150, 28, 0.9f, 1.4f)
                .Add(t.Part(2.2f).Noise(Hold(0.12f, 0.5f, 1.5f)).BandPass(Glide(300, 5200, 1.8f), 0.8f), 1.4f)
                .ChimeAt(0.02f, Notes.A4, 0.5f, 1.6f)
                .ChimeAt(0.1f, Notes.E5, 0.4f, 1.6f)
                .Drive(1.4f)),
            Volume = 1,
            Near = Hand,
            Importance = 4,
            Excites = 8,
        },
        new("UI_Ammunition_Depleted", Groups.Weapons)
        {
            Clips = Recipe.Once(0.5f, static t => t
                .Clank(900, 0.7f, 0.06f)
                .Add(t.Part(0.1f).Clank(720, 0.7f, 0.06f).Snap(0.5f), 1, 0.08f)
                .Add(t.Part(0.36f).Tone(Wave.Triangle, Glide(Notes.E5, Notes.A4, 0.3f), Hold(0.01f, 0.15f, 0.18f)), 0.6f, 0.13f)),
            Volume = 0.7f,
            Near = Hand,
            Importance = 3,
        },
    ];

    private static SoundCue Shot(string name, Func<Track, int, Track> build, float volume, string? ends = null) => new(name, Groups.Weapons)
    {
        Clips = Recipe.Takes(4, 0.55f, build),
        Does = ends is null ? null : (sounds, on) => sounds.StopEvent(ends, on),
        Volume = volume,
        PitchSpread = 0.03f,
        Near = Hand,
        Importance = 3,
        Excites = 0.5f,
    };

    // A dry crack with a pitched core: heard three times a second for an hour, so it is short and soft at the top.
    private static Track Pistol(Track t, int take) => t
        .Snap(1, 0.007f, 2200)
        .Add(t.Part(0.1f).Tone(Wave.Square, Drop(1250 + 40 * take, 170, 0.035f), Hit(0.09f)).LowPass(3800), 0.55f)
        .Thud(420, 92, 0.1f, 1)
        .Add(t.Part(0.12f).Noise(Hit(0.07f)).BandPass(1700 + 120 * take, 0.9f), 0.8f)
        .Drive(1.6f);

    private static Track StreakPistol(Track t, int take) => Pistol(t, take)
        .Add(t.Part(0.2f).Tone(Wave.Saw, Drop(Notes.A6, Notes.A4, 0.07f), Hit(0.16f)).LowPass(6500), 0.4f)
        .ChimeAt(0.004f, Notes.A5, 0.25f, 0.14f);

    private static Track ChargeShot(Track t, int take) => t
        .Snap(1, 0.01f)
        .Thud(360, 70, 0.18f, 1.1f)
        .Add(t.Part(0.26f).Bent(Drop(Notes.A4 * (1 + 0.02f * take), Notes.A2, 0.12f), 1.5f, Line(5, 0.5f, 0.2f), Hit(0.24f)), 0.8f)
        .Add(t.Part(0.2f).Noise(Hit(0.12f)).BandPass(1400, 0.8f))
        .Drive(1.6f);

    private static Track BigChargeShot(Track t, int take) => ChargeShot(t, take)
        .Thud(190, 38, 0.4f, 1.2f)
        .Add(t.Part(0.45f).Noise(Hit(0.4f)).LowPass(Drop(8000, 500, 0.2f)), 0.9f)
        .ChimeAt(0.01f, Notes.A5, 0.3f, 0.4f)
        .Drive(1.5f);

    private static Track RailShot(Track t, int take) => t
        .Snap(1, 0.008f, 3000)
        .Thud(300, 60, 0.16f, 1)
        .Add(t.Part(0.4f).Tone(Wave.Saw, Drop(Notes.A6 * (1 + 0.02f * take), Notes.A3, 0.18f), Hit(0.36f)).LowPass(6000), 0.5f)
        .Add(t.Part(0.3f).Noise(Hit(0.2f)).BandPass(Drop(5200, 900, 0.2f), 1), 0.7f)
        .Drive(1.5f);

    private static Track MissileLaunch(Track t, int take) => t
        .Snap(0.8f, 0.015f, 1500)
        .Thud(230, 60, 0.15f, 1)
        .Add(t.Part(0.5f).Noise(Hold(0.03f, 0.1f, 0.36f)).BandPass(Glide(700, 2400 + 100 * take, 0.45f), 0.9f), 2)
        .Drive(1.4f);

    // Cork out of a steel tube.
    private static Track GrenadeShot(Track t, int take) => t
        .Snap(0.5f, 0.008f)
        .Thud(310 - 10 * take, 130, 0.12f, 1.1f)
        .Add(t.Part(0.22f).Noise(Hit(0.05f)).Comb(Drop(210, 150, 0.1f), 0.85f, 1), 0.7f)
        .Drive(1.3f);

    private static Track BlackHoleShot(Track t, int take) => t
        .Thud(120, 30, 0.45f, 1.2f)
        .Add(t.Part(0.5f).Bent(Glide(Notes.A3, Notes.A1, 0.4f), 0.501f, Line(1, 7, 0.45f), Hit(0.6f)), 0.8f)
        .Whoosh(2400 + 100 * take, 300, 0.45f, 1, 2)
        .Drive(1.3f);

    private static SoundCue Current(string name, float pitch, float volume) => new(name, Groups.Weapons)
    {
        Clips = Recipe.Loop(1.5f, t => t.Arc(pitch, 1).Level(Sway(0.75f, 0.2f, 22) * Sway(0.85f, 0.15f, 16 / 1.5f))),
        Loops = true,
        FadeIn = 0.02f,
        FadeOut = 0.05f,
        Volume = volume,
        Near = Hand,
        Importance = 3,
    };
}
