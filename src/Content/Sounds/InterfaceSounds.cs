using Vorax.Engine.Synthesis;
using static Vorax.Engine.Synthesis.Contour;

namespace Vorax.Content.Sounds;

/// <summary>Menus, displays and the match: soft sounds of wood and glass in the key of the music.</summary>
internal static class InterfaceSounds
{
    public static readonly SoundCue[] All =
    [
        Sign("UI_Play_UI_Hover", 0.06f, 0.55f, static t => t.Strike(Notes.A5, 0.8f, (1, 0.8f, 0.04f), (2.7f, 0.2f, 0.015f)).Snap(0.1f, 0.003f)),
        Sign("UI_Play_UI_Select", 0.16f, 0.75f, static t => t
            .Snap(0.3f, 0.004f)
            .ChimeAt(0, Notes.A4, 0.7f, 0.09f)
            .ChimeAt(0.035f, Notes.E5, 0.8f, 0.12f)
            .Thud(240, 120, 0.04f, 0.5f)),
        new("UI_STOP_EVERYTHING", Groups.Interface) { Does = static (sounds, _) => sounds.StopAll() },
        Sign("UI_Countdown_Beep", 0.2f, 0.8f, static t => t
            .Tone(Wave.Triangle, Notes.A5, Hold(0.003f, 0.09f, 0.08f))
            .Tone(Wave.Sine, Notes.A4, 0.5f * Hold(0.003f, 0.09f, 0.08f))
            .Snap(0.2f)),

        // Time sinks, and rises again.
        Sign("UI_Activate_Slow_Motion", 0.9f, 0.95f, static t => t
            .Tone(Wave.Saw, Glide(Notes.A4, Notes.A2, 0.7f), Hold(0.01f, 0.3f, 0.55f))
            .Tone(Wave.Saw, Glide(Notes.A4 * 1.01f, Notes.A2 * 1.01f, 0.7f), Hold(0.01f, 0.3f, 0.55f))
            .LowPass(Glide(5000, 260, 0.75f), 1.8f)
            .Thud(160, 36, 0.6f, 1)
            .Whoosh(3000, 240, 0.85f, 1, 1.4f)),
        Sign("UI_Deactivate_Slow_Motion", 0.7f, 0.85f, static t => t
            .Tone(Wave.Saw, Glide(Notes.A2, Notes.A4, 0.5f), Hold(0.2f, 0.25f, 0.2f))
            .Tone(Wave.Saw, Glide(Notes.A2 * 1.01f, Notes.A4 * 1.01f, 0.5f), Hold(0.2f, 0.25f, 0.2f))
            .LowPass(Glide(260, 5200, 0.55f), 1.8f)
            .Whoosh(300, 4200, 0.68f, 1, 1.4f)),
        Sign("UI_Acquire_Target", 0.16f, 0.7f, static t => t.ChimeAt(0, Notes.E6, 0.8f, 0.06f).ChimeAt(0.055f, Notes.E6, 0.8f, 0.09f)),
        Sign("UI_Missile_Inbound", 0.75f, 0.95f, static t =>
        {
            for (int i = 0; i < 3; i++)
                t.Add(t.Part(0.17f).Tone(Wave.Pulse, Glide(Notes.E5, Notes.C5, 0.15f), Hold(0.004f, 0.12f, 0.03f)).LowPass(3600), 1, i * 0.2f);
            return t;
        }),

        // The match.
        Sign("UI_New_Wave_Approaching", 1.3f, 0.95f, static t => Horn(t, 1.3f, Notes.A2, Notes.E3, Notes.A3)),
        Sign("UI_Play_Spawn", 0.6f, 0.7f, static t => t
            .Whoosh(400, 3200, 0.55f, 1, 2)
            .Bent(Glide(Notes.A3, Notes.E4, 0.4f), 1.41f, Line(5, 0, 0.5f), Hold(0.2f, 0.1f, 0.28f))),
        Sign("UI_Vehicle_Wave_Active", 1.2f, 0.85f, WarnOfStream),
        Place("UI_Vehicle_Wave_Begins", 1.2f, 0.85f, WarnOfStream),
        Sign("UI_Mining_Laser_Active", 1, 0.85f, static t =>
        {
            for (int i = 0; i < 2; i++)
                t.Add(t.Part(0.42f)
                    .Tone(Wave.Square, Notes.D4, Hold(0.01f, 0.2f, 0.2f))
                    .Tone(Wave.Square, Notes.G4, 0.6f * Hold(0.01f, 0.2f, 0.2f))
                    .LowPass(Drop(3200, 900, 0.3f)), 1, i * 0.48f);
            return t.Thud(120, 50, 0.3f, 0.7f);
        }),

        // Won or lost, it is over: a great bell, and the air that leaves the arena.
        Sign("UI_Level_Complete", 2.4f, 1, static t => t
            .Thud(110, 36, 0.8f, 1)
            .ChimeAt(0, Notes.A3, 0.9f, 2)
            .ChimeAt(0.02f, Notes.E4, 0.7f, 2)
            .ChimeAt(0.04f, Notes.A4, 0.6f, 1.8f)
            .Whoosh(2800, 300, 1.6f, 0.5f, 1)
            .Room(1.8f, 0.35f)),
        Sign("UI_Score_Increase_Blip", 0.05f, 0.6f, static t => t.Strike(Notes.E6, 0.8f, (1, 0.8f, 0.035f), (2, 0.3f, 0.02f))),
        Sign("UI_Score_Star_Impact", 0.7f, 0.95f, static t => t
            .Snap(0.8f, 0.01f)
            .Thud(180, 60, 0.2f, 1)
            .ChimeAt(0, Notes.A5, 0.6f, 0.6f)
            .ChimeAt(0.015f, Notes.E6, 0.5f, 0.5f)),
        Sign("Player_UI_Play_Stunt", 0.6f, 0.85f, static t => t
            .ChimeAt(0, Notes.E5, 0.6f, 0.2f)
            .ChimeAt(0.05f, Notes.A5, 0.8f, 0.45f)
            .Thud(200, 90, 0.08f, 0.6f)),
        Sign("UI_Skill_Unlocked", 1.3f, 0.9f, static t => t
            .ChimeAt(0, Notes.A4, 0.7f, 0.6f)
            .ChimeAt(0.1f, Notes.C5, 0.7f, 0.6f)
            .ChimeAt(0.2f, Notes.E5, 0.7f, 0.7f)
            .ChimeAt(0.3f, Notes.A5, 0.9f, 0.95f)
            .Room(1.2f, 0.3f)),

        // For those who build the game: levels that nobody has earned.
        Sign("Player_UI_Announce_Ultra_Kill", 1.5f, 0.9f, static t => t
            .Thud(140, 45, 0.4f, 0.9f)
            .ChimeAt(0.05f, Notes.D4, 0.8f, 0.3f)
            .ChimeAt(0.2f, Notes.D5, 0.8f, 0.3f)
            .ChimeAt(0.35f, Notes.D6, 0.8f, 1)
            .Room(1.2f, 0.3f)),
        Sign("UI_Unlock_Riser", 1.6f, 0.8f, static t => t
            .Tone(Wave.Saw, Glide(Notes.A2, Notes.A4, 1.5f), Line(0, 0.7f, 1.5f))
            .Tone(Wave.Saw, Glide(Notes.E3, Notes.E5, 1.5f), Line(0, 0.5f, 1.5f))
            .LowPass(Glide(300, 6500, 1.5f), 1.4f)
            .Add(t.Part(1.6f).Noise(Line(0, 1, 1.5f, 2)).BandPass(Glide(600, 6000, 1.5f), 1))),
        Sign("UI_Unlock_Impact", 1.4f, 1, static t => t
            .Snap(1, 0.02f)
            .Blast(0.7f, 0.7f)
            .ChimeAt(0, Notes.A4, 0.7f, 1.1f)
            .ChimeAt(0, Notes.E5, 0.6f, 1)
            .ChimeAt(0, Notes.A5, 0.5f, 1)),
        Sign("UI_Window_From_Side_Tip", 0.35f, 0.7f, static t => t.Whoosh(700, 2600, 0.3f, 1, 1.5f).ChimeAt(0.12f, Notes.E5, 0.6f, 0.18f)),
        Sign("Boss_Intro_Info_Panel_Appear", 1.2f, 0.95f, static t => Horn(t, 1.2f, Notes.A1, Notes.A2, Notes.D3).Snap(1, 0.02f, 1200)),
        Sign("Boss_Intro_Health_Bar_Initialize", 0.8f, 0.8f, static t =>
        {
            for (int i = 0; i < 8; i++)
                t.Add(t.Part(0.08f).Strike(Notes.A4 * MathF.Pow(2, i / 12f), 1, (1, 0.8f, 0.06f), (2.4f, 0.3f, 0.03f)), 0.5f + 0.06f * i, i * 0.085f);
            return t;
        }),
        Sign("Boss_Intro_Skull_In_Health_Bar_Appear", 0.5f, 0.9f, static t => t
            .Snap(0.8f, 0.015f, 1500)
            .Thud(150, 48, 0.35f, 1)
            .Clank(Notes.D4, 0.6f, 0.25f)),

        // Teaching.
        Sign("Player_UI_Play_Tutorial_Complete_Section", 0.95f, 0.85f, static t => t
            .ChimeAt(0, Notes.E5, 0.8f, 0.3f)
            .ChimeAt(0.11f, Notes.G5, 0.8f, 0.3f)
            .ChimeAt(0.22f, Notes.C6, 0.9f, 0.65f)),
        Sign("Player_UI_Tutorial_Diamond_Spawn", 0.6f, 0.75f, static t => t.Whoosh(900, 4200, 0.4f, 0.5f, 2).ChimeAt(0.1f, Notes.E6, 0.8f, 0.4f)),
        Place("Player_UI_Tutorial_Diamond_Beacon", 0.5f, 0.7f, static t => t
            .ChimeAt(0, Notes.A5, 0.8f, 0.4f)
            .Add(t.Part(0.3f).Chime(Notes.A5, 0.8f, 0.25f), 0.35f, 0.16f)),
        Place("Player_UI_Tutorial_Diamond_Teleport", 0.5f, 0.75f, static t => t
            .Whoosh(4200, 800, 0.3f, 0.7f, 2)
            .ChimeAt(0.05f, Notes.E6, 0.6f, 0.2f)
            .ChimeAt(0.14f, Notes.A5, 0.7f, 0.3f)),

        // Online.
        Sign("Play_Multiplayer_Get_EXP", 0.35f, 0.7f, static t => t.ChimeAt(0, Notes.G5, 0.8f, 0.2f).ChimeAt(0.06f, Notes.C6, 0.8f, 0.27f)),
        Sign("Play_Multiplayer_Level_Up", 1.3f, 0.95f, static t => t
            .ChimeAt(0, Notes.C5, 0.8f, 0.5f)
            .ChimeAt(0.09f, Notes.E5, 0.8f, 0.5f)
            .ChimeAt(0.18f, Notes.G5, 0.8f, 0.6f)
            .ChimeAt(0.27f, Notes.C6, 1, 1)
            .Thud(130, 60, 0.3f, 0.6f)),
        Sign("Play_Multiplayer_Ring_Through", 0.45f, 0.8f, static t => t
            .Whoosh(900, 3600, 0.3f, 0.8f, 1.5f)
            .ChimeAt(0.02f, Notes.E5, 0.8f, 0.25f)
            .ChimeAt(0.08f, Notes.A5, 0.9f, 0.34f)),
        Sign("Play_Impact_Hit_Other_Player", 0.14f, 0.75f, static t => t
            .Snap(0.7f, 0.006f)
            .Strike(Notes.A5, 0.9f, (1, 0.7f, 0.08f), (1.5f, 0.5f, 0.06f))
            .Thud(300, 150, 0.04f, 0.7f)),
    ];

