using Vorax.Engine.Synthesis;
using static Vorax.Engine.Synthesis.Contour;

namespace Vorax.Content.Sounds;

/// <summary>Hook, rope, zip, blink: the sounds that the player makes all the time, so they must never tire.</summary>
internal static class MoveSounds
{
    private const float Hand = 3;
    private const string Tighten = "Tighten";
    private const string Speed = "Player_Speed";
    private const string Height = "Stage_Vertical";

    public static readonly SoundCue[] All =
    [
        // The bite: jaws that snap shut on steel, and the rope that comes taut behind them.
        new("Player_UI_Play_Grapple_Whip", Groups.Moves)
        {
            Clips = Recipe.Takes(4, 0.32f, static (t, take) => t
                .Snap(1, 0.01f)
                .Clank(1480 + 45 * take, 0.55f, 0.1f)
                .Add(t.Part(0.1f).Clank(2350 - 60 * take, 0.5f, 0.05f).Snap(0.6f), 0.8f, 0.021f)
                .Thud(330, 82, 0.16f, 1)
                .Add(t.Part(0.28f).Pluck(Notes.A2, 1, 0.3f, 0.8f).HighPass(200), 0.5f, 0.02f)
                .Drive(1.5f)),
            Volume = 0.9f,
            PitchSpread = 0.03f,
            Near = Hand,
            Importance = 4,
        },

        // A shot at nothing: the same breath, without the bite.
        new("Player_UI_Play_Grapple_Miss", Groups.Moves)
        {
            Clips = Recipe.Takes(3, 0.26f, static (t, take) => t
                .Snap(0.5f, 0.008f)
                .Thud(240, 120, 0.05f, 0.6f)
                .Whoosh(900 + 60 * take, 4200, 0.24f, 1.6f, 1.6f)
                .Add(t.Part(0.2f).Crackle(Line(500, 180, 0.2f), 0.8f * Hit(0.3f)).BandPass(3200, 2), 0.5f, 0.02f)),
            Volume = 0.62f,
            PitchSpread = 0.04f,
            Near = Hand,
            Importance = 3,
        },
        new("Player_UI_Play_Grapple_Release", Groups.Moves)
        {
            Clips = Recipe.Takes(3, 0.2f, static (t, take) => t
                .Snap(0.5f, 0.006f)
                .Clank(1020 + 40 * take, 0.6f, 0.05f)
                .Thud(190, 110, 0.05f, 0.5f)
                .Whoosh(3600, 1100, 0.18f, 1.1f, 2)),
            Volume = 0.6f,
            PitchSpread = 0.04f,
            Near = Hand,
            Importance = 3,
        },

        // One tooth of the ratchet. The tighter the rope, the higher and the harder it clicks.
        new("Player_UI_Play_Rope_Click", Groups.Moves)
        {
            Clips = Recipe.Takes(5, 0.06f, static (t, take) => t
                .Snap(0.8f, 0.004f, 2500)
                .Strike(1150 + 35 * take, 0.8f, (1, 0.7f, 0.035f), (2.76f, 0.5f, 0.02f), (5.1f, 0.3f, 0.01f))
                .Thud(420, 260, 0.03f, 0.7f)),
            Volume = 0.65f,
            PitchSpread = 0.015f,
            Near = Hand,
            AtOnce = 6,

            // Faster than this teeth become a buzz.
            Apart = 0.04f,
            Controls =
            [
                SoundControl.By(Tighten, 0, 100, SoundAspect.Pitch, 0.75f, 1.9f),
                SoundControl.By(Tighten, 0, 100, SoundAspect.Volume, 0.6f, 1),
            ],
        },
        new("Player_UI_Cant_Grapple_No_Energy", Groups.Moves)
        {
            // An empty click, then two steps down: high enough for small loudspeakers and for the thick of a fight.
            Clips = Recipe.Once(0.24f, static t => t
                .Snap(0.9f, 0.005f)
                .Clank(1180, 0.5f, 0.035f)
                .Add(t.Part(0.07f).Tone(Wave.Pulse, Notes.E5, Hold(0.003f, 0.045f, 0.015f)), 0.9f, 0.03f)
                .Add(t.Part(0.11f).Tone(Wave.Pulse, Notes.A4, Hold(0.003f, 0.075f, 0.025f)), 1, 0.115f)
                .LowPass(4200)),
            Volume = 0.7f,
            Near = Hand,
            Importance = 2,
        },

        // Aim, go, or think better of it: three notes up, a tear through the air, two notes down.
        new("Player_UI_Zip_Init", Groups.Moves)
        {
            Clips = Recipe.Once(0.26f, static t => t
                .ChimeAt(0, Notes.A4, 0.6f, 0.12f)
                .ChimeAt(0.045f, Notes.E5, 0.7f, 0.13f)
                .ChimeAt(0.09f, Notes.A5, 0.8f, 0.16f)
                .Whoosh(1200, 5000, 0.24f, 0.4f, 2)),
            Volume = 0.62f,
            Near = Hand,
            Importance = 3,
        },
        new("Player_UI_Zip_Use", Groups.Moves)
        {
            Clips = Recipe.Takes(3, 0.5f, static (t, take) => t
                .Snap(1, 0.012f)
                .Thud(300, 70, 0.16f, 1)
                .Add(t.Part(0.42f)
                    .Tone(Wave.Saw, Glide(Notes.A3, Notes.A5 * 1.5f, 0.3f), Hold(0.01f, 0.08f, 0.3f))
                    .Tone(Wave.Saw, Glide(Notes.A3 * 1.01f, Notes.A5 * 1.52f, 0.3f), Hold(0.01f, 0.08f, 0.3f))
                    .LowPass(Glide(900, 7000, 0.25f), 1.5f), 0.4f)
                .Whoosh(700, 5200 + 300 * take, 0.46f, 2, 1)
                .Drive(1.4f)),
            Volume = 0.95f,
            PitchSpread = 0.02f,
            Near = Hand,
            Importance = 4,
        },
        new("Player_UI_Zip_Cancel", Groups.Moves)
        {
            Clips = Recipe.Once(0.2f, static t => t
                .ChimeAt(0, Notes.E5, 0.7f, 0.1f)
                .ChimeAt(0.055f, Notes.A4, 0.7f, 0.14f)
                .Whoosh(2600, 800, 0.18f, 0.3f, 2)),
            Volume = 0.6f,
            Near = Hand,
            Importance = 2,
        },

        // A blink: air drawn in backwards that breaks off; the impact follows where it ends.
        new("Player_UI_Blink", Groups.Moves)
        {
            Clips = Recipe.Takes(2, 0.36f, static (t, take) => t
                .Add(t.Part(0.16f).Noise(Hit(0.2f)).BandPass(Glide(5200, 1400, 0.16f), 1.5f).Backwards(), 2.4f)
                .Add(t.Part(0.2f).Thud(520 + 40 * take, 48, 0.2f, 1).Snap(0.6f), 1, 0.15f)
                .Add(t.Part(0.34f).Bent(Glide(Notes.A3, Notes.A5, 0.17f), 2.01f, Line(4, 0, 0.2f), Hold(0.12f, 0.04f, 0.16f)), 0.5f)
                .Drive(1.3f)),
            Volume = 0.9f,
            Importance = 5,
        },
        new("Player_UI_Dash_Impact", Groups.Moves)
        {
            Clips = Recipe.Takes(2, 0.6f, static (t, take) => t
                .Snap(1, 0.02f, 1800)
                .Thud(210 - 12 * take, 40, 0.36f, 1.2f)
                .Add(t.Part(0.4f).Noise(Hit(0.26f)).LowPass(Drop(6500, 400, 0.18f), 0.9f), 1.1f)
                .Add(t.Part(0.5f).Clank(Notes.A5, 0.5f, 0.3f).Clank(Notes.E6, 0.3f, 0.25f), 0.4f, 0.015f)
                .Drive(1.7f)),
            Volume = 1,
            Importance = 5,
        },
        new("Player_UI_Enemy_Melee_Collide", Groups.Moves)
        {
            Clips = Recipe.Takes(3, 0.42f, static (t, take) => t
                .Snap(1, 0.02f, 1500)
                .Thud(260 + 20 * take, 46, 0.3f, 0.42f)
                .Add(t.Part(0.25f).Noise(Hit(0.1f)).BandPass(Drop(2600, 700, 0.12f), 0.8f), 2)
                .Clank(610 + 50 * take, 1.1f, 0.3f)
                .Add(t.Part(0.36f).Tone(Wave.Saw, Drop(740, 520 + 20 * take, 0.2f), Hit(0.3f)).Tone(Wave.Saw, Drop(784, 552 + 20 * take, 0.2f), Hit(0.3f)).BandPass(1200, 0.8f), 1.1f, 0.01f)
                .Drive(2.2f)),
            Volume = 1,
            PitchSpread = 0.04f,
            Importance = 5,
            Excites = 8,
        },

        // The air itself: nothing at rest, a breeze on a slow swing, a storm at full speed.
        new("Player_Play_Wind", Groups.Moves)
        {
            Clips = Recipe.Loop(6, static t => t
                .Add(t.Part().Noise(1).BandPass(Sway(420, 90, 1 / 3f), 0.8f))
                .Add(t.Part().Noise(Sway(0.6f, 0.3f, 0.5f)).BandPass(Sway(1150, 260, 1 / 6f, 0.3f), 1.4f), 0.8f)
                .Add(t.Part().Noise(Sway(0.5f, 0.3f, 2 / 3f, 0.6f)).HighPass(3000), 0.16f)),
            Loops = true,
            FadeIn = 0.5f,
            FadeOut = 0.5f,
            Volume = 0.6f,
            Importance = 3,
            Controls =
            [
                SoundControl.By(Speed, 5, 95, SoundAspect.Volume, 0, 1, 1.1f),
                SoundControl.By(Speed, 6, 140, SoundAspect.Pitch, 0.6f, 1.9f),
                SoundControl.By(Speed, 6, 110, SoundAspect.Brightness, 0.15f, 1),
                // Thin air whistles.
                SoundControl.By(Height, 20, 240, SoundAspect.Pitch, 0.92f, 1.15f),
            ],
        },
        SoundCue.Stop("Player_Stop_Wind", Groups.Moves, "Player_Play_Wind"),

        new("Play_Multiplayer_Circle_Boost", Groups.Moves)
        {
            Clips = Recipe.Once(0.7f, static t => t
                .Whoosh(500, 3800, 0.66f, 2.2f, 1)
                .Add(t.Part(0.6f).Tone(Wave.Saw, Glide(Notes.A3, Notes.A4, 0.3f), Hold(0.04f, 0.15f, 0.4f))
                    .Tone(Wave.Saw, Glide(Notes.E4, Notes.E5, 0.3f), Hold(0.04f, 0.15f, 0.4f)).LowPass(2600), 0.3f)
                .Thud(180, 60, 0.2f, 0.8f)),
            Volume = 0.9f,
            Importance = 4,
        },
        new("Play_Jetpack_Begin", Groups.Moves)
        {
            Clips = Recipe.Loop(2, Thrust),
            Loops = true,
            FadeIn = 0.08f,
            FadeOut = 0.15f,
            Volume = 0.7f,
            Near = Hand,
        },
        new("Play_Jetpack_Boost", Groups.Moves)
        {
            Clips = Recipe.Once(0.6f, static t => t
                .Thud(200, 55, 0.25f, 1)
                .Add(t.Part(0.58f).Noise(Hit(0.6f)).BandPass(Drop(2800, 500, 0.4f), 0.7f), 2)
                .Drive(1.6f)),
            Volume = 0.95f,
            Near = Hand,
        },
        SoundCue.Stop("Play_Jetpack_End", Groups.Moves, "Play_Jetpack_Begin"),
    ];

    internal static Track Thrust(Track t) => t
        .Add(t.Part().Noise(1).BandPass(Sway(620, 60, 6), 0.7f), 1.6f)
        .Add(t.Part().Noise(Sway(0.6f, 0.4f, 23)).HighPass(2500), 0.3f)
        .Tone(Wave.Saw, Notes.A1, 0.15f)
        .Drive(1.5f);
}
