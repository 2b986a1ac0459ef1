using Vorax.Content.Sounds.Music;
using Vorax.Engine;

namespace Vorax.Content.Sounds;

/// <summary>All sounds of the game.</summary>
public static class SoundBanks
{
    public static readonly IReadOnlyList<SoundBank> All =
    [
        new("Player", [.. MoveSounds.All, .. WeaponSounds.All, .. BodySounds.All]),
        new("Enemies", [.. EnemySounds.All, .. BossSounds.All]),
        new("Interface", InterfaceSounds.All),
        new("Music", Songs.All),
    ];

    public static void Register(World world)
    {
        foreach (var bank in All)
            world.Sound.Register(bank);
    }
}
