namespace Vorax.Content.Sounds;

/// <summary>Who shares a volume slider, who bends in slow motion, and who steps back for whom.</summary>
internal static class Groups
{
    private const string Master = "Master_Volume";
    private const string Effects = "SFX_Volume";
    private const float SlowMotionBend = 0.6f;

    /// <summary>Spoken lines.</summary>
    public static readonly SoundGroup Voice = new("Voice") { Volumes = [Master, "Dialogue_Volume"] };

    /// <summary>What the menus and displays say. Time does not touch it.</summary>
    public static readonly SoundGroup Interface = new("Interface") { Volumes = [Master, Effects], Sings = true };

    /// <summary>Slow motion pulls it down by a fourth; in a pause it goes on, dull and slow.</summary>
    public static readonly SoundGroup Music = new("Music")
    {
        Volumes = [Master, "Music_Volume"],
        Bend = 0.415f,
        SlowestRate = 0.75f,
        StepsBackFor = Voice,
        StepsBackWith = VoipManager.Duck,
        StepsBackTo = 0.25f,
    };

    /// <summary>Hook, rope, zip, blink and the air around the player.</summary>
    public static readonly SoundGroup Moves = Effect("Moves");

    public static readonly SoundGroup Weapons = Effect("Weapons");

    /// <summary>What hums in the hand while nobody uses it: far quieter than all else.</summary>
    public static readonly SoundGroup Idle = Effect("Idle");

    /// <summary>What hurts, heals or rewards the player.</summary>
    public static readonly SoundGroup Body = Effect("Body");

    public static readonly SoundGroup Enemies = Effect("Enemies");

    /// <summary>Enemies that merely fly by.</summary>
    public static readonly SoundGroup Presence = Effect("Presence");

    public static readonly SoundGroup Bosses = Effect("Bosses");

    /// <summary>What is heard behind the pictures of the story.</summary>
    public static readonly SoundGroup Story = Effect("Story");

    private static SoundGroup Effect(string name) => new(name)
    {
        Volumes = [Master, Effects],
        Sings = true,
        Bend = SlowMotionBend,
        StepsBackFor = Voice,
        StepsBackWith = VoipManager.Duck,
        StepsBackTo = 0.5f,
    };
}
