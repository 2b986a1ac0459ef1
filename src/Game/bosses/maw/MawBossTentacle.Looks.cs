namespace Vorax.Bosses;

// Where others decide about it, it goes through the same motions, and its claw with it: nothing that comes of them counts there.
public sealed partial class MawBossTentacle
{
    private const byte WasShotDown = 1;

    private readonly StateMachine motions = new();

    protected override void OnFrame()
    {
        base.OnFrame();
        LetsGoOfPrey();
        motions.Update();
    }

    protected override void Show(Activity last, float age)
    {
        base.Show(last, age);
        if (activity is { What: (byte)MawTentacleActivities.Sink, Step: WasShotDown })
            PostNews("Boss_Maw_Tentacle_Destruction", age);
        if (IsDecidedHere || activity.Continues(last))
            return;
        target = activityTarget;
        incapacitated = activity.What is (byte)MawTentacleActivities.Sink or Activities.AtRest;
        if (last.Start <= 0 && !incapacitated && activity.What != (byte)MawTentacleActivities.Grow)
            tentacleMovementController.StandUp();
        motions.ChangeState(Imitate());
    }

    private IState? Imitate()
    {
        int number = (owner as MawBoss)?.tentacles.IndexOf(this) ?? 0;
        return (MawTentacleActivities)activity.What switch
        {
            MawTentacleActivities.Idle => new TentacleIdleState(this),
            MawTentacleActivities.Flamethrower => new TentacleFlamethrowerState(this, null, FlamethrowerAttackState.PositionOf(number)),
            MawTentacleActivities.Laser => new TentacleLaserState(this, LaserAttackState.DelayOf(number)),
            MawTentacleActivities.Missile => new TentacleMissileState(this, MissileAttackState.DelayOf(number)),
            MawTentacleActivities.Grow => new TentacleSpawnState(this, null),
            MawTentacleActivities.Sink => new TentacleIncapacitateState(this),
            _ => null,
        };
    }
}
