using Vorax.Engine.Synthesis;
using static Vorax.Engine.Synthesis.Contour;

namespace Vorax.Content.Sounds;

/// <summary>Bosses: loud, and an octave below everything else.</summary>
internal static class BossSounds
{
    private const float Near = 90;
    private const float Far = 2500;
    private const string Beam = "Enemy_Laser_Boss_Laser_Beam";
    private const string BeamTelegraph = "Enemy_Laser_Boss_Laser_Beam_Telegraph";
    private const string Disk = "Boss_DJ_Shoot_Disk_Emitter_Loop";
    private const string Vacuum = "Boss_Maw_Vacuum_Begin";
    private const string Flames = "Boss_Maw_Flamethrower_Begin";
    private const string Tentacle = "Boss_Maw_Tentacle_Movement";

    public static readonly SoundCue[] All =
    [
        // The laser boss and everybody who borrows its beam.
        Loop(BeamTelegraph, 0.7f, 0.6f, static t => t
            .Tone(Wave.Saw, Notes.E4, 0.5f)
            .Tone(Wave.Saw, Notes.E4 * 1.02f, 0.5f)
            .LowPass(3000, 2)
            .Level(Sway(0.5f, 0.5f, 20))),
        Loop(Beam, 1, 1, static t => t
            .Tone(Wave.Saw, Notes.A1, 0.8f)
            .Tone(Wave.Saw, Notes.A2 + 1, 0.6f)
            .Tone(Wave.Saw, Notes.E3, 0.4f)
            .Add(t.Part().Noise(1).BandPass(Sway(2400, 800, 11), 1), 1.2f)
            .LowPass(5500)
            .Drive(2.2f), BeamTelegraph),
        Blow("Enemy_Laser_Boss_Laser_Beam_Ending", 0.7f, 0.85f, static t => t
            .Tone(Wave.Saw, Glide(Notes.A2, Notes.A1 / 2, 0.5f), Hit(0.8f))
            .LowPass(Glide(4500, 150, 0.55f), 1.5f)
            .Drive(1.5f), Beam, BeamTelegraph),
        Blow("Enemy_Laser_Boss_Telegraph_Charge", 1.1f, 0.9f, static t => Growl(t, Notes.A1, Notes.E2, 1.1f)),
        Blow("Enemy_Laser_Boss_Charge", 1.2f, 1, static t => t
            .Thud(140, 32, 0.6f, 1)
            .Add(t.Part(1.1f).Noise(Hold(0.05f, 0.3f, 0.7f)).BandPass(Glide(300, 1600, 0.8f), 0.8f), 2)
            .Tone(Wave.Saw, Glide(Notes.A1, Notes.A2, 0.8f), 0.4f * Hold(0.05f, 0.3f, 0.7f))
            .Drive(1.8f)),

        // The snake.
        Loop("Enemy_Snake_Boss_Presence", 4, 0.6f, static t => t
            .Add(t.Part().Noise(Sway(0.5f, 0.4f, 0.5f)).LowPass(Sway(300, 160, 0.25f), 4), 2)
            .Add(t.Part().Crackle(Sway(90, 70, 0.5f), 0.9f).BandPass(1500, 2), 0.6f)
            .Tone(Wave.Saw, Sway(44, 5, 0.25f), 0.35f)
            .Drive(1.4f)),
        Blow("Enemy_Snake_Boss_Telegraph", 0.7f, 0.9f, static t => t
            .Crackle(Line(90, 900, 0.6f), 2 * Hold(0.1f, 0.4f, 0.18f))
            .BandPass(2300, 1.5f)
            .Tone(Wave.Saw, Glide(Notes.E2, Notes.A2, 0.6f), 0.35f * Hold(0.1f, 0.4f, 0.18f))
            .Drive(2)),
        Blow("Enemy_Snake_Boss_Charge", 1, 1, static t => Growl(t, Notes.A2, Notes.A1, 1).Whoosh(400, 2200, 0.9f, 1, 1)),
        Blow("Enemy_Snake_Boss_Release_Bomb", 0.6f, 0.85f, static t => t
            .Thud(320, 60, 0.3f, 1.1f)
            .Add(t.Part(0.5f).Noise(Hit(0.2f)).LowPass(Sway(800, 400, 8), 4), 1)
            .Drive(1.5f)),
        Blow("Enemy_Snake_Boss_Break_Node", 1, 1, static t => t.Snap(1, 0.02f, 1500).Blast(0.8f, 1).Clank(Notes.D4, 0.5f, 0.6f).Drive(1.7f)),

        // The works: heavy hatches, and the fire behind them.
        Blow("Boss_Factory_Open", 1.3f, 0.95f, static t => t
            .Clank(180, 0.9f, 0.4f)
            .Thud(160, 40, 0.4f, 1)
            .Whoosh(200, 1800, 1.1f, 1.1f, 1.2f)
            .Tone(Wave.Saw, Glide(Notes.A1, Notes.E2, 1), 0.5f * Hold(0.2f, 0.5f, 0.5f))
            .Drive(1.5f)),
        Blow("Boss_Factory_Close", 1, 0.95f, static t => t
            .Whoosh(1600, 200, 0.6f, 1, 1.2f)
            .Add(t.Part(0.6f).Clank(150, 1, 0.4f).Thud(150, 34, 0.4f, 1.2f).Snap(0.7f, 0.02f), 1, 0.35f)
            .Drive(1.5f)),

        // The maw.
        Blow("Boss_Maw_Roar", 2.2f, 1, static t => Growl(t, Notes.A1, Notes.A1 * 0.72f, 2.2f).Room(1.5f, 0.3f)),
        Loop(Vacuum, 2, 0.85f, static t => t
            .Add(t.Part().Noise(1).BandPass(Sway(520, 180, 1), 2), 2.2f)
            .Add(t.Part().Noise(1).BandPass(Sway(1700, 500, 1.5f), 3), 0.9f)
            .Tone(Wave.Saw, Notes.A1, 0.2f)
            .Drive(1.4f)),
        SoundCue.Stop("Boss_Maw_Vacuum_End", Groups.Bosses, Vacuum),
        Loop(Flames, 1.5f, 0.9f, static t => t
            .Add(t.Part().Noise(Sway(0.8f, 0.2f, 14)).LowPass(Sway(1500, 500, 10), 1), 1.8f)
            .Add(t.Part().Crackle(260, 1).BandPass(1800, 1), 1.4f)
            .Drive(1.7f)),
        SoundCue.Stop("Boss_Maw_Flamethrower_End", Groups.Bosses, Flames),
        Loop(Tentacle, 3, 0.6f, static t => t
            .Add(t.Part().Noise(Sway(0.5f, 0.5f, 2 / 3f)).LowPass(Sway(420, 240, 1), 5), 2)
            .Tone(Wave.Sine, Sway(58, 14, 1 / 3f), 0.6f)
            .Drive(1.3f)),
        SoundCue.Stop("Boss_Maw_Tentacle_Movement_Stop", Groups.Bosses, Tentacle),
        Blow("Boss_Maw_Tentacle_Destruction", 1.3f, 1, static t => Growl(t, Notes.E2, Notes.A1, 1.2f).Blast(0.9f, 1).Drive(1.5f)),
        Blow("Boss_Maw_Portal_Appear", 1.6f, 0.9f, static t => t
            .Tone(Wave.Saw, Glide(Notes.A1, Notes.E2, 1.3f), Hold(0.5f, 0.5f, 0.5f))
            .Tone(Wave.Saw, Glide(Notes.A2, Notes.A3, 1.3f), 0.6f * Hold(0.5f, 0.5f, 0.5f))
            .LowPass(Glide(180, 3000, 1.3f), 2)
            .Whoosh(200, 2600, 1.5f, 1, 1.5f)),
        Blow("Boss_Maw_Portal_Dissapear", 0.9f, 0.85f, static t => t.Whoosh(2600, 200, 0.8f, 2, 1.5f).Thud(180, 36, 0.5f, 0.8f)),
        Blow("Boss_Maw_Portal_Entry", 1.2f, 0.95f, Passage),
        Blow("Boss_Maw_Portal_Exit", 1.2f, 0.95f, static t => Passage(t).Backwards().Thud(150, 40, 0.3f, 0.6f)),
        Blow("Boss_Maw_Final_Death", 3.2f, 1, static t =>
        {
            for (int i = 0; i < 5; i++)
                t.Add(t.Part(1.2f).Snap(0.7f, 0.02f, 1500).Blast(0.6f + 0.1f * i, 0.5f + 0.1f * i), 1, i * 0.27f);
            return t.Add(Growl(t.Part(3), Notes.A2, Notes.A1 / 2, 3), 0.8f).Drive(1.5f).Room(2, 0.3f);
        }),

        // The disco boss: clean sounds on the beat.
        Blow("Boss_DJ_Teleport_Vanish", 0.6f, 0.85f, static t => t
            .ChimeAt(0, Notes.A5, 0.4f, 0.2f)
            .Whoosh(600, 6000, 0.5f, 1.2f, 2)
            .ChimeAt(0.1f, Notes.E6, 0.5f, 0.3f)),
        Blow("Boss_DJ_Teleport_Appear", 0.7f, 0.9f, static t => t
            .Whoosh(6000, 600, 0.3f, 1, 2)
            .Add(t.Part(0.4f).Thud(200, 50, 0.3f, 1).Snap(0.8f).Chime(Notes.A4, 0.6f, 0.35f), 1, 0.25f)),
        Blow("Boss_DJ_Shield_Online", 0.9f, 0.9f, static t => Stab(t, Notes.A3, Notes.C4, Notes.E4)),
        Blow("Boss_DJ_Shield_Offline", 0.9f, 0.9f, static t => Stab(t, Notes.E4, Notes.C4, Notes.A3)),
        Blow("Boss_DJ_Lamp", 0.7f, 0.95f, static t => t
            .Snap(1, 0.01f, 2200)
            .Clank(240, 0.8f, 0.5f)
            .Thud(130, 42, 0.35f, 1)
            .Tone(Wave.Saw, Notes.D3, 0.16f * Hit(0.6f))
            .Drive(1.4f)),
        Loop("Boss_DJ_Presence", 60 / 156f * 4, 0.56f, static t =>
        {
            // A hall heard from outside: only the deepest of it comes through the walls.
            for (int i = 0; i < 4; i++)
                t.Add(t.Part(0.3f).Thud(95, 38, 0.16f, 1), 1, i * 60 / 156f);
            return t.Tone(Wave.Saw, Notes.D2, 0.12f * Sway(0.6f, 0.4f, 156 / 60f)).LowPass(420, 1.2f).Drive(1.3f);
        }),
        Blow("Boss_DJ_Shoot_Disk", 0.5f, 0.9f, static t => t
            .Snap(1, 0.008f, 3000)
            .Clank(1300, 0.6f, 0.3f)
            .Whoosh(900, 4000, 0.4f, 1, 2)
            .Thud(220, 70, 0.15f, 0.8f)),
        Loop(Disk, 1, 0.6f, static t => t
            .Add(t.Part().Noise(1).BandPass(Sway(2800, 900, 9), 4), 2)
            .Bent(Notes.A4, 1.5f, Sway(2, 1, 9), 0.4f)
            .Level(Sway(0.65f, 0.35f, 18))),
        SoundCue.Stop("Boss_DJ_Stop_Shoot_Disk_Emitter_Loop", Groups.Bosses, Disk),

        // The launcher announces each weapon by a sound of its own before it shoots.
        Loop("Boss_Missile_Presence", 2, 0.55f, static t => t
            .Add(t.Part().Noise(Sway(0.6f, 0.4f, 6)).LowPass(Sway(260, 90, 6), 3), 2)
            .Tone(Wave.Saw, Sway(55, 1.5f, 1), 0.3f)
            .Tone(Wave.Pulse, Sway(27.5f, 1, 0.5f), 0.35f * Sway(0.6f, 0.4f, 6))
            .LowPass(900, 1)
            .Drive(1.5f)),
        Blow("Boss_Missile_Telegraph_Star", 2.4f, 0.85f, static t => t
            .Tone(Wave.Triangle, Glide(Notes.A3, Notes.A5, 2.2f), Hold(0.3f, 1.7f, 0.35f))
            .Tone(Wave.Saw, Glide(Notes.E3, Notes.E5, 2.2f), 0.4f * Hold(0.3f, 1.7f, 0.35f))
            .Level(Sway(0.65f, 0.35f, 7))
            .LowPass(4200)),
        Blow("Boss_Missile_Telegraph_Hellfire", 1.4f, 0.9f, static t =>
        {
            for (int i = 0; i < 9; i++)
                t.Add(t.Part(0.14f).Clank(520 + 45 * i, 0.9f, 0.1f).Thud(200, 80, 0.06f, 0.7f), 1, i * 0.14f);
            return t;
        }),
        Blow("Boss_Missile_Telegraph_Nuke", 1.5f, 0.95f, static t =>
        {
            for (int i = 0; i < 3; i++)
                t.Add(t.Part(0.4f)
                    .Tone(Wave.Saw, Notes.D3, Hold(0.01f, 0.22f, 0.14f))
                    .Tone(Wave.Saw, 207.65f, Hold(0.01f, 0.22f, 0.14f))
                    .LowPass(1900, 1.2f), 1, i * 0.48f);
            return t.Drive(1.3f);
        }),
        Blow("Boss_Missile_Vulnerable", 1, 0.9f, static t => Stab(t, Notes.E4, Notes.A4, Notes.E5).Snap(1, 0.02f)),
        Blow("Boss_Missile_Heal", 1.1f, 0.85f, static t => t
            .Tone(Wave.Saw, Steps(0.16f, Notes.A2, Notes.C3, Notes.E3, Notes.G3, Notes.A3, Notes.C4), Hold(0.02f, 0.9f, 0.15f))
            .LowPass(1800, 1.5f)
            .Ring(27, 0.5f)),
        Blow("Boss_Intro_Portal_Appear_Intro", 2.2f, 1, static t => t
            .Tone(Wave.Saw, Glide(Notes.A1 / 2, Notes.A1, 1.6f), Hold(0.8f, 0.7f, 0.6f))
            .Tone(Wave.Saw, Glide(Notes.E2, Notes.A2 * 1.01f, 1.6f), 0.7f * Hold(0.8f, 0.7f, 0.6f))
            .LowPass(Glide(150, 3200, 1.8f), 1.8f)
            .Whoosh(160, 2000, 2, 1.2f, 1.2f)
            .Drive(1.4f)),
    ];

