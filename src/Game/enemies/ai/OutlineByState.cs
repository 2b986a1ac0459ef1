using Vorax.Flight;

namespace Vorax.Enemies;

/// <summary>Tells by the colour of its outline what an enemy is about to do. Every effect outshines it.</summary>
public sealed class OutlineByState : Component
{
    private const float Priority = 0.01f;

    public Color calmColor;
    public Color aimingColor;
    public Color firingColor;

    private GrappleEnemy? enemy;
    private EnemyAI? mind;
    private RendererColorManager? colors;

    protected override void OnCreate()
    {
        enemy = Get<GrappleEnemy>();
        mind = enemy as EnemyAI;
        colors = Get<RendererColorManager>();
    }

    protected override void OnFrame()
    {
        if (enemy is { isAlive: true })
            colors?.SetOutlineColor(Color, Priority);
    }

    private Color Color =>
        mind is LaserEnemy laser ? ColorOf(laser.laserEnemyState)
        : mind?.rangedAttackController is { isFiring: true } ? firingColor
        : mind?.movementController is { movementState: MovementStates.LookingAtTarget } ? aimingColor
        : calmColor;

    // It looks at its target nearly all the time: only the charge is a warning.
    private Color ColorOf(LaserEnemyStates phase) => phase switch
    {
        LaserEnemyStates.Charge => aimingColor,
        LaserEnemyStates.Fire => firingColor,
        _ => calmColor,
    };
}
