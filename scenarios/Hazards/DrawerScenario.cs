using Vorax.Content;
using Vorax.Content.Arenas;
using Vorax.Content.Enemies;
using Vorax.Content.Hazards;
using Vorax.Content.Match;
using Vorax.Content.Style;
using Vorax.Content.Zones;

namespace Vorax.Scenarios;

/// <summary>
/// What players meet late and by themselves, each as they see it first: before, as it strikes, and after. To look at; the other runs of
/// hazards and shooters try it.
/// </summary>
public sealed class DrawerScenario : Scenario
{
    /// <summary>From here one looks out over open water: the axes of what is shown point there.</summary>
    private static readonly Vector3 Stage = new(0, 200, -190);

    private static readonly Quaternion Out = Maths.Euler(0, 180, 0);

    private const float Away = 48;

    private static readonly LevelData Level = new()
    {
        levelName = "Drawer",
        levelDisplayName = "Drawer",
        levelEnvironment = LevelData.LevelEnvironments.OilRig,
        gameMode = GameManager.GameMode.Sandbox,
        showLevelStartPopup = false,
    };

    private MatchGuest guest = null!;
    private GrapplePlayer rig = null!;

    public override string Name => "drawer";

    public override string About => "pictures of flying mines, sharpshooters, gongs, cores and what walls say to a shot";

    public override float Seconds => 1000;

    public override void Build() => World.Scenes.Load(GameContent.FirstScene);

    public override IEnumerator<Wait> Script()
    {
        guest = new MatchGuest(World, Player);
        yield return Wait.Run(guest.WaitForMenu());
        yield return Wait.Run(ShowScreens());
        yield return Wait.Run(Enter(Level));
#if DEBUG
        yield return Wait.Run(ShowOnlineResults());
        yield return Wait.Run(Enter(Level));
#endif
        var sharp = Spawn(SharpshooterTemplate.Template);
        yield return Wait.Run(Film("sharpshooter", sharp, () => sharp.Get<GunController>()!.gun!.lastFireTime > World.Clock.Time - 0.05));
        var bombardier = Spawn(BombardierTemplate.Template);
        yield return Wait.Run(Film("bombardier", bombardier, () => World.FindAny<ChargedProjectile>() is { } ball && ball.Object.LocalScale.X > 2.6f));
        foreach (var mine in (Template[])[FlyingMines.Hunting, FlyingMines.Greedy, FlyingMines.Drifting])
        {
            var one = Spawn(mine);
            // Two come near enough by themselves; the third only drifts, and is shot.
            yield return Wait.Run(Film(mine.Name, one, () => !one.Get<PlayerEntity>()!.isAlive, shoot: mine == FlyingMines.Drifting));
        }
        var pack = Enumerable.Range(0, 7).Select(i => Spawn(FlyingMines.Pack, new Vector3(i % 3 * 9 - 9, i / 3 * 9 - 9, 10))).ToArray();
        yield return Wait.Run(Film("pack mines", pack[3], () => pack.Any(static one => !one.Get<PlayerEntity>()!.isAlive)));
        var flock = Enumerable.Range(0, 12).Select(i => Spawn(TrainingTargetTemplate.Template, new Vector3(i % 4 * 9 - 13, i / 4 * 9 - 9, 8 + i % 3 * 4))).ToArray();
        var bomb = Spawn(ClusterBombTemplate.Template);
        yield return Wait.Seconds(1.5f);
        yield return Wait.Run(Film("cluster bomb", bomb, () => Shoot(bomb), strikesFor: 1));
        yield return Wait.Run(Film("golden gong", Spawn(GongTemplate.Golden), static () => false, shoot: true));
        yield return Wait.Run(ShowCore());
        yield return Wait.Run(ShowBeams());
        yield return Wait.Run(ShowBubble());
        yield return Wait.Run(ShowPlaces());
    }