    private static SoundCue Blow(string name, float seconds, float volume, Func<Track, Track> build, params string[] ends) => new(name, Groups.Bosses)
    {
        Clips = Recipe.Once(seconds, build),
        Does = ends.Length == 0 ? null : (sounds, on) => StopAll(sounds, on, ends),
        Volume = volume,
        PitchSpread = 0.02f,
        Near = Near,
        Far = Far,
        Importance = 5,
        Excites = 8,
    };

    private static SoundCue Loop(string name, float seconds, float volume, Func<Track, Track> build, params string[] ends) => new(name, Groups.Bosses)
    {
        Clips = Recipe.Loop(seconds, build),
        Does = ends.Length == 0 ? null : (sounds, on) => StopAll(sounds, on, ends),
        Loops = true,
        FadeIn = 0.05f,
        FadeOut = 0.15f,
        Volume = volume,
        Near = Near,
        Far = Far,
        Importance = 4,
    };

    private static void StopAll(SoundEngine sounds, GameObject? on, string[] names)
    {
        foreach (string name in names)
            sounds.StopEvent(name, on);
    }

    // A very deep voice: a trembling pulse through two moving vowel filters.
    private static Track Growl(Track t, float from, float to, float seconds)
    {
        var level = Hold(seconds * 0.08f, seconds * 0.5f, seconds * 0.4f);
        var throat = t.Part(seconds)
            .Tone(Wave.Pulse, Glide(from, to, seconds) * Sway(1, 0.06f, 23), level)
            .Tone(Wave.Saw, Glide(from, to, seconds) * Sway(1.01f, 0.05f, 17), level)
            .Noise(0.25f * level)
            .Drive(3);
        var vowel = t.Part(seconds).Add(throat).BandPass(Sway(620, 260, 1.3f / seconds), 3);
        return t.Add(throat.LowPass(380), 0.9f).Add(vowel, 1.3f).Drive(1.5f);
    }

    private static Track Passage(Track t) => t
        .Whoosh(300, 5000, 0.9f, 1.6f, 1.5f)
        .Bent(Glide(Notes.A2, Notes.A4, 0.9f), 1.99f, Line(6, 1, 1), 0.6f * Hold(0.3f, 0.3f, 0.5f))
        .Thud(180, 45, 0.3f, 0.8f);

    private static Track Stab(Track t, float first, float second, float third)
    {
        float[] pitches = [first, second, third];
        for (int i = 0; i < pitches.Length; i++)
            t.Add(t.Part(0.45f)
                .Tone(Wave.Saw, pitches[i], Hit(0.45f))
                .Tone(Wave.Saw, pitches[i] * 2.01f, 0.4f * Hit(0.35f))
                .LowPass(Drop(6000, 900, 0.2f), 1.5f), 0.9f, i * 0.12f);
        return t;
    }
}
