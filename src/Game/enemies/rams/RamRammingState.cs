namespace Vorax.Enemies;

public sealed class RamRammingState(RamEnemy ramEnemy) : DashState(ramEnemy, ramEnemy.Chase)
{
    protected override (float Speed, float Distance) Dash => (((RamEnemy)owner).ramSpeed, ((RamEnemy)owner).ramDistance);
}