    /// <summary>What levels and the pause tell of one's best.</summary>
    private IEnumerator<Wait> ShowScreens()
    {
        var first = LevelManager.Instance.adventureLevels.levelList[0];
        ProgressManager.SetLevelProgress(new LevelProgress { levelName = first.levelName, pass = true, scoreNormal = 187_250 });
        yield return Wait.Run(new Clicker(World, Player).Click("menu_play"));
        yield return Wait.RealSeconds(1.5f);
        Mark("levels");
        yield return Wait.Run(guest.Enter(first));
        yield return Wait.Run(guest.GetReady());
        Player.Tap(PlayerAction.Pause);
        yield return Wait.RealSeconds(1.5f);
        Mark("pause");
        yield return Wait.Frame;
        Player.Tap(PlayerAction.Pause);
        yield return Wait.RealSeconds(1);
    }

#if DEBUG
    /// <summary>What only a developer's build can show.</summary>
    private IEnumerator<Wait> ShowOnlineResults()
    {
        rig.StopPlayerImmediate(unhookGrapples: true);
        SpawnManager.Instance!.MovePlayerToStartPosition();
        foreach (var mode in (GameManager.GameMode[])[GameManager.GameMode.Deathmatch, GameManager.GameMode.ShardCapture])
        {
            var tried = World.FindAny<LevelReviewDebug>()!;
            tried.levelReviewSequenceController = guest.Match.levelReviewSequenceController;
            tried.debugGameSessionInfo = new GameSessionInfo
            {
                levelData = new LevelData { gameMode = mode },
                gameCompleteState = GameManager.GameCompleteCondition.MultiplayerWins,
                score = 18, redTeamScore = 31, blueTeamScore = 24, xpReward = 6500, creditsReward = 120,
                playerLevelPrevious = new PlayerLevel(1750, 3), playerLevel = new PlayerLevel(1750, 4),
            };
            tried.PlayLevelReview();
            yield return Wait.RealSeconds(4);
            Mark($"result of {mode}");
            yield return Wait.Frame;
        }
    }
#endif

    private IEnumerator<Wait> Enter(LevelData level)
    {
        yield return Wait.Run(guest.Enter(level));
        yield return Wait.Run(guest.WaitForReady());
        rig = guest.Rig;
        rig.StartPlayerWithVelocity(Vector3.Zero);
        rig.healthMax = 100_000;
        rig.Reset();
        rig.rigidbody!.UseGravity = false;
        Hang();
    }

    private void Hang()
    {
        rig.StopPlayerImmediate(unhookGrapples: true);
        rig.StartPlayerWithVelocity(Vector3.Zero);
        rig.Position = Stage;
        rig.LookInDirection(-Vector3.UnitZ);
    }

    private static GameObject Spawn(Template kind, Vector3 beside = default) =>
        SimplePool.Spawn(kind, Ahead(new Vector3(0, 2, Away) + beside), Quaternion.Identity);

    private static Vector3 Ahead(Vector3 way) => Stage + Vector3.Transform(way, Out);

    private bool Shoot(GameObject target)
    {
        target.Get<PlayerEntity>()!.Damage(rig, DamageTypes.Projectile, 100);
        return true;
    }

    /// <summary>Looks at it until it strikes.</summary>
    private IEnumerator<Wait> Film(string name, GameObject shown, Func<bool> hasStruck, bool shoot = false, float strikesFor = 0.15f)
    {
        Hang();
        yield return Wait.Run(Look(shown, 1.3f));
        Mark($"{name} before");
        yield return Wait.Frame;
        if (shoot)
            Shoot(shown);
        for (double end = World.Clock.Time + (shoot ? 0 : 14); !hasStruck() && World.Clock.Time < end;)
            yield return Wait.Run(Look(shown, 0));
        yield return Wait.Run(Look(shown, strikesFor));
        Mark($"{name} strikes");
        yield return Wait.Run(Look(shown, shoot ? 4 : 0.7f));
        Mark($"{name} after");
        yield return Wait.Frame;
        SimplePool.Despawn(shown);
        EntityManager.Instance!.DespawnAllEnemies(silent: true);
        yield return Wait.Seconds(1.5f);
    }

    private IEnumerator<Wait> Look(GameObject at, float seconds)
    {
        for (double end = World.Clock.Time + seconds; ;)
        {
            rig.StartPlayerWithVelocity(Vector3.Zero);
            if (at.Active)
                rig.LookInDirection(at.Position - rig.Position);
            yield return Wait.Frame;
            if (World.Clock.Time >= end)
                yield break;
        }
    }

