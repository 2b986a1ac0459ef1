namespace Vorax.Multiplayer;

/// <summary>A change to an entity that knows how to undo itself.</summary>
public abstract class BuffBase
{
    protected BuffBase(GameEntity entity)
    {
        this.entity = entity;
        entity.buffs.Add(this);
    }

    public GameEntity entity { get; }

    public virtual void Destroy() => entity.buffs.Remove(this);
}
