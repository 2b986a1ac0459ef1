using System.Diagnostics.CodeAnalysis;

namespace Vorax.Entities;

/// <summary>A change to an entity that knows how to undo itself.</summary>
public abstract class BuffBase
{
    protected BuffBase(PlayerEntity entity) => Join(entity);

    public PlayerEntity entity { get; set; }

    /// <summary>What it adds to the entity's greatest health.</summary>
    public virtual int addedHealth => 0;

    [MemberNotNull(nameof(entity))]
    protected void Join(PlayerEntity buffed)
    {
        entity = buffed;
        buffed.buffs.Add(this);
    }

    public virtual void Destroy() => entity.buffs.Remove(this);
}
