namespace Vorax.Campaign;

/// <summary>Something that came into play. The pool may hand the same object out again: that is another life.</summary>
internal readonly record struct Spawned(GameObject Object, PlayerEntity? Entity, IHoldsUpWave? Holder, int Use)
{
    public Spawned(GameObject spawned)
        : this(spawned, spawned.Get<PlayerEntity>(), spawned.Get<IHoldsUpWave>(), SimplePool.UseOf(spawned)) { }

    public Spawned(PlayerEntity entity) : this(entity.Object, entity, entity, SimplePool.UseOf(entity.Object)) { }

    public bool IsSameLife => Object.Exists() && SimplePool.UseOf(Object) == Use;

    /// <summary>Also while it still arrives.</summary>
    public bool IsFighting => IsSameLife && Entity is { isActivatingOrAlive: true };

    /// <summary>How the wave that brought it has to wait for it.</summary>
    public WaveHold Hold
    {
        get
        {
            if (!IsSameLife)
                return WaveHold.None;
            return Holder?.waveHold ?? (Object.Active ? WaveHold.Remains : WaveHold.None);
        }
    }

    public static int CountFighting(List<Spawned> those)
    {
        int count = 0;
        foreach (var one in those)
            count += one.IsFighting ? 1 : 0;
        return count;
    }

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
