/*
 * Sets grunts against a flying player and turns the outcome into marked scenes, figures and
 * checks. Build makes the arena, the player and a Horde for playing by hand; Script then dismisses
 * the horde, gives the player to a StuntPilot and poses one scene after another before a camera of
 * its own. Only if the report measures do the shield rule, the watched flight, the waves of deaths
 * and the timed hunt follow. These parts share the enemies list, and each leaves it empty for the
 * next.
 */
using Vorax.Content.Enemies;
using Vorax.Content.Player;

namespace Vorax.Scenarios;

/// <summary>Flocks of grunts hunt a fast player: what they cost, what they leave behind, and how they look.</summary>
public sealed class SwarmScenario : Scenario
{
    private const float MeasuredSeconds = 20;
    private const float WarmUpSeconds = 20;

    /// <summary>If each looked at all others, an enemy among 300 would cost six times as much as among 50.</summary>
    private const double MostGrowth = 1.5;

    /// <summary>The short form may share the processor's cache with other programs.</summary>
    private const double MostGrowthInHaste = 2.2;

    /// <summary>
    /// With a health of 10 it outlives the hit of 5, so that the loss can be read from it.
    /// </summary>
    private static readonly Template Dummy = new("Dummy", static o => o.Add<GrappleEnemy>().healthMax = 10);

    private readonly List<GrappleEnemy> enemies = [];
    private GrapplePlayer player = null!;
    private Horde horde = null!;
    private StuntPilot pilot = null!;
    private GameObject eye = null!;

    public override string Name => "swarm";

    public override string About => "flocks of grunts that hunt, shoot, shield each other and die";

    public override float Seconds => 600;

    public override bool MeasuresSpeed => true;

    /// <summary>Ready for your own hands: hook points between the rocks, and grunts that never run out.</summary>
    public override void Build()
    {
        SwarmArena.Build(World);
        player = PlayerRig.Template.Create(new Vector3(0, 50, 0)).Get<GrapplePlayer>()!;
        player.state = GrapplePlayer.PlayerState.Play;
        horde = World.Create("Horde").Add<Horde>();
    }

    public override IEnumerator<Wait> Script()
    {
        yield return Wait.Seconds(6);
        Mark("first sight");
        yield return Wait.Frame;
        // From here on the scenes hold only what Spawn and Place put there, which the counts of
        // the later parts rely on.
        horde.Dismiss();
        pilot = player.Object.Add<StuntPilot>();
        // LookFrom moves it, Shoot casts its ray from it, and the shield wall turns towards it, so
        // it must exist before Pose.
        eye = World.Create("Camera");
        eye.Add<Camera>().Priority = 10;

        yield return Wait.Run(Pose());
        if (!Report.Measures)
            yield break;
        // Runs without a wait, so no time passes in which something else could hit the dummies.
        CheckShieldRule();
        yield return Wait.Run(Fly());
        yield return Wait.Run(Slaughter());
        yield return Wait.Run(Hunt());
    }

