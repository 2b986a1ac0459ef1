/*
 * Hangs a "Shots" object under a hub's root, whose GlobalEvents holds the bullet template, the hit
 * template and the settings of the guns. Add copies those settings in, keyed by the hand object of
 * the gun, and must run before the root enters the world, as Hub.Build does. The templates are
 * static, so hubs built in one process share them.
 */
using Vorax.Content.Weapons;

namespace Vorax.Content.Online;

/// <summary>What players shoot at each other, and where all of it comes together.</summary>
internal static class OnlineShots
{
    private const float Length = 7;
    private const float Width = 0.07f;

    /// <summary>
    /// The crystal runs from z = -7 to the origin, so the streak lies behind the bullet's own
    /// position instead of around it.
    /// </summary>
    private static readonly Mesh Streak = new MeshBuilder().Crystal(new(0, 0, -Length), Vector3.Zero, Width, 5, 0.92f).Build("Online bullet");

    private static readonly Template Bullet = new("Online bullet", static root =>
    {
        root.Add<BulletProjectile>().sparks = StoneImpact.Template;
        root.Add<MeshRenderer>().Show(Streak, new Material(Shaders.Unlit, "Online bullet").With(Shaders.BaseColor, PlayerColors.Heat.Lit(6)));
    });

    /// <summary>Nobody has them who was not given them.</summary>
    private static readonly (PlayerHand.HandObjects Gun, GunData Tuning)[] Guns =
    [
        (PlayerHand.HandObjects.MissileLauncher, MissileLauncherTemplate.Tuning), (PlayerHand.HandObjects.GrenadeLauncher, GrenadeLauncherTemplate.Tuning),
        (PlayerHand.HandObjects.LaserGun, LaserGunTemplate.Tuning), (PlayerHand.HandObjects.LightningGun, LightningGunTemplate.Tuning),
        (PlayerHand.HandObjects.BlackHoleGun, BlackHoleGunTemplate.Tuning), (PlayerHand.HandObjects.ChargeUpGun, ChargeUpGunTemplate.Tuning),
        (PlayerHand.HandObjects.Railgun, RailgunTemplate.Tuning),
    ];

    private static readonly Template Hit = new("Online hit", static hit =>
    {
        EffectLibrary.Shockwave(hit, PlayerColors.Heat.Lit(3), 2.6f, 0.22f);
        EffectLibrary.Sparks(hit, PlayerColors.Heat.Lit(2), 24, 26);
        hit.Add<DespawnAfterDelay>().delay = 0.8f;
    });

    /// <summary>Belongs into every hub, on all machines alike.</summary>
    public static void Add(GameObject root)
    {
        var hub = new GameObject("Shots", root);
        hub.Add<NetworkIdentity>();
        var shots = hub.Add<GlobalEvents>();
        shots.bulletProjectilePrefab = Bullet;
        shots.hitPrefab = Hit;
        foreach (var (gun, tuning) in Guns)
            shots.gunShots[gun] = tuning.projectileSettings;
        // These two guns have an entry in gunShots as well, from the loop above; the charge comes
        // on top of it and does not replace it.
        shots.gunCharges[PlayerHand.HandObjects.ChargeUpGun] = ChargeUpGunTemplate.Swarm;
        shots.gunCharges[PlayerHand.HandObjects.Railgun] = RailgunTemplate.Charge;
    }
}
