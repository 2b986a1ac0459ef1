using System.Runtime.InteropServices;

namespace Vorax.Places;

/// <summary>Hurts everybody for as long as he stays in its collider, as fire and acid do.</summary>
public sealed class DamageEntitiesInRange : Component
{
    /// <summary>Seconds from blow to blow: seldom enough to be heard and felt one by one.</summary>
    private const float BlowInterval = 0.2f;

    public float damagePerSecond = 20;

    /// <summary>Layers that it hurts.</summary>
    public int layerMask;

    private readonly List<EntityInRange> entitiesInRange = [];

    private struct EntityInRange(PlayerEntity entity, Collider collider)
    {
        public readonly PlayerEntity Entity = entity;
        public readonly Collider Collider = collider;
        public Ticks Blows = new(BlowInterval);
        private readonly float birthTime = entity.birthTime;

        // Who is switched off leaves without an exit, and may already live again somewhere else.
        public readonly bool HasLeft => !Collider.ActiveAndEnabled || Entity.birthTime != birthTime;
    }

    protected override void OnDisable() => entitiesInRange.Clear();

    protected override void OnTriggerEnter(Collider mine, Collider other)
    {
        if (layerMask.Contains(other))
            Add(other);
    }

    protected override void OnTriggerExit(Collider mine, Collider other) => Remove(other);

    protected override void OnContactEnter(in Contact contact)
    {
        if (layerMask.Contains(contact.OtherObject))
            Add(contact.Other);
    }

    protected override void OnContactExit(Collider mine, Collider other) => Remove(other);

    private void Add(Collider collider)
    {
        if (collider.Body?.Get<PlayerEntity>() is not { } entity || entitiesInRange.Exists(inside => inside.Entity == entity))
            return;
        entitiesInRange.Add(new EntityInRange(entity, collider));
    }

    private void Remove(Collider collider)
    {
        int index = entitiesInRange.FindIndex(inside => inside.Collider == collider);
        if (index < 0)
            return;
        var gone = entitiesInRange[index];
        entitiesInRange.RemoveAt(index);
        Hurt(gone.Entity, gone.Blows.waited);
    }

    protected override void OnFrame()
    {
        // Whoever dies of it may take others along.
        for (int i = entitiesInRange.Count - 1; i >= 0; i = Math.Min(i, entitiesInRange.Count) - 1)
        {
            ref var inside = ref CollectionsMarshal.AsSpan(entitiesInRange)[i];
            if (inside.HasLeft)
                entitiesInRange.RemoveAt(i);
            else if (inside.Blows.Advance(TimeManager.deltaTime) is > 0 and var blows)
                Hurt(inside.Entity, blows * BlowInterval);
        }
    }

    private void Hurt(PlayerEntity entity, float seconds) =>
        entity.DamageSteadily(null, DamageTypes.Other, damagePerSecond * seconds);
}
