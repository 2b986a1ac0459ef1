namespace Vorax.Multiplayer;

/// <summary>Others hear a player's booster. His own rig sounds by itself.</summary>
public sealed class BoosterSound : Component
{
    public PlayerAvatar avatar = null!;

    private bool isHeard;

    protected override void OnFrame()
    {
        bool burns = avatar is { IsClient: true, IsOwned: false } && avatar.player.OrNone() is { networkedPlayerData.rocketBoostActive: true };
        if (isHeard == burns)
            return;
        isHeard = burns;
        World.Sound.Post(burns ? "Play_Other_Player_Jetpack_Begin" : "Play_Other_Player_Jetpack_End", Object);
    }
}
