/*
 * Defines one looping cue for each kind of enemy listed here and lets a living object play it.
 * Presence wraps a recipe in the settings that the kinds share, and SoundBanks puts the resulting
 * cues into the bank of the enemies. AddTo attaches an event that asks for the cue by name. Cue
 * and event meet only through that name, which both take from NameOf.
 */
using Vorax.Engine.Synthesis;
using static Vorax.Entities.PlayerEntity;
using static Vorax.Engine.Synthesis.Contour;

namespace Vorax.Content.Sounds;

/// <summary>
/// What an enemy sounds like while it merely flies: quiet, near, and different for every kind, so that a turn of the head is
/// enough to know who is behind.
/// </summary>
public static class PresenceSounds
{
    /// <summary>
    /// Shared by all kinds, and much closer than the 25 and 400 of the warnings in PlaceSounds, so
    /// that a presence stays a sound of the surroundings.
    /// </summary>
    private const float Near = 10;
    private const float Far = 160;

    /// <summary>
    /// Sixteen notes of 0.125 seconds fill the 2 seconds of the Zoid's loop exactly; a change to
    /// the count or the step has to keep that. The field stands above All because static fields are
    /// set from top to bottom, and a recipe run while All is set up would otherwise find null.
    /// </summary>
    private static readonly float[] Chatter =
    [
        Notes.A3, Notes.E4, Notes.A3, Notes.C4, Notes.D4, Notes.A3, Notes.G4, Notes.E4,
        Notes.A3, Notes.A3, Notes.D4, Notes.C4, Notes.E4, Notes.A3, Notes.G3, Notes.E4,
    ];

    /// <summary>
    /// The rates given to Sway make whole swings within each loop, so that the end meets the
    /// beginning: 2/3 over 3 seconds is 2 swings, 4 over 1.5 seconds is 6. A new rate or length has
    /// to keep this, or the loop jumps at its seam.
    /// </summary>
    internal static readonly SoundCue[] All =
    [
        // Many small wings.
        Presence(PlayerEntityType.Tracer, 1, static t => t.Noise(Sway(0.5f, 0.5f, 14)).BandPass(Sway(1900, 500, 3), 3)),
        Presence(PlayerEntityType.GoldenTracer, 1, static t => t
            .Noise(Sway(0.4f, 0.4f, 18)).BandPass(Sway(2900, 600, 4), 4)
            .Tone(Wave.Triangle, Notes.A5, 0.12f * Sway(0.5f, 0.5f, 9))),

        // A squad that calls to and fro.
        Presence(PlayerEntityType.Zoid, 2, static t => t
            .Tone(Wave.Square, Steps(0.125f, Chatter), Sway(0.4f, 0.4f, 8, 0.75f))
            .LowPass(1600, 2)),

        // A rough engine.
        Presence(PlayerEntityType.Elite, 1, static t => t
            .Tone(Wave.Saw, Notes.A2, Sway(0.6f, 0.3f, 7))
            .Tone(Wave.Saw, Notes.A2 * 1.5f, 0.3f)
            .LowPass(Sway(900, 300, 7), 2)),
        Presence(PlayerEntityType.Warhead, 1, static t =>
        {
            // Eight ticks at 0.125 seconds fill the loop of 1 second evenly. The last starts at
            // 0.875 and its part is over by 0.935, so the seam cuts none off.
            for (int tick = 0; tick < 8; tick++)
                t.Add(t.Part(0.06f).Strike(1900, 1, (1, 0.7f, 0.03f), (1.5f, 0.4f, 0.02f)), 0.8f, tick * 0.125f);
            return t.Tone(Wave.Saw, Notes.E3, 0.08f);
        }),
        Presence(PlayerEntityType.Mine, 2, static t => t
            .Add(t.Part(1.2f).Chime(Notes.E5, 0.9f, 1))
            .Tone(Wave.Sine, Notes.E2, 0.15f)),
        Presence(PlayerEntityType.Zombie, 3, static t => t
            .Tone(Wave.Pulse, Sway(78, 9, 1), Sway(0.5f, 0.4f, 2 / 3f))
            .Noise(0.08f)
            .BandPass(Sway(520, 230, 2 / 3f), 3)),
        Presence(PlayerEntityType.Twister, 1.5f, static t => t
            .Crackle(Sway(320, 280, 4), 1.6f)
            .BandPass(Sway(2300, 500, 2), 2.5f)),

        // A very large wasp.
        Presence(PlayerEntityType.Stinger, 1, static t => t
            .Tone(Wave.Saw, Sway(415, 14, 11), Sway(0.7f, 0.2f, 23))
            .Tone(Wave.Saw, Sway(421, 10, 7), 0.5f)
            .BandPass(1500, 0.8f)),
        Presence(PlayerEntityType.Scorcher, 2, static t => t
            .Bent(Notes.E4, 2, Sway(1.2f, 0.8f, 1), 0.6f)
            .Tone(Wave.Sine, Notes.A4 * 1.5f, Sway(0.2f, 0.15f, 5))),
        Presence(PlayerEntityType.Inkmaster, 2, static t => t
            .Noise(0.8f)
            .LowPass(Sway(480, 260, 5), 8)
            .Tone(Wave.Sine, Sway(210, 90, 3), Sway(0.3f, 0.3f, 6))),

        // It hums a fifth, as guards do.
        Presence(PlayerEntityType.Guardian, 2, static t => t
            .Tone(Wave.Triangle, Notes.A3, 0.5f)
            .Tone(Wave.Triangle, Notes.E4, Sway(0.4f, 0.15f, 1))
            .Tone(Wave.Triangle, Notes.A3 * 1.006f, 0.4f)),
    ];

    /// <summary>Lets an enemy be heard as long as that part of it is active.</summary>
    public static SoundEvent AddTo(GameObject living, PlayerEntityType kind)
    {
        // The event follows the object: it starts when that is enabled and stops when it is
        // disabled. The kind needs an entry in All, or no cue here bears its name.
        var presence = living.Add<SoundEvent>();
        presence.eventName = NameOf(kind);
        presence.triggerOnEnable = true;
        presence.stopOnDisable = true;
        return presence;
    }

    /// <summary>
    /// Built from the name of the enum member, as in Enemy_Play_Zoid_Presence, so renaming a member
    /// renames its cue and its event together.
    /// </summary>
    private static string NameOf(PlayerEntityType kind) => $"Enemy_Play_{kind}_Presence";

    private static SoundCue Presence(PlayerEntityType kind, float seconds, Func<Track, Track> build) => new(NameOf(kind), Groups.Presence)
    {
        Clips = Recipe.Loop(seconds, build),
        Loops = true,
        FadeIn = 0.4f,
        FadeOut = 0.2f,
        Volume = 0.3f,
        PitchSpread = 0.05f,
        Near = Near,
        Far = Far,
        Importance = 0.5f,
        AtOnce = 3,
    };
}
