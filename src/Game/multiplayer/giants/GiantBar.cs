namespace Vorax.Multiplayer;

/// <summary>
/// On a client: shows those who are in the bowl of a hub how much is left of its giant. It looks at him all the time, for he may have been
/// there long before.
/// </summary>
public sealed class GiantBar : Component
{
    /// <summary>Who has a bar when he comes.</summary>
    public IReadOnlyCollection<Template> giants = [];

    public GiantsGround ground = null!;

    private readonly List<GrappleEnemy> parts = [];
    private GrappleEnemy? giant;
    private uint life;

    protected override void OnFrame()
    {
        if (BossHealthBarHUD.Instance is not { } bar || EntityManager.Instance is not { player: { } player } registry)
            return;
        if (!IsSameLife())
            Find(registry, bar);
        bool wasShown = bar.centerBossBadge.Object.Active;
        // Where the marks of his parts are, whoever is down reads by whom.
        bool isShown = giant is not null && !player.IsHeld && ground.IsSeenFrom(player.Position, wasShown) && BossHealthBarHUD.hudActive;
        if (isShown != wasShown)
            bar.SetVisible(isShown);
        if (giant is not null)
            Follow(giant, bar);
    }

    private bool IsSameLife() => giant.Exists() && giant.Get<NetworkIdentity>()?.NetId == life;

    private void Find(EntityManager registry, BossHealthBarHUD bar)
    {
        giant = null;
        foreach (var enemy in registry.enemies)
        {
            if (enemy.lifeCycleState != PlayerEntity.LifeCycleState.Active || enemy.Object.Template is not { } kind || !giants.Contains(kind)
                || enemy.Get<NetworkIdentity>() is not { IsSpawned: true } identity)
                continue;
            (giant, life) = (enemy, identity.NetId);
            parts.Clear();
            enemy.Object.GetAllInChildren(parts, includeInactive: true);
            parts.Remove(enemy);
            // Whoever lives by another's health grows his own parts again.
            if (enemy.heart != enemy)
                parts.Clear();
            bar.Activate(enemy.heart, parts.Count);
            bar.ShowHealth(enemy.heart.normalizedHealth);
            return;
        }
    }

    private void Follow(GrappleEnemy giant, BossHealthBarHUD bar)
    {
        if (giant.isBeaten)
        {
            bar.PlayDeathAnimation();
            return;
        }
        int standing = 0;
        foreach (var part in parts)
            standing += part is { killed: false, health: > 0 } ? 1 : 0;
        if (standing > bar.remainingWeakPoints)
            bar.ResetWeakpoints();
        while (standing < bar.remainingWeakPoints)
            bar.DestroyWeakpoint();
        bar.isInvulnerable = standing == 0 && !giant.heart.canBeHurt;
    }
}
