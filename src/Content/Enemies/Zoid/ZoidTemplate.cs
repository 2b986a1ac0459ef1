using Vorax.Content.Sounds;

namespace Vorax.Content.Enemies;

/// <summary>Comes in squads. Break the leader's shield, and they dance about him; kill him then, and all of them fall.</summary>
public static class ZoidTemplate
{
    public static readonly Template Template = new("Zoid", static root => Build(root));

    /// <summary>Leads from the start: for waves that shall have a squad for certain.</summary>
    public static readonly Template Leader = new("Zoid Leader", static root => Build(root).leadershipOnSpawnChance = 1);

    /// <summary>Never leads.</summary>
    public static readonly Template Follower = new("Zoid Follower", static root => Build(root).leadershipOnSpawnChance = 0);

    internal static readonly EnemyKind Kind = new(2, Template, Leader, Follower);

    private static readonly EnemyLook Look = new(ZoidMeshes.Whole, EnemyPalette.Amber);
    private static readonly Template Arrival = SpawnEffects.Make("Zoid Arrival", EnemyPalette.Amber, EnemyPalette.White);
    private static readonly Template Death = DeathEffects.Make("Zoid Death", EnemyPalette.Amber, ZoidMeshes.Pieces, ZoidMeshes.Crumbs);
    private static readonly Template Bolt = Bolts.OfEnemy("Zoid Bolt", EnemyPalette.Amber);
    private static readonly Template Flash = Bolts.Flash("Zoid Flash", EnemyPalette.Amber);

    private static SquadGrunt Build(GameObject root)
    {
        var zoid = GruntTemplates.Build<SquadGrunt>(root, Look, Bolt, Flash);
        zoid.type = PlayerEntity.PlayerEntityType.Zoid;
        zoid.healthMax = 2;
        zoid.spawnEffectPrefab = Arrival;
        zoid.deathEffectPrefab = Death;
        // They shoot together, from afar: a volley to be dodged as one.
        var launcher = zoid.Get<LauncherController>()!;
        launcher.projectileSettings = Bolts.Settings(Bolt, cooldown: 0.35f, spread: 2.6f);
        launcher.predictedPositionLeadTime = 0.5f;
        launcher.fireDuration = 3;
        zoid.leaderShield = Shields.SquadBubble;
        zoid.followerTransform = new GameObject("Followers", root) { LocalPosition = new(0, 0, 7) };
        PresenceSounds.AddTo(root.Find(EnemyBody.Living)!, zoid.type);
        // Leaders are red, in this life only. Online that is known a moment later.
        var outline = root.Get<OutlineByState>()!;
        void ShowRank() => outline.calmColor = (zoid.isLeader ? EnemyPalette.Coral : EnemyPalette.Amber).Lit(1.6f);
        zoid.onInitialize.Add(ShowRank);
        zoid.onBecameLeader.Add(ShowRank);

        root.Add<VoraxMonitor>();
        var circle = root.Add<VoraxBrain>();
        circle.voraxFormation = VoraxFormation.Knot3;
        circle.formationScale = 15;
        circle.killWhenNoChildrenRemain = false;
        return zoid;
    }
}
