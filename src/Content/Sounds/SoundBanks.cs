using Vorax.Content.Sounds.Music;
using Vorax.Content.Sounds.Voices;
using Vorax.Engine;

namespace Vorax.Content.Sounds;

/// <summary>All sounds of the game.</summary>
public static class SoundBanks
{
    /// <summary>Not loaded ahead: a piece of music is made within a second of its first note, and there are many.</summary>
    internal const string Music = "Music";

    public static readonly IReadOnlyList<SoundBank> All =
    [
        new("Player", [.. MoveSounds.All, .. WeaponSounds.All, .. BodySounds.All]),
        new("Enemies", [.. EnemySounds.All, .. BossSounds.All]),
        new("Interface", InterfaceSounds.All),
        new(Music, Songs.All),
        new("Voice", VoiceLines.All),
    ];

    public static void Register(World world)
    {
        foreach (var bank in All)
            world.Sound.Register(bank);
    }
}
