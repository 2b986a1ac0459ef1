namespace Vorax.Content.Bosses;

/// <summary>Turns the barrels of a turret to the player, as far as its mount allows. Whoever hides behind the shield is safe from it.</summary>
internal sealed class TurretSight : Component
{
    private const float WidestTurn = 65;
    private const float DegreesASecond = 110;
    private const float BoltSpeed = 200;

    /// <summary>Less than the whole way ahead: who changes his course is not hit.</summary>
    private const float AimShare = 0.9f;

    public GameObject Barrels = null!;

    private GrappleEnemy turret = null!;

    protected override void OnCreate() => turret = Get<GrappleEnemy>()!;

    protected override void OnLateFrame()
    {
        var ahead = Object.Forward;
        if (turret.prey is { } player)
        {
            float flight = Vector3.Distance(player.Position, Position) / BoltSpeed;
            var way = player.GetPredictedPosition(flight * AimShare) - Position;
            if (Maths.Angle(ahead, way) < WidestTurn)
                ahead = way;
        }
        Barrels.Rotation = Maths.RotateTowards(Barrels.Rotation, Maths.LookRotation(ahead), DegreesASecond * Clock.DeltaTime);
    }
}
