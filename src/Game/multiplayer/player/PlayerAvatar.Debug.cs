namespace Vorax.Multiplayer;

// What those who build the game may do on a server that allows it.
public sealed partial class PlayerAvatar
{
    private const ulong GivenXP = 250;

    private static readonly Call<PlayerAvatar, DebugCommand> CmdDebug = new("CmdDebug", From.Owner, static (avatar, what) => avatar.Obey(what));

    public enum DebugCommand
    {
        HurtAll = 0,
        AddBot = 1,
        DestroyAllBots = 2,
        GiveXP = 3,
        SwitchInvulnerable = 4,
        SwitchNoClip = 5,
    }

    public void Command(DebugCommand what) => CmdDebug.Send(this, what);

    private void Obey(DebugCommand what)
    {
        if (World.Network is not HeadlessNetworkManager { allowsDebugCommands: true } session || EntityManager.Instance is not { } registry || player is not { } own)
            return;
        Log.Info($"{own.networkedPlayerData.nickName.Value}: {what}");
        switch (what)
        {
            case DebugCommand.HurtAll:
                foreach (var hurt in registry.players.ToArray())
                    hurt.Damage(null, DamageTypes.Other, 1);
                break;
            case DebugCommand.AddBot:
                session.CreateBot();
                break;
            case DebugCommand.DestroyAllBots:
                foreach (var bot in registry.networkedPlayers.Where(static known => known is { Identity.Owner: null, networkedPlayerData.nickName.Value: HeadlessNetworkManager.BotName }).ToArray())
                    bot.Object.Destroy();
                break;
            case DebugCommand.GiveXP:
                foreach (var known in registry.networkedPlayers)
                    known.controller?.xp.AddXP(GivenXP);
                break;
            case DebugCommand.SwitchInvulnerable:
                body!.invulnerable = !body.invulnerable;
                break;
            case DebugCommand.SwitchNoClip:
                own.networkedPlayerData.noClipActive.Set(!own.networkedPlayerData.noClipActive);
                body!.invulnerable = body.immuneToFallThreshold = own.networkedPlayerData.noClipActive;
                break;
        }
    }
}
