/*
 * Flies a scripted player through a match to see that plain flight earns few stunts and none of
 * the listed fight ones, then stages one feat after another for the stunts themselves. Script is
 * the path: it enters the match, subscribes a counter to the stunt manager, runs FlyAbout, and
 * hands each feat to Try, which checks count and pay. The feats are lazy iterators, so nothing in
 * them happens before Try has reset the player. The seen counts are cleared for each feat, while
 * performed gathers types over the whole script for the last check.
 */
using Vorax.Content.Enemies;
using Vorax.Content;

namespace Vorax.Scenarios;

/// <summary>Performs every stunt that can be performed, and shows that somebody who merely flies about has no credit for fights.</summary>
public sealed class StuntsScenario : Scenario
{
    private const float Minute = 60;

    /// <summary>More than that in a minute, and the words mean nothing any more.</summary>
    private const int MostInAMinute = 8;

    /// <summary>Metres a second. Who hurries earns words for his speed.</summary>
    private const float UnhurriedSpeed = 45;

    /// <summary>
    /// Feats place their prey, wall and floor relative to this point, so moving it moves them
    /// along; the starting points written out in Script stay where they are.
    /// </summary>
    private static readonly Vector3 Middle = new(0, 120, -60);

    private static readonly LevelData Level = new()
    {
        levelName = "Stunts",
        levelEnvironment = LevelData.LevelEnvironments.IceMountain,
        showLevelStartPopup = false,
    };

    /// <summary>For kills, hits and loot.</summary>
    private static readonly Type[] OfFights =
    [
        typeof(MultiKillStunt), typeof(ForesightStunt), typeof(WreckingBallStunt), typeof(ReturnToSenderStunt), typeof(BlastRadiusStunt),
        typeof(PinballStunt), typeof(AScratchStunt), typeof(CollectorStunt), typeof(TreasureHunterStunt),
    ];

    /// <summary>Since the last feat began.</summary>
    private readonly Dictionary<Type, int> seen = [];
    private readonly HashSet<Type> performed = [];
    private MatchGuest guest = null!;

    public override string Name => "stunts";

    public override string About => "every stunt of the game, performed once, and a minute of flight without any";

    /// <summary>
    /// The flight takes 60 seconds, the swing up to 60 and the timed feats about 33, which leaves
    /// the rest for loading and for waiting on spawned enemies.
    /// </summary>
    public override float Seconds => 240;

    private GrapplePlayer Rig => guest.Rig;

    public override void Build() => World.Scenes.Load(GameContent.FirstScene);

    public override IEnumerator<Wait> Script()
    {
        guest = new MatchGuest(World, Player);
        yield return Wait.Run(guest.WaitForMenu());
        LevelSettings.mods.noEnemies = true;
        yield return Wait.Run(guest.Enter(Level));
        yield return Wait.Run(guest.WaitForReady());
        var stunts = StuntManager.Instance!;
        stunts.OnStuntTriggered += stunt =>
        {
            performed.Add(stunt.GetType());
            seen[stunt.GetType()] = seen.GetValueOrDefault(stunt.GetType()) + 1;
        };
        yield return Wait.Run(FlyAbout());

        Rig.ReleaseGrapples();
        // The flight left him invulnerable. The mines of FlyIntoMines come while this is off, and
        // Swing turns it on again, so a feat that needs damage belongs before Swing.
        Rig.invulnerable = false;
        yield return Wait.Run(Try<NoHandsStunt>(Move(new Vector3(-100, 200, -200), new Vector3(12, 0, 12), 11)));
        yield return Wait.Run(Try<TopSpeedStunt>(Move(Middle, new Vector3(0, 0, 125), 0.5f)));
        yield return Wait.Run(Try<IcarusStunt>(Move(new Vector3(0, 290, -60), Vector3.Zero, 0.2f)));
        yield return Wait.Run(Try<WetFeetStunt>(Move(new Vector3(0, 12, -200), new Vector3(20, 0, 0), 0.8f)));
        yield return Wait.Run(Try<HighJumpStunt>(Move(Middle, new Vector3(0, 60, 0), 3f)));
        yield return Wait.Run(Try<LongJumpStunt>(Move(new Vector3(-150, 200, -150), new Vector3(95, 0, 0), 3.9f)));
        yield return Wait.Run(Try<MultiKillStunt>(Kill(GruntTemplates.Grunt, 6, DamageTypes.Projectile)));
        yield return Wait.Run(Try<WreckingBallStunt>(Kill(GruntTemplates.Grunt, 5, DamageTypes.Melee)));
        yield return Wait.Run(Try<ForesightStunt>(Kill(TracerTemplates.Golden, 1, DamageTypes.Projectile)));
        yield return Wait.Run(Try<ReturnToSenderStunt>(ReturnMissile()));
        yield return Wait.Run(Try<BlastRadiusStunt>(SetOffMineAmongEnemies()));
        yield return Wait.Run(Try<AScratchStunt>(FlyIntoMines()));
        yield return Wait.Run(Try<PinballStunt>(Bounce()));
        yield return Wait.Run(Try<GrindStunt>(Grind()));
        yield return Wait.Run(Try<LongSwing>(Swing()));
        // Shards add up within the match: the first call brings them to 50 and the second to 100.
        // In the other order the call for 50 would find enough and add none.
        yield return Wait.Run(Try<CollectorStunt>(Collect(50)));
        yield return Wait.Run(Try<TreasureHunterStunt>(Collect(100)));
        string missing = string.Join(", ", stunts.stunts.Select(static stunt => stunt.GetType()).Where(kind => !performed.Contains(kind)).Select(static kind => kind.Name));
        // Holds only if exactly this one is missing: it fails when a second name joins the list,
        // and also when the dive bomber has been performed and the text is empty.
        Check("all_but_dive_bomber", missing == nameof(DiveBomberStunt), $"not performed: {missing}");
    }

