using Vorax.Engine;

namespace Vorax.Campaign;

/// <summary>Something that a wave brought in. The pool may hand the same object out again: that is another life.</summary>
internal readonly record struct Spawned(GameObject Object, PlayerEntity? Entity, int Use)
{
    public Spawned(GameObject spawned) : this(spawned, spawned.Get<PlayerEntity>(), SimplePool.UseOf(spawned)) { }

    public bool IsSameLife => Object.Exists() && SimplePool.UseOf(Object) == Use;

    /// <summary>Whether the wave is not cleared while this is there.</summary>
    public bool Blocks => IsSameLife && (Entity is null
        ? Object.Active
        : Entity.lifeCycleState != PlayerEntity.LifeCycleState.Inactive && Entity.preventSpawnWaveCompletion);

    public static List<Spawned> EntitiesIn(List<GameObject> spawned)
    {
        var entities = new List<Spawned>();
        foreach (var candidate in spawned)
        {
            if (new Spawned(candidate) is { Entity: not null } entity)
                entities.Add(entity);
        }
        return entities;
    }
}
