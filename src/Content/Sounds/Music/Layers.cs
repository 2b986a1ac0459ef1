namespace Vorax.Content.Sounds.Music;

/// <summary>When a part of the music is heard, by what happens in the fight.</summary>
internal static class Layers
{
    private const string Speed = "Player_Speed";
    private const string Missiles = "Missile_BPM";

    /// <summary>Always there; a little duller while the player hangs on no rope.</summary>
    public static SoundLayer Ground(SoundClip clip, float volume) =>
        new(clip, volume, SoundControl.While("Combat", "Unhooked", SoundAspect.Brightness, 0.35f, 1)) { Glide = 2 };

    /// <summary>For quiet moments; it gives way to the fight.</summary>
    public static SoundLayer Calm(SoundClip clip, float volume) =>
        new(clip, volume, SoundControl.By(SoundEngine.Excitement, 10, 35, SoundAspect.Volume, 1, 0)) { Glide = 3 };

    /// <summary>Comes with speed: a swing is enough.</summary>
    public static SoundLayer Swing(SoundClip clip, float volume) =>
        new(clip, volume, SoundControl.By(Speed, 8, 30, SoundAspect.Volume, 0, 1)) { Glide = 2 };

    /// <summary>Comes in as soon as shots fall.</summary>
    public static SoundLayer Fight(SoundClip clip, float volume) =>
        new(clip, volume, SoundControl.By(SoundEngine.Excitement, 8, 25, SoundAspect.Volume, 0, 1)) { Glide = 1.2f };

    /// <summary>Only when everything happens at once.</summary>
    public static SoundLayer Frenzy(SoundClip clip, float volume) =>
        new(clip, volume, SoundControl.By(SoundEngine.Excitement, 45, 70, SoundAspect.Volume, 0, 1)) { Glide = 2.5f };

    /// <summary>While the boss changes its mind and its shape.</summary>
    public static SoundLayer BossChange(SoundClip clip, float volume) =>
        new(clip, volume, SoundControl.While("Boss_Combat", "Boss_State_Change", SoundAspect.Volume, 1, 0)) { Glide = 0.6f };

    /// <summary>A pulse that doubles as a missile comes nearer.</summary>
    public static SoundLayer[] Alarm(Score score) =>
    [
        Pulse(score, "Twox", "0...0...0...0..."),
        Pulse(score, "Fourx", "0.0.0.0.0.0.0.0."),
        Pulse(score, "Eightx", "0000000000000000"),
    ];

    private static SoundLayer Pulse(Score score, string state, string pattern) =>
        new(score.Tune(Instruments.Acid, pattern, 0, 0.1f), 0.3f, SoundControl.While(Missiles, state, SoundAspect.Volume, 1, 0)) { Glide = 0.2f };
}
