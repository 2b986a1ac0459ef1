namespace Vorax.Enemies;

public sealed class StingerStingState(StingerEnemy stingerEnemy) : DashState(stingerEnemy, stingerEnemy.Chase)
{
    protected override (float Speed, float Distance) Dash => (Stinger.stingSpeed, Stinger.stingDistance);

    private StingerEnemy Stinger => (StingerEnemy)owner;

    public override void Enter()
    {
        Stinger.SetStingActive(true);
        base.Enter();
    }

    public override void Exit()
    {
        base.Exit();
        Stinger.SetStingActive(false);
    }
}
