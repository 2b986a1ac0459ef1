namespace Vorax.Enemies;

public sealed class RamAnticipateState(RamEnemy ramEnemy, float leadTime) : AnticipateState(ramEnemy, leadTime)
{
    protected override float? TurnRate => DashRules.present.RamTurnRate;

    protected override void Dash() => ((RamEnemy)owner).Ram();
}
