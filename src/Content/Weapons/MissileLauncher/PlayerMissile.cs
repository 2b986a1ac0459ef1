namespace Vorax.Content.Weapons;

/// <summary>What the launcher fires: faster than anything that flees, and it turns on the spot.</summary>
internal static class PlayerMissile
{
    private const float Range = 4.5f;
    private const float Damage = 15;

    private static readonly Mesh Form = new MeshBuilder()
        .Paint(PlayerColors.Trim).Cylinder(new(0, 0, -0.9f), new(0, 0, 0.5f), 0.16f, 8)
        .Paint(PlayerColors.Missile).Cone(new(0, 0, 0.5f), new(0, 0, 1), 0.16f, 0.02f, 8)
        .Around(Vector3.UnitZ, 4, static fin => fin.Paint(PlayerColors.Missile).Box(new(0, 0.28f, -0.7f), new(0.05f, 0.3f, 0.36f)))
        .Build("Missile");

    private static readonly Template Blast =
        Explosions.Make("Missile blast", PlayerColors.Missile, Range, "Player_UI_Play_GrenadeLaunch_Explosion");

    public static readonly Template Template = new("Player missile", static root =>
    {
        var missile = Missiles.AddOfPlayer(root, Form, PlayerColors.Missile);
        Thrown.GrowOnTheWay(missile);
        missile.damage = Damage;
        missile.range = Range;
        missile.explosionPrefab = Blast;
        missile.movementDelay = 0;
        missile.targetSeekDelay = 0.12f;
        missile.lifespan = 6;
        var steering = root.Get<MovementController>()!.movementSettings;
        steering.moveSpeed = 130;
        steering.acceleration = 0;
        steering.rotationSpeed = 14;
        // It leaves before the eye of its owner, and must not hide what it flies at.
        var trail = root.GetInChildren<TrailRenderer>(includeInactive: true)!;
        trail.Time = 0.4f;
        trail.Width = Curve.Through((0, 0.2f), (0.3f, 0.28f), (1, 0));
    });
}
