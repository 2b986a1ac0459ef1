/*
 * Gathers the cues of all the sound classes into named banks and registers these with the sound of
 * a world. SoundManagers uses the same constants to choose its global banks.
 */
using Vorax.Content.Sounds.Music;
using Vorax.Content.Sounds.Voices;

namespace Vorax.Content.Sounds;

/// <summary>All sounds of the game.</summary>
public static class SoundBanks
{
    internal const string Player = "Player";
    internal const string Enemies = "Enemies";
    internal const string Interface = "Interface";
    internal const string Voice = "Voice";
    internal const string Story = "Story";

    public static readonly IReadOnlyList<SoundBank> All =
    [
        new(Player, [.. MoveSounds.All, .. CompanySounds.All, .. WeaponSounds.All, .. BodySounds.All]),
        new(Enemies, [.. EnemySounds.All, .. PresenceSounds.All, .. BossSounds.All, .. PlaceSounds.All]),
        new(Interface, InterfaceSounds.All),
        new(Voice, VoiceLines.All),

        // Too much to keep ready: these are made for the scene that plays them.
        new("Music", Songs.All),
        new(Story, [.. StorySounds.All, .. StoryVoices.All]),
    ];

    /// <summary>
    /// The first use of All also sets up the lists it draws on, and for the music that means
    /// opening every score to read its head.
    /// </summary>
    public static void Register(World world)
    {
        foreach (var bank in All)
            world.Sound.Register(bank);
    }
}
