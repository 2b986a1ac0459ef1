namespace Vorax.Enemies;

/// <summary>Turns so fast that only a late step aside helps.</summary>
public sealed class StingerAnticipateState(StingerEnemy stingerEnemy) : AnticipateState(stingerEnemy, leadTime: 0)
{
    protected override float? TurnRate => 30;

    protected override void Dash() => ((StingerEnemy)owner).Sting();
}
