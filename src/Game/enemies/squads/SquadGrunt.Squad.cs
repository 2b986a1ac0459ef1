/*
 * Decides whom a squad grunt follows and turns that choice into a state. UpdateLeadership, called
 * from Play and again when untilLook has run out, either joins the nearest leader who has room or
 * lets the grunt go alone. The state methods go through Begin, which records in squadGruntState
 * what it starts.
 */
namespace Vorax.Enemies;

// Whom it follows, and what it does in the squad.
public sealed partial class SquadGrunt
{
    /// <summary>Looks for the nearest leader who has room.</summary>
    public void UpdateLeadership()
    {
        if (!isActivatingOrAlive || isLeader)
            return;
        var nearest = GetNearestLeader();
        // If the nearest is already its leader nothing is done, so the state that runs is not
        // begun anew.
        if (nearest is null)
            GoAlone();
        else if (nearest != leader)
            Join(nearest);
    }

    public SquadGrunt? GetNearestLeader()
    {
        SquadGrunt? nearest = null;
        float least = float.PositiveInfinity;
        foreach (var enemy in EntityManager.Instance?.enemies ?? [])
        {
            if (enemy is not SquadGrunt { isLeader: true, isActivatingOrAlive: true } candidate || !IsNeighbour(candidate)
                || candidate.followers >= candidate.maxFollowers)
                continue;
            // Squares order as distances do; at a tie the earlier in the list stays.
            float distance = Vector3.DistanceSquared(Position, candidate.Position);
            if (distance >= least)
                continue;
            least = distance;
            nearest = candidate;
        }
        return nearest;
    }

    private void Join(SquadGrunt next)
    {
        leader = next;
        voraxMonitor?.killOnBrainDeath = false;
        if (next.activeShield.OrNone() is { } shield)
            IgnoreShield(shield);
        FollowLeader();
    }

    private void GoAlone()
    {
        if (followerCanBecomeLeader)
        {
            // Setting isLeader runs Lead, which begins the orbit of a living grunt, so no state is
            // begun here.
            leader = null;
            isLeader = true;
        }
        else if (!movingAndShooting)
        {
            // Attack goes to FollowLeader if a leader is still set, else to the base attack.
            squadGruntState = SquadGruntStates.Idle;
            Attack();
        }
    }

    public void LeaderOrbit() => Begin(leaderOrbit, SquadGruntStates.LeaderOrbit);

    public void FollowLeader() => Begin(followLeader, SquadGruntStates.FollowLeader);

    public void FollowScatter() => Begin(followScatter, SquadGruntStates.FollowScatter);

    public void FollowVorax() => Begin(followVorax, SquadGruntStates.FollowVorax);

    public void LeaderMove()
    {
        var place = FindPlaceNearby(LeaderMoveRange);
        Begin(new MoveToPositionToCallback(this, place, callback: null), SquadGruntStates.LeaderMove);
    }

    // Only the leader takes his time to aim.
    public override AttackSteps warning => activity.What switch
    {
        (byte)SquadGruntStates.LeaderOrbit => (AttackSteps)activity.Step,
        < (byte)SquadGruntStates.LeaderOrbit when activity.Step == (byte)AttackSteps.Fires => AttackSteps.Fires,
        _ => base.warning,
    };

    private void Begin(IState next, SquadGruntStates recorded)
    {
        squadGruntState = recorded;
        ChangeAIState(next, (byte)recorded);
    }

    protected override void Leader_OnDeath()
    {
        if (leader is { } fallen)
        {
            // Set before the scatter begins, and taken from the leader before the base handles his
            // death.
            followScatter.scatterOrigin = fallen.Position;
            FollowScatter();
        }
        base.Leader_OnDeath();
    }

    /// <summary>
    /// Each newcomer that counts starts the wait over: one at 0 s and another at 0.05 s lead to a
    /// single look at about 0.15 s.
    /// </summary>
    private void EntityManager_OnEnemyRegistered(GrappleEnemy enemy)
    {
        // Whoever scatters looks for another leader when he has struck back.
        if (enemy is Grunt && isAlive && !isLeader && leader is null && squadGruntState != SquadGruntStates.FollowScatter && IsNeighbour(enemy))
            untilLook = LookAgainAfter;
    }
}
