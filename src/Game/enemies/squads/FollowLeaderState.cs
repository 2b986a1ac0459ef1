namespace Vorax.Enemies;

/// <summary>Flies in the leader's shield and shoots when he shoots.</summary>
public sealed class FollowLeaderState(SquadGrunt owner) : BaseSquadState(owner)
{
    private const float DecelerationRange = 15;

    /// <summary>Metres from its place at which a follower holds its fire and hurries back.</summary>
    private const float Astray = 10;

    /// <summary>Metres from its place at which it may shoot.</summary>
    private const float InPlace = 5;

    private Loan loan;

    public override void Enter()
    {
        if (movementController?.movementSettings is { } settings)
        {
            loan = settings.Borrow(FlightValues.Deceleration | FlightValues.LookAtPrey | FlightValues.AlongNose);
            settings.decelerationRange = DecelerationRange;
        }
        Follow();
    }

    public override void Execute()
    {
        if (HasLostLeader())
            return;
        var leader = squadGruntLeader!;
        if (leader.followerTransform is not { } place)
            return;
        if (!leader.isShielded)
        {
            squadGrunt.FollowVorax();
            return;
        }
        float distance = Vector3.Distance(owner.Position, place.Position);
        AimWith(leader, distance);
        Face(isAstray: distance > Astray);
    }

    public override void Exit()
    {
        rangedAttackController?.EndFiring();
        movementController?.movementSettings.GiveBack(loan);
    }

    private void Follow()
    {
        if (squadGruntLeader?.followerTransform is { } place)
            movementController?.FollowTarget(place, followRange: 0);
    }

    private void AimWith(SquadGrunt leader, float distance)
    {
        if (rangedAttackController is not { } attack)
            return;
        bool leaderFires = leader.rangedAttackController is { isFiring: true };
        if (attack.isFiring && (distance > Astray || !leaderFires))
        {
            Follow();
            attack.EndFiring();
            owner.Next((byte)AttackSteps.Flies);
        }
        else if (!attack.isFiring && distance < InPlace && leaderFires)
        {
            movementController?.LookAtTarget(leader.target.OrNone());
            owner.Next((byte)AttackSteps.Fires);
            attack.BeginFiring();
        }
    }

    private void Face(bool isAstray)
    {
        if (movementController?.movementSettings is not { } settings)
            return;
        settings.lookAtEnemyDirection = !isAstray || loan.LookAtPrey;
        settings.moveTowardsForward = isAstray && loan.AlongNose;
    }
}
