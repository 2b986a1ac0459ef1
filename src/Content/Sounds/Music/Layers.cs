namespace Vorax.Content.Sounds.Music;

/// <summary>When a mood of the music is heard, by what happens in the fight.</summary>
internal static class Layers
{
    private const string Speed = "Player_Speed";
    private const string Missiles = "Missile_BPM";

    /// <summary>In the middle of a fight it must be heard over all other parts.</summary>
    private const float AlarmVolume = 1.6f;

    /// <summary>One for each <see cref="Mood"/>, then the alarms.</summary>
    public static readonly SoundLayer[] All =
    [
        new(),

        // A little duller while the player hangs on no rope.
        new(1, SoundControl.While("Combat", "Unhooked", SoundAspect.Brightness, 0.35f, 1)) { Glide = 2 },

        // For quiet moments; it gives way to the fight.
        new(1, SoundControl.By(SoundEngine.Excitement, 10, 35, SoundAspect.Volume, 1, 0)) { Glide = 3 },

        // Comes with speed: a swing is enough.
        new(1, SoundControl.By(Speed, 8, 30, SoundAspect.Volume, 0, 1)) { Glide = 2 },

        // Comes in as soon as shots fall.
        new(1, SoundControl.By(SoundEngine.Excitement, 8, 25, SoundAspect.Volume, 0, 1)) { Glide = 1.2f },

        // Only when everything happens at once.
        new(1, SoundControl.By(SoundEngine.Excitement, 45, 70, SoundAspect.Volume, 0, 1)) { Glide = 2.5f },

        // A pulse that doubles as a missile comes nearer.
        Alarm("Twox"),
        Alarm("Fourx"),
        Alarm("Eightx"),
    ];

    private static SoundLayer Alarm(string state) =>
        new(AlarmVolume, SoundControl.While(Missiles, state, SoundAspect.Volume, 1, 0)) { Glide = 0.2f };
}