    private IEnumerator<Wait> ShowCore()
    {
        Hang();
        var core = Spawn(PowerCoreTemplate.Template, new Vector3(0, -6, 30));
        var entity = core.Get<ObjectiveEntity>()!;
        yield return Wait.Run(Look(core, 1));
        Mark("core before");
        yield return Wait.Frame;
        for (int i = 0; i < 10; i++)
            Spawn(GruntTemplates.Grunt, new Vector3(i % 5 * 8 - 16, i / 5 * 12 + 8, 20));
        yield return Wait.Run(Look(core, 5));
        entity.health = entity.healthMax * 0.32f;
        yield return Wait.Run(Look(core, 0.5f));
        Mark("core under fire");
        yield return Wait.Frame;
        rig.Position = Ahead(new Vector3(20, 0, -90));
        yield return Wait.Run(Look(core, 0.5f));
        Mark("core from afar");
        yield return Wait.Frame;
        SimplePool.Despawn(core);
        EntityManager.Instance!.DespawnAllEnemies(silent: true);
        yield return Wait.Seconds(1);
    }

    private IEnumerator<Wait> ShowBeams()
    {
        // Beams come out of the middle of a place.
        Hang();
        rig.LookInDirection(Vector3.UnitZ);
        SpawnManager.Instance!.spawnBounds = new Bounds(new Vector3(0, 160, 0), new Vector3(180, 80, 180));
        var drills = SimplePool.Spawn(MiningLaserTemplates.Sweeping, new Vector3(0, 250, 0), Quaternion.Identity);
        yield return Wait.Frame;
        SimplePool.Spawn(MiningLaserTemplates.Roam(5));
        foreach (string moment in (string[])["before", "cross", "after"])
        {
            yield return Wait.Seconds(4);
            Mark($"roaming beams {moment}");
            yield return Wait.Frame;
        }
        SimplePool.Despawn(drills);
    }

    private IEnumerator<Wait> ShowBubble()
    {
        Hang();
        var bubble = Spawn(Pickups.SlowMotion, new Vector3(0, 0, -26));
        yield return Wait.Run(Look(bubble, 0.6f));
        Mark("slow motion pickup");
        yield return Wait.Frame;
        SimplePool.Despawn(bubble);
    }

    /// <summary>Steel, stone and glass under fire, and what is new in the places themselves.</summary>
    private IEnumerator<Wait> ShowPlaces()
    {
        foreach (var (level, eye, goal, name) in ((LevelData, Vector3, Vector3, string)[])
        [
            (SandboxLevels.All[2], new(100, 240, 60), new(587, 190, 1103), "dust devils"),
            (SandboxLevels.All[5], new(40, 60, -150), new(-20, 0, 40), "lava"),
            (SandboxLevels.All[6], new(-170, 124, 18), new(-262, 116, 30), "void gate"),
            (SandboxLevels.All[0], new(30, 120, -40), new(0, 100, 40), "steel"),
            (SandboxLevels.All[3], new(137, 100, -60), new(200, 95, -30), "glass"),
            (SandboxLevels.All[5], new(40, 90, -150), new(0, 20, 0), "stone"),
        ])
        {
            yield return Wait.Run(Enter(level));
            var film = World.Create("Eye");
            film.Add<Camera>().Priority = 100;
            film.SetPose(eye, Maths.LookRotation(goal - eye));
            if (World.Physics.Raycast(eye, Vector3.Normalize(goal - eye), out var hit, 400, Layers.Mask(Layers.Environment)) && name is "steel" or "glass" or "stone")
            {
                film.Position = hit.Point - Vector3.Normalize(goal - eye) * 9;
                hit.Object.Get<ImpactableSurface>()?.Impact(hit.Point, hit.Normal);
                yield return Wait.Seconds(0.16f);
            }
            else
            {
                yield return Wait.Seconds(1);
            }
            Mark(name);
            yield return Wait.Frame;
            film.Destroy();
        }
    }
}
