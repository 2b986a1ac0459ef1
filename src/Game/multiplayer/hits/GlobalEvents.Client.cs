namespace Vorax.Multiplayer;

// A client shows all bullets, and tests its own player's against what he sees.
public sealed partial class GlobalEvents
{
    private const float BulletRadius = 1;
    private const int MostBodies = 16;

    /// <summary>Seconds that a picture is true before and behind its moment. A single slow one is followed by the next much sooner.</summary>
    private const double LongestTrue = 1 / 60.0;

    /// <summary>Knocks about what an enemy shows.</summary>
    private const float BulletForce = 1000;
    private const string HitSound = "Play_Impact_Hit_Other_Player";

    private static readonly int BodyMask = Layers.Mask(Layers.Enemy, Layers.Shield, Layers.RemotePlayer);

    private const double LeastBetweenShots = 1e-6;

    private double lastShot;
    private readonly List<BulletProjectile> flying = [];
    private readonly Hit[] met = new Hit[MostBodies];

    /// <summary>One's own blows without an answer.</summary>
    public Foretold foretold { get; } = new();

    /// <summary>All that fly here. For reading.</summary>
    public IReadOnlyList<BulletProjectile> bullets => flying;

    /// <summary>One's own bullet has struck somebody on this screen; the number names the hit.</summary>
    public event Action<PlayerEntity, int>? OnHit;

    /// <summary>A bullet of this machine's player. Two of one moment could not be told apart.</summary>
    public void Fire(Vector3 barrel, Vector3 direction, float damage)
    {
        if (!IsSpawned || EntityManager.Instance is not { player: { } rig, networkedPlayer.Identity: { } shooter })
            return;
        lastShot = Math.Max(World.Network!.Time, lastShot + LeastBetweenShots);
        FireBulletProjectile(new BulletProjectileData(
            shooter, lastShot, World.Network.RoundTrip, barrel, Maths.LookRotation(direction), BulletSpeed, rig.Velocity, damage));
    }

    protected override void OnStopClient()
    {
        foreach (var bullet in flying)
            Remove(bullet);
        flying.Clear();
    }

    private void FireOwn(in BulletProjectileData shot)
    {
        Show(shot, isOwn: true, shot.origin);
        _CmdFireBulletProjectile.Send(this, shot);
    }

    private void SeeShot(in BulletProjectileData shot)
    {
        if (EntityManager.Instance?.networkedPlayer?.Identity?.NetId == shot.entityNetworkIdentity.Id)
            return;
        var shooter = shot.entityNetworkIdentity.Target;
        if (shooter?.Object.GetInChildren<LauncherController>() is { } launcher)
        {
            var muzzle = launcher.gun?.gunBarrelTransform?.Position;
            launcher.SeeShot();
            Show(shot, isOwn: false, muzzle ?? shot.origin, launcher.seenBullet);
            return;
        }
        var body = shooter?.Get<NetworkedPlayer>()?.avatar?.Object;
        if (body is not null)
            World.Sound.Post("Play_Other_Player_Mark_II_Shot", body);
        Show(shot, isOwn: false, body?.Position ?? shot.origin);
    }

    private void Show(in BulletProjectileData shot, bool isOwn, Vector3 barrel, Template? look = null)
    {
        double now = World.Network!.Time;
        var way = WayOf(shot, out var wall);
        if (SimplePool.Spawn(look ?? bulletProjectilePrefab, shot.origin, shot.rotation)?.Get<BulletProjectile>() is not { } bullet)
            return;
        bullet.Fire(shot, way, wall, barrel, isOwn, now);
        flying.Add(bullet);
    }

    private void FlyAll()
    {
        if (!IsSpawned)
            return;
        double now = World.Network!.Time;
        foretold.Update();
        for (int i = flying.Count - 1; i >= 0; i--)
        {
            var bullet = flying[i];
            if ((!bullet.isOwn || !Strikes(bullet, now)) && bullet.Fly(now))
                continue;
            Remove(bullet);
            flying.RemoveAt(i);
        }
    }

    // Against bodies as they stand in the picture, from half a frame before it to half a frame behind: with few frames whoever flies across
    // is metres farther in the next one.
    private bool Strikes(BulletProjectile bullet, double now)
    {
        double until = Math.Max(bullet.testedUntil, now + Math.Min(Clock.UnscaledDeltaTime / 2, LongestTrue));
        var from = bullet.way.At(bullet.testedUntil);
        var step = bullet.way.At(until) - from;
        bullet.testedUntil = until;
        float length = step.Length();
        if (length <= 0)
            return false;
        int count = World.Physics.SphereCastAll(from, BulletRadius, step, met, length, BodyMask);
        for (int i = 0; i < count; i++)
        {
            var entity = met[i].Collider.Object.GetInParents<PlayerEntity>();
            // Whoever stands within a shield shoots past it.
            if (entity is null || (entity is EnemyShield around && around.Holds(bullet.way.From)))
                continue;
            // What nothing breaks still holds.
            if (entity is EnemyShield { isAlive: true, invulnerable: true })
            {
                Flash(entity, met[i].Point, met[i].Normal);
                return true;
            }
            if (!MayStrike(entity, bullet.data.damage, out var blow))
            {
                if (entity is GrappleEnemy { invulnerable: true } closed)
                    closed.AnswerShotInVain();
                continue;
            }
            var point = met[i].StartedInside ? bullet.way.At(bullet.way.MomentAt(entity.Position, out _)) : met[i].Point;
            Tell(bullet, met[i].Collider, blow with { point = point }, met[i].Normal);
            return true;
        }
        return false;
    }