    private IEnumerator<Wait> FlyAbout()
    {
        Rig.invulnerable = true;
        var pilot = new FightBot(Rig, Player) { Shoots = false, WantedSpeed = UnhurriedSpeed };
        yield return Wait.Run(guest.Begin(pilot));
        for (double end = World.Clock.Time + Minute; World.Clock.Time < end;)
        {
            pilot.Play();
            yield return Wait.Frame;
        }
        pilot.Stop();
        Figure("stunts_in_a_minute_of_flight", seen.Values.Sum(), "stunts");
        foreach (var (kind, count) in seen)
            Figure($"flight_{kind.Name}", count, "times");
        Check("flight_is_no_fight", !OfFights.Any(seen.ContainsKey), string.Join(", ", seen.Keys.Select(static kind => kind.Name)));
        Check("flight_is_no_stunt", seen.Values.Sum() <= MostInAMinute, $"{seen.Values.Sum()} words in a minute of plain flight");
    }

    /// <summary>Performs one, and sees that it is told once, with energy and points.</summary>
    private IEnumerator<Wait> Try<TStunt>(IEnumerator<Wait> feat) where TStunt : StuntBase
    {
        string name = typeof(TStunt).Name.Replace("Stunt", "");
        // Clears what came before, the move back to Middle after the last feat included, so the
        // count of one below belongs to this feat.
        seen.Clear();
        Rig.health = Rig.healthMax;
        Rig.remainingSlowmoTime = 1;
        Rig.zips = 0;
        long points = ScoreManager.Instance!.levelPoints;
        double energy = 0;
        StuntManager.Instance!.OnStuntTriggered += Note;
        yield return Wait.Run(feat);
        StuntManager.Instance!.OnStuntTriggered -= Note;
        Check($"{name}_once", seen.GetValueOrDefault(typeof(TStunt)) == 1, $"seen {seen.GetValueOrDefault(typeof(TStunt))} times");
        Check($"{name}_pays", energy > 1 && Rig.zips > 0 && ScoreManager.Instance.levelPoints > points, $"energy {energy:0.0}, zips {Rig.zips}");
        Mark(name);
        // The next one is a feat of its own.
        yield return Wait.Run(Move(Middle, Vector3.Zero, 0.1f));

        // Reads the slow-motion time at the event itself, because the feat goes on afterwards and
        // the value may have changed by its end. Try set it to 1, so a payment shows as more than
        // 1; if the stunt never comes, energy stays 0 and the pay check fails.
        void Note(StuntBase stunt)
        {
            if (stunt is TStunt)
                energy = Rig.remainingSlowmoTime;
        }
    }

    /// <summary>Carries the player along a line, whatever weighs on him.</summary>
    private IEnumerator<Wait> Move(Vector3 from, Vector3 velocity, float seconds)
    {
        // Thrown from place to place, he would seem to have jumped there.
        Rig.Position = from;
        foreach (var jump in StuntManager.Instance!.stunts.Where(static stunt => stunt is JumpStunt or LongSwing))
        {
            jump.Exit();
            jump.Enter();
        }
        for (double end = World.Clock.Time + seconds; World.Clock.Time < end;)
        {
            // Set anew each frame, so that gravity or a rope does not bend the line: 95 a second
            // for 3.9 seconds carries him about 370 metres for the long jump.
            Rig.rigidbody!.Velocity = velocity;
            yield return Wait.Frame;
        }
    }

    private IEnumerator<Wait> Kill(Template kind, int count, DamageTypes how)
    {
        var prey = Enumerable.Range(0, count).Select(at => Send(kind, Middle + new Vector3(-20 + 8 * at, 10, 30))).ToList();
        while (!prey.TrueForAll(static enemy => enemy.isAlive))
            yield return Wait.Run(Hover(0.05f));
        foreach (var enemy in prey)
        {
            // A tenth of a second between kills puts the last of six about half a second after the
            // first. The longer hover at the end gives the stunt time to be told.
            enemy.Kill(Rig, how);
            yield return Wait.Run(Hover(0.1f));
        }
        yield return Wait.Run(Hover(0.8f));
    }