    private IEnumerator<Wait> Pose()
    {
        Spawn(90);
        yield return Wait.Seconds(9);
        LookFrom(new Vector3(-75, 38, -125), new Vector3(0, 52, 0));
        Mark("flock");
        yield return Wait.Frame;
        Clear();
        yield return Wait.Seconds(3);

        // It is not put into enemies, so Clear would not take it away; the Kill further down ends
        // it.
        var grunt = Place(GruntTemplates.Grunt, Stage);
        yield return Wait.Seconds(0.3f);
        Watch(7.5f);
        Mark("arrival");
        yield return Wait.Seconds(0.14f);
        Mark("arrived");
        yield return Wait.Seconds(0.6f);
        // Put back on the stage and turned by hand, since Watch looks at the stage and not at the
        // grunt.
        grunt.Object.SetPose(Stage, Maths.Euler(-6, 200, 4));
        Watch(6.5f);
        Mark("grunt");
        yield return Wait.Frame;

        grunt.CreateShield(Shields.Bubble);
        yield return Wait.Seconds(0.3f);
        // Must come before Shoot, whose ray starts at the camera, and after CreateShield, since
        // the ray looks for a shield.
        LookFrom(grunt.Position + new Vector3(-6, 3, -12), grunt.Position);
        Shoot(grunt);
        yield return Wait.Seconds(0.25f);
        Mark("shield hit");
        yield return Wait.Seconds(0.1f);
        // The bubble goes first, so that the death shows the grunt itself.
        grunt.activeShield!.Kill(null, DamageTypes.Other);
        Watch(14);
        grunt.Kill(null, DamageTypes.Projectile, earnPoints: true);
        yield return Wait.Seconds(0.05f);
        Mark("kill");
        yield return Wait.Seconds(0.15f);
        Mark("kill later");
        yield return Wait.Seconds(2);

        enemies.Add(Place(GruntTemplates.Grunt, Stage - Vector3.UnitX * 6));
        enemies.Add(Place(ZombieGruntTemplate.Template, Stage));
        enemies.Add(Place(TrainingTargetTemplate.Template, Stage + Vector3.UnitX * 6));
        yield return Wait.Seconds(1);
        // After a second of their own movement they are lined up again: x of -6, 0 and 6 from the
        // stage, turned to 165, 180 and 195 degrees, so that each shows another side.
        for (int i = 0; i < enemies.Count; i++)
            enemies[i].Object.SetPose(Stage + new Vector3(i * 6 - 6, 0, 0), Maths.Euler(0, 180 + i * 15 - 15, 0));
        LookFrom(Stage - Vector3.UnitZ * 13 + Vector3.UnitY, Stage);
        Mark("kinds");
        yield return Wait.Frame;
        Clear();
        yield return Wait.Run(PoseRevival());

        yield return Wait.Run(PoseShieldWall());

        var portal = SimplePool.Spawn(Portals.Portal, Stage, Maths.Euler(0, 20, 0));
        yield return Wait.Seconds(1.5f);
        enemies.Add(Place(GruntTemplates.Grunt, Stage - new Vector3(1, 0, 5)));
        yield return Wait.Seconds(0.7f);
        LookFrom(Stage + new Vector3(-8, -1, -24), Stage);
        Mark("portal");
        yield return Wait.Frame;
        // Clear knows only enemies, so the portal has to be closed by itself.
        portal.Get<VoraxPortal>()!.ClosePortal();
        Clear();
        yield return Wait.Seconds(2);
    }

    private IEnumerator<Wait> PoseRevival()
    {
        // Neither of the two is put into enemies, so both are despawned by hand at the end.
        var fallen = Place(ZombieGruntTemplate.Template, Stage);
        var helper = Place(ZombieGruntTemplate.Template, Stage + new Vector3(9, 2, 3));
        yield return Wait.Seconds(1);
        fallen.Kill(null, DamageTypes.Projectile);
        // Waits for the event and not for a set time, as the helper decides when it starts. The
        // scene goes on only once the beam is active, so the helper has to stand near enough to
        // the fallen one.
        while (!helper.Get<ZombieGrunt>()!.reviveBeamTransform!.Active)
            yield return Wait.Frame;
        yield return Wait.Seconds(0.5f);
        LookFrom(Stage + new Vector3(0, 2, -15), Vector3.Lerp(fallen.Position, helper.Position, 0.5f));
        Mark("revival");
        yield return Wait.Frame;
        fallen.Despawn(silent: true);
        helper.Despawn(silent: true);
    }