    private static bool MayStrike(PlayerEntity entity, float damage, out Blow blow)
    {
        blow = new Blow(entity, EntityManager.Instance?.player, DamageTypes.Projectile, damage);
        var weighed = blow;
        return entity is { isAlive: true, killed: false, invulnerable: false } && entity.Get<PlayerAvatar>() is not { IsOwned: true }
            && (IMatch.Now is not { } match || match.Lets(ref weighed) || GameEventManager.Instance?.MayChallenge(entity) == true);
    }

    private void Tell(BulletProjectile bullet, Collider struck, in Blow blow, Vector3 normal)
    {
        if (blow.Whom.identity is not { IsSpawned: true } body)
            return;
        var point = blow.point!.Value;
        // As old as it was when the bullet came there, which may be a frame ago.
        ushort age = Sight.AgeOf(body, bullet.way.MomentAt(point, out _));
        ushort number = body.Get<IBodies>()?.NumberOf(struck) ?? 0;
        int hash = bullet.data.HitHash(EntityOf(body));
        if (Log.IsVerbose)
            Log.Debug($"[Client Predicted HIT] Target={struck.Object.Name}, Distance={Vector3.Distance(bullet.way.From, point):0.0}, Hash={hash}");
        ReportHit(hash, bullet.data.entityNetworkIdentity, new BodyReference(body, number), point, normal, age);
        Flash(blow.Whom, point, normal);
        (blow.Whom as GrappleEnemy)?.PushShownBody(bullet.data.direction * BulletForce, point);
        World.Sound.Post(HitSound, blow.Whom.Object);
        foretold.Add(blow, hash);
        if (blow.Whom is GrappleEnemy)
            RememberFight(EntityManager.Instance!.player!, blow.Whom.Position);
        OnHit?.Invoke(blow.Whom, hash);
    }

    // As the server does. Here nobody knows to which ground an enemy belongs.
    private void RememberFight(GrapplePlayer own, Vector3 place)
    {
        own.foughtAt = World.Network!.Time;
        HubGrounds.Instance?.At(place)?.Remember(own);
    }

    /// <summary>Tells the server of a hit. It believes none of it.</summary>
    public void ReportHit(int hash, NetworkReference shooter, BodyReference body, Vector3 point, Vector3 normal, ushort age) =>
        CmdClientHit.Send(this, (hash, shooter, body, 0, point, normal, age));

    // The shooter has seen it already, and the struck one sees more of it on himself.
    private void SeeHit(int hash, NetworkReference owner, BodyReference body)
    {
        if (EntityManager.Instance?.networkedPlayer?.Identity?.NetId == owner.Id)
            foretold.Confirm(hash);
        else if (body.Host.Target is { IsOwned: false } && Sight.Find(body) is { } struck)
            Flash(struck, SideOf(struck, owner), Vector3.UnitY);
    }

    // A shield is large: it is struck on the side of whoever shot.
    private static Vector3 SideOf(PlayerEntity struck, NetworkReference shooter) =>
        struck is EnemyShield shield && shooter.Target?.Get<NetworkedPlayer>()?.avatar is { } avatar
            ? shield.Position + Maths.NormalizeSafely(avatar.Position - shield.Position) * shield.radius
            : struck.Position;

    private void Flash(PlayerEntity struck, Vector3 point, Vector3 normal)
    {
        struck.rendererColorManager?.FlashDamage();
        if (struck is EnemyShield shield)
            shield.Impact(point);
        else if (struck is GrappleEnemy { weakpointMonitor: { } monitor })
            monitor.IndicateRemainingWeakPoints();
        SimplePool.Spawn(hitPrefab, point, Maths.LookRotation(normal));
    }

    private void EndBullet(int hash)
    {
        for (int i = 0; i < flying.Count; i++)
        {
            if (flying[i].data.bulletHash != hash)
                continue;
            Remove(flying[i]);
            flying.RemoveAt(i);
            return;
        }
    }

    private static void Remove(BulletProjectile bullet) => SimplePool.Despawn(bullet.Object);
}
