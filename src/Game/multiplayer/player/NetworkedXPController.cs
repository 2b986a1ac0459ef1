namespace Vorax.Multiplayer;

/// <summary>
/// Experience belongs to a player's own progress: the server only awards it, and believes no more than that of what he says he has.
/// </summary>
public sealed class NetworkedXPController : NetworkComponent
{
    private const ulong creditsGainedPerLevel = 5;

    /// <summary>Nobody plays long enough for more.</summary>
    private const ulong HighestLevel = 9999;

    /// <summary>Seconds after which he has for good what he was told of. A server that gives all the time keeps nobody's disk busy.</summary>
    private const float SecondsUntilKept = 0.5f;

    private static readonly Call<NetworkedXPController, ulong> RpcAddXP = new("RpcAddXP", To.One, static (own, xp) => own.Receive(xp));

    private static readonly Call<NetworkedXPController, PlayerLevel> CmdSetPlayerLevel =
        new("CmdSetPlayerLevel", From.Owner, static (his, level) => his.Believe(level));

    private ulong? startingXP;
    private bool isToBeKept;

    /// <summary>On the server: all that he has earned in this visit.</summary>
    public ulong awardedXP { get; private set; }

    /// <summary>On his own client.</summary>
    public event Action<ulong>? OnPlayerXPGained;

    /// <summary>After <see cref="OnPlayerXPGained"/>.</summary>
    public event Action<PlayerLevel>? OnPlayerLevelGained;

    /// <summary>On the server.</summary>
    public void AddXP(ulong xp)
    {
        if (!OnlyOnServer() || Identity is not { Owner: { } owner })
            return;
        awardedXP += xp;
        RpcAddXP.Send(this, xp, owner);
    }

    protected override void OnStartOwner() => CmdSetPlayerLevel.Send(this, PersistentData.data.playerLevel);

    protected override void OnStopOwner() => PersistentData.Save();

    /// <summary>A won race against all others, an event that was won, or a kill.</summary>
    private ulong DearestAward =>
        Math.Max(RaceGameEvent.PayFor(place: 0, World.Network!.MostPlayers), Math.Max(GameEvent.XPForVictory, RemotePlayer.XPForKill));

    private void Receive(ulong award)
    {
        ulong xp = World.Shared<VisitPay>().Take(award, DearestAward, Clock.UnscaledTime);
        if (xp == 0)
            return;
        var progress = PersistentData.data;
        int levels = progress.playerLevel.AddXP(xp);
        World.Sound.Post("Play_Multiplayer_Get_EXP", Object);
        if (levels > 0)
        {
            progress.credits += (ulong)levels * creditsGainedPerLevel;
            World.Sound.Post("Play_Multiplayer_Level_Up", Object);
        }
        if (!isToBeKept)
            CallLater(Keep, SecondsUntilKept);
        isToBeKept = true;
        CmdSetPlayerLevel.Send(this, progress.playerLevel);
        OnPlayerXPGained?.Invoke(xp);
        if (levels > 0)
            OnPlayerLevelGained?.Invoke(progress.playerLevel);
    }

    private void Keep()
    {
        isToBeKept = false;
        PersistentData.SaveInBackground();
    }

    private void Believe(PlayerLevel level)
    {
        if (level.level > HighestLevel || level.xp > level.currentLevelXPRequirement)
            return;
        startingXP ??= level.totalXP;
        if (level.totalXP <= startingXP + awardedXP)
            Get<NetworkedPlayerController>()?.networkedPlayer.OrNone()?.networkedPlayerData.playerLevel.Set(level);
    }
}