    private static SoundCue Sign(string name, float seconds, float volume, Func<Track, Track> build) => new(name, Groups.Interface)
    {
        Clips = Recipe.Once(seconds, build),
        Volume = volume,
        Importance = 5,
        AtOnce = 3,
    };

    private static SoundCue Place(string name, float seconds, float volume, Func<Track, Track> build) => new(name, Groups.Interface)
    {
        Clips = Recipe.Once(seconds, build),
        Volume = volume,
        Importance = 4,
        Near = 60,
        Far = 1200,
    };

    private static Track WarnOfStream(Track t) => t
        .Tone(Wave.Saw, Sway(Notes.A3, 40, 1.7f), Hold(0.05f, 0.8f, 0.3f))
        .Tone(Wave.Saw, Sway(Notes.A3 * 1.5f, 60, 1.7f), 0.6f * Hold(0.05f, 0.8f, 0.3f))
        .LowPass(2400);

    // Three brass voices that open slowly and close fast.
    private static Track Horn(Track t, float seconds, params float[] pitches)
    {
        foreach (float pitch in pitches)
        {
            t.Tone(Wave.Saw, pitch, Hold(0.08f, seconds * 0.45f, seconds * 0.4f));
            t.Tone(Wave.Saw, pitch * 1.006f, Hold(0.08f, seconds * 0.45f, seconds * 0.4f));
        }
        return t.LowPass(new Contour(at => 300 + 2600 * MathF.Exp(-MathF.Pow((at - 0.25f) / (seconds * 0.3f), 2))), 1.2f).Drive(0.8f);
    }
}
