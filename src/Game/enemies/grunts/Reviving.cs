namespace Vorax.Enemies;

/// <summary>How the dead find somebody who brings them back.</summary>
internal static class Reviving
{
    /// <summary>Calls the nearest one that has time.</summary>
    public static void Request(IRevivable dead)
    {
        IReviver? nearest = null;
        float least = float.PositiveInfinity;
        foreach (var other in dead.reviverEntities)
        {
            if (!other.isAbleToReviveOther)
                continue;
            float distance = Vector3.Distance(dead.playerEntity.Position, other.playerEntity.Position);
            if (distance >= least)
                continue;
            least = distance;
            nearest = other;
        }
        nearest?.ReviveOther(dead);
    }

    /// <summary>False once it must stay dead for good.</summary>
    public static bool SomebodyMayCome(IRevivable dead)
    {
        foreach (var other in dead.reviverEntities)
        {
            if (!other.playerEntity.killed || other is ZombieGrunt { isComingBack: true })
                return true;
        }
        return false;
    }
}