    private IEnumerator<Wait> ReturnMissile()
    {
        var launcher = Send(WarheadTemplate.Template, Middle + new Vector3(0, 10, 40));
        while (!launcher.isAlive)
            yield return Wait.Run(Hover(0.05f));
        // Left with almost no health, so that little damage from the missile, 2 metres in front of
        // it, is enough to kill.
        launcher.health = 0.1f;
        var missile = (Missile)Send(WarheadMissile.Template, launcher.Position + new Vector3(0, 0, -2));
        missile.SetOwner(launcher);
        while (!missile.isAlive)
            yield return Wait.Frame;
        missile.Damage(Rig, DamageTypes.Projectile, 100);
        yield return Wait.Run(Hover(0.3f));
    }

    private IEnumerator<Wait> SetOffMineAmongEnemies()
    {
        var prey = Enumerable.Range(0, 3).Select(at => Send(GruntTemplates.Grunt, Middle + new Vector3(-3 + 3 * at, 10, 45))).ToList();
        while (!prey.TrueForAll(static enemy => enemy.isAlive))
            yield return Wait.Run(Hover(0.05f));
        foreach (var enemy in prey)
            enemy.health = 0.1f;
        // Laid on the middle one of three that stand 3 apart, so one blast has all of them within
        // about 3 metres.
        var mine = (Grenade)Send(MineTemplate.Template, prey[1].Position);
        while (!mine.isAlive)
            yield return Wait.Frame;
        mine.Detonate(true);
        yield return Wait.Run(Hover(0.3f));
    }

    private IEnumerator<Wait> FlyIntoMines()
    {
        for (int i = 0; i < 3; i++)
        {
            var mine = (Grenade)Send(MineTemplate.Template, Rig.Position + new Vector3(0, 0, 3));
            while (!mine.isAlive)
                yield return Wait.Run(Hover(0.02f));
            mine.Detonate(true);
            Rig.health = Rig.healthMax;
            yield return Wait.Run(Hover(1.3f));
        }
    }

    private IEnumerator<Wait> Bounce()
    {
        var wall = new GameObject("Wall") { Layer = Layers.Environment, LocalPosition = Middle + new Vector3(0, 0, 12) };
        wall.Add<BoxCollider>().Size = new Vector3(30, 30, 2);
        wall.Add<ReboundSurface>();
        wall.Enter();
        for (int i = 0; i < 3; i++)
        {
            Rig.Position = Middle;
            // Pushed once and then left alone, as setting the velocity each frame would cancel the
            // rebound. The near face of the wall is 11 ahead, which at 40 a second takes about
            // 0.28 of the 0.8 seconds.
            Rig.rigidbody!.Velocity = new Vector3(0, 0, 40);
            yield return Wait.Seconds(0.8f);
        }
        wall.Destroy();
    }

    private IEnumerator<Wait> Grind()
    {
        var floor = new GameObject("Floor") { Layer = Layers.Environment, LocalPosition = Middle + new Vector3(0, -3, 0) };
        floor.Add<BoxCollider>().Size = new Vector3(200, 2, 200);
        floor.Enter();
        // The floor is 2 thick and centred 3 below Middle, so its top lies at -2 and he starts 1
        // above it. The downward 6 in the velocity keeps him pressed to it while he slides about
        // 49 along.
        Rig.Position = Middle + new Vector3(-60, -1, 0);
        for (double end = World.Clock.Time + 1.4; World.Clock.Time < end;)
        {
            Rig.rigidbody!.Velocity = new Vector3(35, -6, 0);
            yield return Wait.Frame;
        }
        Rig.Position = Middle;
        yield return Wait.Run(Hover(0.1f));
        floor.Destroy();
    }

    /// <summary>Swings until one of the arcs is wide enough.</summary>
    private IEnumerator<Wait> Swing()
    {
        Rig.invulnerable = true;
        var pilot = new FightBot(Rig, Player) { Shoots = false, WantedSpeed = UnhurriedSpeed };
        // Try has emptied seen before this begins, so an arc from an earlier feat does not end the
        // loop; after a minute it gives up and the count check fails.
        for (double end = World.Clock.Time + Minute; World.Clock.Time < end && !seen.ContainsKey(typeof(LongSwing));)
        {
            pilot.Play();
            yield return Wait.Frame;
        }
        pilot.Stop();
    }

    private IEnumerator<Wait> Collect(int shards)
    {
        while (ScoreManager.Instance!.shards < shards)
            ScoreManager.Instance.AddShard();
        yield return Wait.Run(Hover(0.1f));
    }

    private IEnumerator<Wait> Hover(float seconds)
    {
        for (double end = World.Clock.Time + seconds; World.Clock.Time < end;)
        {
            Rig.rigidbody!.Velocity = Vector3.Zero;
            yield return Wait.Frame;
        }
    }

    /// <summary>
    /// The template must carry a GrappleEnemy. It may not be alive yet on return, so callers wait
    /// for isAlive before they hurt or detonate it.
    /// </summary>
    private static GrappleEnemy Send(Template kind, Vector3 place) =>
        SimplePool.Spawn(kind, place, Quaternion.Identity).Get<GrappleEnemy>()!;
}
