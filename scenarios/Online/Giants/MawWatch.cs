namespace Vorax.Scenarios;

/// <summary>On the server: who of those in the bowl reaches the brain of the maw each time its mouth opens, and how long nothing goes on.</summary>
internal sealed class MawWatch(GiantFight fight)
{
    private readonly HashSet<PlayerBody> invited = [];
    private readonly HashSet<PlayerBody> arrived = [];
    private bool wasOpen;
    private int wanted;
    private int reached;
    private double quietSince;

    /// <summary>Times that the mouth has opened.</summary>
    public int Openings { get; private set; }

    /// <summary>Share of those who were in the bowl and alive.</summary>
    public double Inside => wanted == 0 ? double.NaN : (double)reached / wanted;

    /// <summary>Longest time without arms and without a brain that can be hurt.</summary>
    public double LongestHeld { get; private set; }

    /// <summary>Call it once a step.</summary>
    public void Look()
    {
        if (fight.Giant is not MawBoss { killed: false } maw)
            return;
        using var turn = fight.Server.Enter();
        if (maw.isGateOpen && !wasOpen)
            Invite();
        foreach (var player in EntityManager.Instance!.players)
        {
            if (player.Position.Y < HollowGround.Deep)
                arrived.Add(player);
        }
        if (!maw.isPlayerInPortalZone && !maw.isGateOpen && invited.Count > 0)
            Count();
        wasOpen = maw.isGateOpen;
        bool isOn = maw.brain is { invulnerable: false } || maw.tentacles.Exists(static arm => !arm.incapacitated) || maw.activity.What == Activities.Burns
            || maw.brain?.activity.What == Activities.Burns;
        double now = fight.Bench.Now;
        if (isOn || quietSince == 0)
            quietSince = now;
        LongestHeld = Math.Max(LongestHeld, now - quietSince);
    }

    private void Invite()
    {
        Openings++;
        invited.Clear();
        arrived.Clear();
        foreach (var player in EntityManager.Instance!.players)
        {
            if (player is RemotePlayer { isDown: false, isAside: false } && fight.Beacon.ground.Holds(player))
                invited.Add(player);
        }
    }

    // Who leaves the hub meanwhile wants to go elsewhere.
    private void Count()
    {
        invited.RemoveWhere(static player => !player.Exists());
        wanted += invited.Count;
        reached += invited.Count(arrived.Contains);
        invited.Clear();
    }
}
