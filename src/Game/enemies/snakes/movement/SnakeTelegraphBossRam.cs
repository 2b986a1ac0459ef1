namespace Vorax.Enemies;

/// <summary>Rears up before a ram.</summary>
public sealed class SnakeTelegraphBossRam : SlitherToPosition
{
    private const float Climb = 60;

    public SnakeTelegraphBossRam From(Vector3 place, PositionInRangeCallback inRange)
    {
        SetGoal(place + Vector3.UnitY * Climb, inRange);
        return this;
    }
}
