using Vorax.Content.Bosses;
using Vorax.Content.Enemies;
using Vorax.Content.Match;
using Vorax.Content.Weapons;

namespace Vorax.Content.Online;

/// <summary>
/// Everything that lives on a server and shows on all its clients: enemies, what they fire, bosses and their parts. Shields and the
/// units of streams go with their hosts.
/// </summary>
public static class Cast
{
    private static readonly IReadOnlyList<Template> Enemies =
    [
        BrainTemplates.Brain, BrainTemplates.GuardedBrain, BrainTemplates.Burr, BrainTemplates.Guard,
        GruntTemplates.Grunt, GruntTemplates.GuardedGrunt,
        GuardianTemplate.Template, GuardianTemplate.Missile,
        GunPlatformTemplate.Template,
        HiveTemplate.Template,
        InkmasterTemplate.Template, InkMissile.Template,
        MechanicTemplate.Template,
        MineTemplate.Template,
        ParticleTurretTemplate.Template,
        PointEaterTemplate.Template,
        RamTemplate.Template,
        ScorcherTemplate.Template,
        StingerTemplate.Template,
        StreamTemplates.First, StreamTemplates.Round, StreamTemplates.Spiral, StreamTemplates.Golden, StreamTemplates.Tokens,
        TrainingTargetTemplate.Template,
        TwisterTemplates.Twister, TwisterTemplates.ZombieTwister, .. TwisterTemplates.WeakPointTemplates,
        WarheadTemplate.Template, WarheadMissile.Template,
        WebTemplate.Template,
        ZoidTemplate.Template, ZoidTemplate.Leader, ZoidTemplate.Follower,
        ZombieGruntTemplate.Template,
        ZombieMissileTemplate.Template,
    ];

    /// <summary>Bosses, what they fire and what hangs on them.</summary>
    public static readonly IReadOnlyList<Template> Bosses =
    [
        DiscoTemplates.Boss, DiscoShots.Disk, DiscoShots.Lamp,
        FactoryTemplates.Boss, FactoryTemplates.Stream, TurretTemplate.Template,
        LaserTemplates.Boss, LaserTemplates.Spark,
        MawTemplates.Boss, MawTemplates.Tentacle, BrainTemplate.Template, BrainTemplate.Stream,
        MissileBossTemplates.Boss, MissileBossShots.Stinger, MissileBossShots.DwarfStar, MissileBossShots.Swarm, MissileBossShots.Nuke,
        SnakeTemplates.Boss, SnakeTemplates.WeakPoint, SnakeTemplates.Egg,
    ];

    private static readonly IReadOnlyList<Template> PlayersShots = [BlackHoleGunTemplate.Seed, GrenadeLauncherTemplate.Grenade, PlayerMissile.Template];

    /// <summary>Who carries one tells of it, by its name: they have no identity.</summary>
    private static readonly IReadOnlyList<Template> ShieldsAround =
    [
        Shields.Bubble, Shields.SquadBubble,
        Shields.DomeOf(1), Shields.DomeOf(FactoryTemplates.ShieldSize), MissileBossTemplates.Shield,
        BrainTemplate.Shield, LaserTemplates.RamShield, SnakeTemplates.RamShield,
    ];

    public static readonly IReadOnlyList<Template> All = [.. Enemies, .. Bosses, .. PlayersShots];

    /// <summary>Lets a server spawn them all by themselves, and players by hand.</summary>
    public static void Declare(SpawnTemplates templates)
    {
        templates.Add(PlayerObjects.Player);
        templates.Add(PlayerObjects.Controller);
        templates.Add(PlayerObjects.Avatar);
        foreach (var template in Enemies)
            templates.Add(template, ShareEnemy);
        foreach (var template in (IEnumerable<Template>)[.. Bosses, .. PlayersShots])
            templates.Add(template, Share);
        templates.Add(Pickups.Crystal, SharePickup);
        templates.Add(Pickups.Health, SharePickup);
        foreach (var shield in ShieldsAround)
            templates.Add(shield);
        templates.Add(HubEvents.Duel);
        templates.Add(EventShards.Score, static made => made.Add<NetworkIdentity>());
        templates.Add(EventShards.Health, static made => made.Add<NetworkIdentity>());
    }

    private static void SharePickup(GameObject made)
    {
        made.Add<SharedPickup>();
        made.Add<NetworkIdentity>();
    }

    private static void ShareEnemy(GameObject made)
    {
        Share(made);
        if (World.Current.Network is { IsServer: false } && made.Get<GrappleEnemy>() is { hasBody: true } enemy)
            WoundSmoke.AddTo(enemy);
    }

    // Weak points and limbs that are built with their host have names of their own, and stand where he holds them.
    private static void Share(GameObject made)
    {
        Giants.Toughen(made);
        var living = new List<PlayerEntity>();
        made.GetAllInChildren(living, includeInactive: true);
        foreach (var entity in living)
        {
            // All near feel a leader's end: none of his squad is gone with him.
            if (entity is SquadGrunt zoid)
                zoid.diesWithLeader = false;
            if (entity is GrappleEnemy)
                entity.Object.Add<SharedActivity>();
            // A stream that falls takes along whoever still flies.
            if (entity is VoraxEnemy)
                entity.Object.Add<SharedStream>();
            if (entity is LaserBoss)
                entity.Object.Add<SharedRing>();
            if (entity is MawBossTentacle)
                entity.Object.Add<SharedArm>();
            if (entity is MawBoss)
                entity.Object.Add<SharedMaw>();
            if (entity is DiscoBoss)
                entity.Object.Add<SharedDisks>();
            if (entity.Object.Get<ObjectTrail>() is not null)
                entity.Object.Add<SharedTrail>();
            if (entity is GrappleEnemy { hasBody: true })
                entity.Object.Add<SharedBodies>();
            entity.Object.Add<NetworkedEnemyData>();
            // Last: when a part is switched off, it tells so with the last values.
            entity.Object.Add<NetworkIdentity>();
        }
        // A stream that begins by itself stands still, and what a pose rounds would bend its long way.
        if (made.Get<VoraxEnemy>() is not { spawnOnInitialize: true })
            made.Add<NetworkPose>();
    }
}
