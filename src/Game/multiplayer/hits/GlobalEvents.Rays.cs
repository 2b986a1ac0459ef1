namespace Vorax.Multiplayer;

// Rays of railguns. They go through everybody and hurt nobody: only the targets of a shooting range answer them.
public sealed partial class GlobalEvents
{
    private static readonly Call<GlobalEvents, (NetworkReference Who, byte Hand, double ServerTime, Vector3 End, float Strength)> RpcFireRailgunLaser =
        new("RpcFireRailgunLaser", To.All, static (hub, ray) => hub.SeeRay(ray.Who, (InputManager.Hand)ray.Hand, ray.ServerTime, ray.End, ray.Strength));

    /// <summary>Its shooter sees at once what it strikes; the server tells all others.</summary>
    public void ForetellRay(Vector3 from, Vector3 direction, float strength)
    {
        if (!IsClient || MovingTarget.FindInRay(RayOf(World.Network!.Time, from, direction), strength * RailgunLaser.Radius) is not { } target)
            return;
        Flash(target, target.Position, -direction);
        World.Sound.Post(HitSound, target.Object);
    }

    private static Way RayOf(double moment, Vector3 from, Vector3 direction) =>
        new(moment, moment, from, from + direction * RailgunLaser.LengthOf(from, direction));

    private void FireRay(in Use use, float strength, RemotePlayer by)
    {
        var ray = RayOf(use.Moment, use.Place, Vector3.Transform(Vector3.UnitZ, Quaternion.Normalize(use.Rotation)));
        var shooter = by.player!.Identity!;
        RpcFireRailgunLaser.Send(this, (shooter, (byte)use.Hand, use.Moment, ray.To, strength));
        if (MovingTarget.FindInRay(ray, strength * RailgunLaser.Radius) is { identity: { } struck })
            RpcConfirmedHitResponse.Send(this, (0, shooter, new BodyReference(struck, MovingTarget.Number)));
    }

    // From the hand that is seen here to where it truly ended.
    private void SeeRay(NetworkReference who, InputManager.Hand hand, double serverTime, Vector3 end, float strength)
    {
        if (HandOf(who, hand) is not { Position: var barrel } shooter)
            return;
        World.Sound.Post("Play_Other_Player_Railgun_Shot", shooter);
        SimplePool.Spawn(gunShots[PlayerHand.HandObjects.Railgun].prefab, barrel, Maths.LookRotation(end - barrel))?.Get<RailgunLaser>()?.FireLaser(serverTime, strength);
    }
}
