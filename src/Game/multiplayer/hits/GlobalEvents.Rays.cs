namespace Vorax.Multiplayer;

// Rays of railguns. Each strikes the first one in its way, as its shooter sees it.
public sealed partial class GlobalEvents
{
    private static readonly Call<GlobalEvents, (NetworkReference Who, byte Hand, double ServerTime, Vector3 End, float Strength)> RpcFireRailgunLaser =
        new("RpcFireRailgunLaser", To.All, static (hub, ray) => hub.SeeRay(ray.Who, (InputManager.Hand)ray.Hand, ray.ServerTime, ray.End, ray.Strength));

    private readonly List<BodyReference> inRay = [];

    /// <summary>Whom a ray of this machine's player would strike in his picture.</summary>
    public Blow? FindInRay(Vector3 from, Vector3 direction, float strength)
    {
        int count = World.Physics.SphereCastAll(from, strength * RailgunLaser.Radius, direction, met, RailgunLaser.LengthOf(from, direction), BodyMask);
        for (int i = 0; i < count; i++)
        {
            var entity = met[i].Collider.Object.GetInParents<PlayerEntity>();
            if (entity is not null && !(entity is EnemyShield around && around.Holds(from)) && MayStrike(entity, RailgunLaser.DamageOf(strength), out var blow))
                return blow with { Point = met[i].StartedInside ? entity.Position : met[i].Point };
        }
        return null;
    }

    /// <summary>Its shooter sees at once whom it strikes; the server strikes him.</summary>
    public void ForetellRay(Vector3 from, Vector3 direction, float strength)
    {
        if (!IsClient || FindInRay(from, direction, strength) is not { } blow)
            return;
        Flash(blow.Whom, blow.Point!.Value, -direction);
        World.Sound.Post(HitSound, blow.Whom.Object);
        foretold.Add(blow);
    }

    private void FireRay(in Use use, float strength, RemotePlayer by, Connection sender)
    {
        var direction = Vector3.Transform(Vector3.UnitZ, Quaternion.Normalize(use.Rotation));
        var end = use.Place + direction * RailgunLaser.LengthOf(use.Place, direction);
        var shooter = by.player!.Identity!;
        RpcFireRailgunLaser.Send(this, (shooter, (byte)use.Hand, use.Moment, end, strength));
        Sight.Along(sender, new Way(use.Moment, use.Moment, use.Place, end), strength * RailgunLaser.Radius, inRay);
        foreach (var seen in inRay)
        {
            var struck = seen;
            if (seen.Host.Target is not { } host || host.PlaceAt(Sight.MomentOf(sender, host, use.Moment), seen.Number) is not { } there)
                continue;
            if (SharedBodies.FindBetween(sender, use.Place, there.Position, use.Moment) is { } shield)
                struck = shield.Shield;
            if (Sight.Find(struck) is not { isAlive: true } entity || entity == by)
                continue;
            var blow = new Blow(entity, by, DamageTypes.Laser, RailgunLaser.DamageOf(strength)) { Point = there.Position };
            var weighed = blow;
            if (IMatch.Now is { } match && !match.Lets(ref weighed))
                continue;
            RpcConfirmedHitResponse.Send(this, (0, shooter, struck));
            entity.Damage(blow);
            return;
        }
    }

    // From the hand that is seen here to where it truly ended.
    private void SeeRay(NetworkReference who, InputManager.Hand hand, double serverTime, Vector3 end, float strength)
    {
        if (who.Target?.Get<NetworkedPlayer>()?.avatar is not { IsOwned: false } avatar || avatar.Get<AvatarLimbs>() is not { } limbs)
            return;
        var barrel = (hand == InputManager.Hand.LeftHand ? limbs.leftHandTransform : limbs.rightHandTransform).Position;
        SimplePool.Spawn(gunShots[PlayerHand.HandObjects.Railgun].prefab, barrel, Maths.LookRotation(end - barrel))?.Get<RailgunLaser>()?.FireLaser(serverTime, strength);
    }
}
