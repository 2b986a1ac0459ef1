namespace Vorax.Multiplayer;

/// <summary>
/// Where all shots and hits of a hub come together, and nothing else. The shooter's own screen decides about a player's
/// shot, and the server judges his report; about an enemy's shot decides where its victim truly was.
/// </summary>
public sealed partial class GlobalEvents : NetworkComponent
{
    /// <summary>Metres a second.</summary>
    public const float BulletSpeed = 500;

    private const double Lifetime = 2;

    private static readonly int WallMask = LevelSettings.environmentLayerMask | Layers.Mask(Layers.ArenaBounds);

    private static readonly Call<GlobalEvents, BulletProjectileData> _CmdFireBulletProjectile =
        new("_CmdFireBulletProjectile", From.Anybody, static (hub, shot, sender) => hub.HearShot(shot, sender));

    private static readonly Call<GlobalEvents, BulletProjectileData> RpcSpawnBulletProjectile =
        new("RpcSpawnBulletProjectile", To.All, static (hub, shot) => hub.SeeShot(shot));

    private static readonly Call<GlobalEvents, NetworkReference> RpcThrow =
        new("RpcThrow", To.All, static (_, thrower) => thrower.Target?.Object.GetInChildren<LauncherController>()?.SeeShot());

    private static readonly Call<GlobalEvents, int> RpcKillBulletProjectile =
        new("RpcKillBulletProjectile", To.All, static (hub, hash) => hub.EndBullet(hash));

    private static readonly Call<GlobalEvents, (int Hash, NetworkReference Owner, BodyReference Body, float Damage, Vector3 Point, Vector3 Normal, ushort Age)> CmdClientHit =
        new("CmdClientHit", From.Anybody, static (hub, hit, sender) => hub.HearHit(new Report(hit.Hash, hit.Body, hit.Point, hit.Age), sender));

    private static readonly Call<GlobalEvents, (int Hash, NetworkReference Owner, BodyReference Body)> RpcConfirmedHitResponse =
        new("RpcConfirmedHitResponse", To.All, static (hub, hit) => hub.SeeHit(hit.Hash, hit.Owner, hit.Body));

    public static GlobalEvents? Instance => World.Current.Shared<Place>().Hub.OrNone();

    /// <summary>Carries a <see cref="BulletProjectile"/>.</summary>
    public Template? bulletProjectilePrefab;

    /// <summary>The flash where somebody is struck.</summary>
    public Template? hitPrefab;

    /// <summary>Every gun of a hub calls this: a player's on his machine, an enemy's on the server.</summary>
    public void FireBulletProjectile(BulletProjectileData data)
    {
        if (IsServer)
            FireAtPlayers(data);
        else
            FireOwn(data);
    }

    protected override void OnCreate() => World.Shared<Place>().Hub = this;

    protected override void OnFrame()
    {
        if (IsServer)
            JudgeAll();
        else
            FlyAll();
    }

    /// <summary>Its whole way, which one ray ends at a wall.</summary>
    private Way WayOf(in BulletProjectileData shot, out Hit? wall)
    {
        float length = shot.moveSpeed * (float)Lifetime;
        var direction = shot.direction;
        wall = World.Physics.Raycast(shot.origin, direction, out var hit, length, WallMask) ? hit : null;
        if (wall is not null)
            length = hit.Distance;
        return new Way(shot.serverTime, shot.serverTime + length / shot.moveSpeed, shot.origin, shot.origin + direction * length);
    }

    /// <summary>Behind a player's body stands his record.</summary>
    private static uint EntityOf(NetworkIdentity body) => body.Get<PlayerAvatar>()?.player?.Identity?.NetId ?? body.NetId;

    private sealed class Place
    {
        public GlobalEvents? Hub;
    }
}
