/*
 * Tests and shows how a squad depends on its leader and his shield. FormSquad fills the shared
 * list squad, with the leader first, and must run before Leader, Others or IsInShield are used.
 * CheckSquads kills one leader after his shield has fallen and another while it should still
 * stand, and expects the followers to die in the first case and to scatter in the second.
 * ShowSquads takes pictures with the shield and without it.
 */
using Vorax.Content.Enemies;

namespace Vorax.Scenarios;

public sealed partial class HordesScenario
{
    private const int Followers = 6;

    /// <summary>Who began behind a leader that flies off needs longer to his shield than the others.</summary>
    private const float LatestInShield = 20;

    /// <summary>
    /// Index 0 is the leader and the rest are followers. Members stay in the list after death,
    /// which lets CheckSquads count the fallen.
    /// </summary>
    private readonly List<SquadGrunt> squad = [];

    private SquadGrunt Leader => squad[0];

    private IEnumerable<SquadGrunt> Others => squad.Skip(1);

    private IEnumerator<Wait> CheckSquads()
    {
        yield return Wait.Run(FormSquad());
        yield return Wait.Seconds(8);
        // After the 8 seconds above, this waits up to 20 more and stops early once all six are in
        // the shield.
        for (double end = World.Clock.Time + LatestInShield; Others.Count(IsInShield) < Followers && World.Clock.Time < end;)
            yield return Wait.Frame;
        int inShield = Others.Count(IsInShield);
        Figure("squad_in_shield", inShield, $"of {Followers} followers fly in their leader's shield");
        // Kills the shield alone; its leader has to outlive it for the two steps that follow.
        Leader.activeShield!.Kill(player, DamageTypes.Projectile);
        yield return Wait.Seconds(3);
        int circling = Others.Count(static member => member.squadGruntState == SquadGruntStates.FollowVorax);
        Figure("squad_circling", circling, "circle about him without it");
        // The fallen are counted right after this, in the same frame, so the followers must die
        // with the kill itself.
        Leader.Kill(player, DamageTypes.Projectile);
        int fallen = Others.Count(static member => !member.isAlive);
        Figure("squad_fallen", fallen, "die with him then");
        Check("squad_shield", inShield == Followers && circling == Followers && fallen == Followers, "the shield must decide over the squad");
        yield return Wait.Seconds(2);

        // A new squad is needed, as the first one is dead; FormSquad empties the list before it
        // fills it.
        yield return Wait.Run(FormSquad());
        yield return Wait.Seconds(4);
        // Kept before the kill, because the distances are measured 1.2 seconds later, when the
        // leader's object may be elsewhere.
        var grave = Leader.Position;
        // This time the shield has not been touched, which is the one difference that should turn
        // death into scattering.
        Leader.Kill(player, DamageTypes.Grenade);
        int scattering = Others.Count(static member => member is { isAlive: true, squadGruntState: SquadGruntStates.FollowScatter });
        yield return Wait.Seconds(1.2f);
        double away = Others.Average(member => Vector3.Distance(member.Position, grave));
        Figure("squad_scatter", away, "metres from where he fell a moment later");
        int shots = 0;
        for (double end = World.Clock.Time + 12; World.Clock.Time < end;)
        {
            // Keeps the largest number that fired in one frame, so a single shooter at some moment
            // of the 12 seconds is enough.
            shots = Math.Max(shots, Others.Count(static member => member.rangedAttackController!.isFiring));
            yield return Wait.Frame;
        }
        Check("squad_scatter", scattering == Followers && away > 25 && shots > 0, "those of a leader killed behind his shield must scatter and fight on");
        Clear();
    }

    /// <summary>
    /// Takes both the state and a distance under 16: a follower still on his way has the state
    /// perhaps, but not the place.
    /// </summary>
    private bool IsInShield(SquadGrunt member) =>
        member.squadGruntState == SquadGruntStates.FollowLeader && Vector3.Distance(member.Position, Leader.Position) < 16;

    private IEnumerator<Wait> FormSquad()
    {
        squad.Clear();
        squad.Add((SquadGrunt)Pose(ZoidTemplate.Leader, Stage, Quaternion.Identity));
        // Followers start 22 from Stage, farther out than the 16 of IsInShield, so they have to
        // fly in to be counted.
        for (int i = 0; i < Followers; i++)
            squad.Add((SquadGrunt)Pose(ZoidTemplate.Follower, Stage + World.Random.OnUnitSphere * 22, Quaternion.Identity));
        // Spawned members are not necessarily alive at once. This waits without a limit until the
        // last of them is.
        while (!squad.TrueForAll(static member => member.isAlive))
            yield return Wait.Frame;
    }

    private IEnumerator<Wait> ShowSquads()
    {
        yield return Wait.Run(FormSquad());
        yield return Wait.Seconds(5);
        LookFrom(Leader.Position + new Vector3(-20, 8, -38), Leader.Position);
        yield return Wait.Frame;
        Mark("squad");
        yield return Wait.Frame;
        Leader.activeShield!.Kill(player, DamageTypes.Projectile);
        yield return Wait.Seconds(2.5f);
        // The leader has flown on since the first picture, so the view is taken from his present
        // position.
        LookFrom(Leader.Position + new Vector3(-30, 12, -52), Leader.Position);
        yield return Wait.Frame;
        Mark("squad without its shield");
        yield return Wait.Frame;
        Clear();
        yield return Wait.Seconds(1);
    }

    /// <summary>
    /// Shared by the other routines of this class; it removes enemies without kills, so nothing
    /// here counts towards a score.
    /// </summary>
    private static void Clear() => EntityManager.Instance!.DespawnAllEnemies(silent: true);
}
