namespace Vorax.Multiplayer;

/// <summary>Common questions about an entity's state.</summary>
public static class EntityExtensions
{
    public static bool IsAlive(this IEntityData? data) =>
        data is { lifeCycleState: IEntityData.LifeCycleState.Active, health: > 0 };

    public static bool IsActivatingOrAlive(this IEntityData? data) =>
        data is { lifeCycleState: IEntityData.LifeCycleState.Activating } || data.IsAlive();

    /// <summary>0 while the greatest health is not known yet.</summary>
    public static float GetNormalizedHealth(this IEntityData data) => data.healthMax > 0 ? data.health / data.healthMax : 0;

    public static void ResetHealth(this IEntityData data) => data.health = data.healthMax;
}
