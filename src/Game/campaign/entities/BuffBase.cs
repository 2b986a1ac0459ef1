namespace Vorax.Campaign;

/// <summary>A change to an entity that knows how to undo itself.</summary>
public abstract class BuffBase
{
    protected BuffBase(PlayerEntity entity)
    {
        this.entity = entity;
        entity.buffs.Add(this);
    }

    public PlayerEntity entity { get; set; }

    public virtual void Destroy() => entity.buffs.Remove(this);
}