    private IEnumerator<Wait> PoseShieldWall()
    {
        var carrier = Place(GruntTemplates.Grunt, Stage);
        yield return Wait.Seconds(1);
        // Set before CreateShield, so that the wall finds its size when it is made.
        carrier.shieldScaleOverride = 14;
        carrier.CreateShield(Shields.Wall);
        // Turned to the camera, the wall stands across the ray that Shoot casts from there.
        carrier.activeShield!.shieldForwardTarget = eye;
        LookFrom(Stage + new Vector3(-12, 6, -20), Stage);
        yield return Wait.Seconds(0.2f);
        Shoot(carrier);
        yield return Wait.Seconds(0.25f);
        Mark("shield wall");
        yield return Wait.Frame;
        carrier.Despawn(silent: true);
    }

    private static readonly Vector3 Stage = new(20, 60, -40);

    /// <summary>
    /// The template must carry a GrappleEnemy. Whoever calls this owns the result: he adds it to
    /// enemies for Clear, or removes it himself.
    /// </summary>
    private static GrappleEnemy Place(Template template, Vector3 place) =>
        SimplePool.Spawn(template, place, Maths.Euler(0, 200, 0)).Get<GrappleEnemy>()!;

    /// <summary>
    /// The direction is about 1.03 long, so the distance is nearly the true one: 7.5 puts the
    /// camera 7.7 away.
    /// </summary>
    private void Watch(float distance) => LookFrom(Stage + new Vector3(-0.45f, 0.2f, -0.9f) * distance, Stage);

    /// <summary>
    /// Only shows an impact where the line of sight meets a shield within 100; no damage is dealt
    /// here. On a miss nothing happens, and on a hit the target must have an active shield.
    /// </summary>
    private void Shoot(GrappleEnemy target)
    {
        var way = target.Position - eye.Position;
        if (World.Physics.Raycast(eye.Position, way, out var hit, 100, Layers.Mask(Layers.Shield)))
            target.activeShield!.Impact(hit.Point);
    }

    private void CheckShieldRule()
    {
        var (left, _) = HitShielded(3);
        var (_, lost) = HitShielded(5);
        Figure("shield_rule", left, "shield left after a hit of 3");
        Figure("shield_rule_broken", lost, "health lost to a hit of 5");
        // Comparing exactly is fine here, since floats hold such small whole numbers without
        // rounding: 4 - 3 and 5 - 4 both give 1.
        Check("shield_rule", left == 1 && lost == 1, "a shield of 4 must leave 1 of 3, and let 1 of 5 through");
    }

    /// <summary>
    /// Takes a target from the pool for each hit and gives it a shield of 4, so that the first hit
    /// does not weaken the shield for the second.
    /// </summary>
    private static (float ShieldLeft, float HealthLost) HitShielded(float damage)
    {
        var target = SimplePool.Spawn(Dummy).Get<GrappleEnemy>()!;
        target.AddShield(4);
        target.Damage(null, DamageTypes.Projectile, damage);
        // Read before Despawn, since afterwards the target belongs to the pool again.
        var result = (target.shieldAmount, target.healthMax - target.health);
        target.Despawn(silent: true);
        return result;
    }

    // As a level does before its match, so that nothing is made in the middle of a fight.
    private static void FillPools(int count)
    {
        var needed = new Dictionary<Template, int>();
        PrefabPreloadUtility.AddToMap(needed, GruntTemplates.Grunt, count);
        foreach (var (template, quantity) in needed)
            SimplePool.Preload(template, quantity);
    }

    private IEnumerator<Wait> Slaughter()
    {
        const int Waves = 10;
        const int Size = 50;
        // Comes before the first count of remains; otherwise grunts that the pool makes and keeps
        // would look like something left behind.
        FillPools(Size);
        yield return Wait.Seconds(5);
        var before = Remains.In(World);
        for (int wave = 0; wave < Waves; wave++)
        {
            Spawn(Size);
            yield return Wait.Seconds(3);
            // Killed and not despawned, because what a death leaves behind is the question here.
            // So the list is emptied directly and not by Clear.
            foreach (var enemy in enemies)
                enemy.Kill(null, DamageTypes.Other);
            enemies.Clear();
            // Gives the effects of the deaths time to end, before the next wave and before the
            // last count.
            yield return Wait.Seconds(5);
        }
        var left = Remains.In(World).Since(before);
        Figure("left_behind", left.Objects + left.Entries + left.Listeners, "things");
        // Compares the whole difference with nothing and not the sum above, in which a gain in one
        // count could hide a loss in another.
        Check("left_behind", left == default, $"{left}");
    }

