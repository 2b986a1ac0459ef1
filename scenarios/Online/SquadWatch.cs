namespace Vorax.Scenarios;

/// <summary>Compares the squads of all machines, a second after each change, and looks what followers do when their leader falls.</summary>
internal sealed class SquadWatch
{
    private const double BetweenLooks = 0.25;

    /// <summary>Seconds that a change may take to all machines.</summary>
    private const double Grace = 1;

    /// <summary>Seconds after a leader's end at which all must see his followers scatter. That takes them longer.</summary>
    private const double Reaction = 1;

    private readonly Bench bench;
    private readonly Dictionary<uint, (Rank Rank, double Since)> ranks = [];
    private readonly List<(SquadGrunt Who, uint Name, double Time)> bereaved = [];
    private double nextLook;

    public SquadWatch(Bench bench)
    {
        this.bench = bench;
        using var turn = bench.Server.World.Enter();
        EntityManager.Instance!.OnKillReported += (_, killed, _, _) =>
        {
            if (killed is SquadGrunt { isLeader: true } leader)
                Mourn(leader);
        };
    }

    /// <summary>Members of squads that were looked at on a client.</summary>
    public int Compared { get; private set; }

    public int Apart { get; private set; }

    public string Example { get; private set; } = "nobody to compare";

    public int Bereaved { get; private set; }

    /// <summary>Those who fly on as before, on any machine.</summary>
    public int Unmoved { get; private set; }

    public void Look()
    {
        for (int i = bereaved.Count - 1; i >= 0; i--)
        {
            if (bench.Now - bereaved[i].Time < Reaction)
                continue;
            var (who, name, _) = bereaved[i];
            bereaved.RemoveAt(i);
            if (!who.isAlive || who.identity?.NetId != name)
                continue;
            Bereaved++;
            Unmoved += IsScattering(who) && bench.Clients.All(client => IsScattering(client.World.Network!.Find(name)?.Get<SquadGrunt>())) ? 0 : 1;
        }
        bool compares = bench.Now >= nextLook;
        if (compares)
            nextLook = bench.Now + BetweenLooks;
        // Whoever joins a leader that falls at once has changed twice between two comparisons.
        foreach (var member in MembersOn(bench.Server.World))
            LookAt(member, compares);
    }

    private void LookAt(SquadGrunt member, bool compares)
    {
        if (member.identity is not { IsSpawned: true } name)
            return;
        var rank = Rank.Of(member);
        if (!ranks.TryGetValue(name.NetId, out var known) || known.Rank != rank)
        {
            ranks[name.NetId] = (rank, bench.Now);
            return;
        }
        if (!compares || bench.Now - known.Since < Grace)
            return;
        foreach (var client in bench.Clients)
        {
            var copy = client.World.Network!.Find(name.NetId)?.Get<SquadGrunt>();
            // Whoever is foretold to have fallen is about to.
            if (copy is { killed: true })
                continue;
            Compared++;
            var seen = copy is null ? default : Rank.Of(copy);
            if (seen == rank)
                continue;
            Apart++;
            Example = $"{seen} in place of {rank}";
        }
    }

    private static bool IsScattering(SquadGrunt? member) => member is { killed: true } or { activity.What: (byte)SquadGruntStates.FollowScatter };

    private void Mourn(SquadGrunt leader)
    {
        foreach (var member in MembersOn(bench.Server.World))
        {
            // By now they have left him.
            if (member.identity is { } name && ranks.TryGetValue(name.NetId, out var known) && known.Rank.Leader == leader.identity?.NetId)
                bereaved.Add((member, name.NetId, bench.Now));
        }
    }

    private static List<SquadGrunt> MembersOn(World world)
    {
        using var turn = world.Enter();
        return [.. EntityManager.Instance!.enemies.OfType<SquadGrunt>().Where(static member => member.isAlive)];
    }

    private readonly record struct Rank(uint Leader, bool Leads, bool IsShielded)
    {
        public static Rank Of(SquadGrunt member) =>
            new(member.leader?.identity?.NetId ?? 0, member.isLeader, member.activeShield.OrNone() is { isAlive: true });
    }
}
