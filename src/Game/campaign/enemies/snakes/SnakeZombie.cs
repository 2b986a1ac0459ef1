/*
 * Recolours a snake when it dies or comes alive, and calls others to bring it back. Between
 * Initialize and Cleanup it keeps a list of the registered enemies that can revive, through the
 * registry's events. Its death goes to SnakeZombie_OnDeath, which shows the dead colours, stops
 * the body and asks the nearest able reviver; Play brings back the living look after a short
 * delay.
 */
using System.Numerics;
using Vorax.Engine;

namespace Vorax.Campaign.AI.Snake;

/// <summary>
/// A snake that others can bring back. Its template binds <see cref="SnakeZombie_OnDeath"/> to its death, and leaves it where
/// it fell.
/// </summary>
public sealed class SnakeZombie : SnakeEnemy, IRevivable
{
    private const float ColorDelay = 0.1f;

    public float timeToRevive = 5;

    /// <summary>
    /// Scratch list, kept so that each recolouring can reuse it; empty between calls.
    /// </summary>
    private readonly List<RendererColorManager> bodyColors = [];

    public PlayerEntity playerEntity => this;

    public float reviveDuration => timeToRevive;

    public List<IReviver> reviverEntities { get; } = [];

    public override void Initialize()
    {
        if (EntityManager.Instance is { } registry)
        {
            foreach (var enemy in registry.enemies)
                OnEnemyRegistered(enemy);
            registry.OnEnemyRegistered += OnEnemyRegistered;
            registry.OnEnemyUnregistered += OnEnemyUnregistered;
        }
        base.Initialize();
    }

    public override void Cleanup()
    {
        base.Cleanup();
        reviverEntities.Clear();
        if (EntityManager.Instance is not { } registry)
            return;
        // Delegates made from the same method and object are equal, so this takes off what
        // Initialize added.
        registry.OnEnemyRegistered -= OnEnemyRegistered;
        registry.OnEnemyUnregistered -= OnEnemyUnregistered;
    }

    public override void Play()
    {
        base.Play();
        CallLater(ShowAlive, ColorDelay);
    }

    public void SnakeZombie_OnDeath()
    {
        SetZombieColors(living: false);
        RequestRevive();
    }

    /// <summary>
    /// Does nothing if no reviver is able at that moment; the request is not kept.
    /// </summary>
    public void RequestRevive()
    {
        IReviver? nearest = null;
        float least = float.PositiveInfinity;
        foreach (var other in reviverEntities)
        {
            if (!other.isAbleToReviveOther)
                continue;
            float distance = Vector3.Distance(Position, other.playerEntity.Position);
            // Of two at the same distance, the one earlier in the list is kept.
            if (distance >= least)
                continue;
            least = distance;
            nearest = other;
        }
        nearest?.ReviveOther(this);
    }

    private void ShowAlive()
    {
        // It may have died within that moment.
        if (isAlive)
            SetZombieColors(living: true);
    }

    /// <summary>Dead, the body lies still.</summary>
    public void SetZombieColors(bool living)
    {
        rendererColorManager?.SetZombieDeadColors(!living);
        // Without a trail there are no body parts to recolour or stop, and only the snake's own
        // colours change.
        if (objectTrail is not { } body)
            return;
        body.Object.GetAllInChildren(bodyColors);
        foreach (var colors in bodyColors)
            colors.SetZombieDeadColors(!living);
        bodyColors.Clear();
        body.isActive = living;
    }

    private void OnEnemyRegistered(GrappleEnemy enemy)
    {
        if (enemy != this && enemy is IReviver reviver && !reviverEntities.Contains(reviver))
            reviverEntities.Add(reviver);
    }

    private void OnEnemyUnregistered(GrappleEnemy enemy)
    {
        if (enemy is IReviver reviver)
            reviverEntities.Remove(reviver);
    }
}
