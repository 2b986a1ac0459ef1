namespace Vorax.Enemies;

/// <summary>Tells by the colour of its outline what an enemy is about to do. Every effect outshines it.</summary>
public sealed class OutlineByState : Component
{
    public Color calmColor;
    public Color aimingColor;
    public Color firingColor;

    private GrappleEnemy? enemy;
    private RendererColorManager? colors;

    protected override void OnCreate()
    {
        enemy = Get<GrappleEnemy>();
        colors = Get<RendererColorManager>();
        // Nobody looks at a server.
        Enabled = World.Network is not { IsServer: true };
    }

    protected override void OnFrame() => colors?.SetCalmOutline(enemy is { isAlive: true } ? ColorOf(enemy.warning) : null);

    private Color ColorOf(AttackSteps warning) => warning switch
    {
        AttackSteps.Aims => aimingColor,
        AttackSteps.Fires => firingColor,
        _ => calmColor,
    };
}