    private IEnumerator<Wait> Fly()
    {
        Spawn(100);
        // The watch starts three seconds late, so that the crush of arrival is not counted as
        // touching or jerking.
        yield return Wait.Seconds(3);
        var watch = World.Create("Watch").Add<FlockWatch>();
        watch.Prey = pilot.Object;
        yield return Wait.Seconds(60);
        // Ends the counting before Clear takes the flock away; the totals are still read from the
        // component afterwards.
        watch.Object.DestroyNow();
        Figure("touching", 100 * watch.TouchingShare, "percent of the time that a grunt overlaps another");
        Figure("buried", 100 * watch.BuriedShare, "percent of the time in the rock");
        Figure("jerks", watch.JerksPerMinute, "sudden jerks of a grunt in a minute");
        Figure("brushes", watch.BrushesPerMinute, "grunts a minute that did not make way for the player");
        Clear();
    }

    private IEnumerator<Wait> Hunt()
    {
        double fewest = 0;
        // The 50 must come first, since they set fewest, by which the 300 are judged.
        foreach (int count in (int[])[50, 100, 300])
        {
            Spawn(count);
            yield return Wait.Seconds(WarmUpSeconds);
            var meter = Measure();
            // Work of all threads together, as if one core did it; what other programs take meanwhile does not count.
            var before = Environment.CpuUsage.TotalTime;
            yield return Wait.Seconds(MeasuredSeconds);
            // Taken before the meter is read, so that reading it is not counted as work. If 50
            // grunts cost 0.8 s and 300 cost 6 s, each costs 0.016 and 0.02 s: growth is 1.25, and
            // the speed with 300 is 20 / 6, about 3.3.
            double work = (Environment.CpuUsage.TotalTime - before).TotalSeconds;
            var cost = meter.Read();
            double speed = MeasuredSeconds / work;
            double each = work / count;
            Figure($"speed_{count}", speed, "simulated seconds in a second");
            if (count == 50)
                fewest = each;
            if (count == 100)
            {
                Check("speed_100", speed >= 10, "100 grunts must run ten times as fast as the clock");
                Figure("frame_garbage", cost.Bytes, "bytes");
                Check("frame_garbage", cost.Bytes <= 16, "a fight must not litter");
            }
            if (count == 300)
            {
                Check("speed_300", speed >= 3, "300 grunts must run three times as fast as the clock");
                Figure("growth", each / fewest, "times the cost of an enemy among 50");
                Check("growth", each / fewest <= (IsShort ? MostGrowthInHaste : MostGrowth), "each enemy must cost about the same in a crowd");
            }
            Clear();
            yield return Wait.Seconds(1);
        }
        Figure("hits", pilot.HitsTaken, "bolts that met the player");
    }

    /// <summary>
    /// Takes the enemies away silently, without a death and its effects. The list must be emptied
    /// too, since the pool may hand the same objects out again.
    /// </summary>
    private void Clear()
    {
        foreach (var enemy in enemies)
            enemy.Despawn(silent: true);
        enemies.Clear();
    }

    private void Spawn(int count)
    {
        for (int i = 0; i < count; i++)
            enemies.Add(Horde.SpawnOne());
    }

    /// <summary>
    /// The two places must differ, or there is no direction to look in.
    /// </summary>
    private void LookFrom(Vector3 place, Vector3 target) => eye.SetPose(place, Maths.LookRotation(target - place));
}
