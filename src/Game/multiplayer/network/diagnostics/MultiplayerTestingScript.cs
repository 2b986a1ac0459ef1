namespace Vorax.Multiplayer;

/// <summary>For those who build the game: keys for what a server does that was started with --debug.</summary>
public sealed class MultiplayerTestingScript : Component
{
    private static readonly (Control Key, PlayerAvatar.DebugCommand What)[] Keys =
    [
        (Control.F4, PlayerAvatar.DebugCommand.SwitchNoClip),
        (Control.F5, PlayerAvatar.DebugCommand.SwitchInvulnerable),
        (Control.F6, PlayerAvatar.DebugCommand.HurtAll),
        (Control.F7, PlayerAvatar.DebugCommand.AddBot),
        (Control.F8, PlayerAvatar.DebugCommand.DestroyAllBots),
        (Control.F9, PlayerAvatar.DebugCommand.GiveXP),
    ];

    protected override void OnFrame()
    {
        if (EntityManager.Instance is not { localMultiplayerAvatar: { } own, player: { } rig } registry)
            return;
        foreach (var (key, what) in Keys)
        {
            if (World.Devices[key].Pressed)
                own.Command(what);
        }
        // Walls let him through once the server has said so.
        if (registry.networkedPlayer?.networkedPlayerData.noClipActive.Value is { } flies && flies != rig.noClipActive)
            rig.noClipActive = flies;
    }
}
