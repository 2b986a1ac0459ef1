/*
 * Measures the share of passes in which a hazard hurts the player and checks it against a limit
 * for careless and for careful flight. Script enters the level and prepares the one rig that all
 * runs share; without Measures it then only shows the trials and stops. Otherwise Try sends a
 * HazardPilot through each hazard, TryLightning does the like with a hook point, and CountRemains
 * compares the world before and after many rounds. The runs follow one another, since they share
 * the rig and the hits counter, which the damage handler raises and each pass sets back to zero.
 */
using Vorax.Content.Hazards;
using Vorax.Content;

namespace Vorax.Scenarios;

/// <summary>
/// Sends two players through each hazard, one who ignores it and one who reads it, and looks for what is left when it is gone.
/// </summary>
public sealed class HazardsScenario : Scenario
{
    /// <summary>
    /// Flight goes at about 42 a second, so even the longest way, 216 from end to end, is crossed
    /// once in this time, and the usual ones of 120 more than once.
    /// </summary>
    private const float PassSeconds = 8;
    private const double LeastHitOfCareless = 0.7;
    private const double MostHitOfCareful = 0.1;

    /// <summary>Slow beams leave a gap after nine seconds on average; who reads them does not fly into one before.</summary>
    private const float LongestWait = 30;
    /// <summary>
    /// Something left behind in each round adds up to 20 by the end.
    /// </summary>
    private const int Cycles = 20;
    private const float StruckSeconds = 3;

    /// <summary>Seconds until the last hook point that was struck is safe again.</summary>
    private const float LongestCrackle = 12;
    private const float PeopleReactIn = 0.35f;

    /// <summary>Whatever protected him after the last hit is over.</summary>
    private const float Pause = 1.2f;

    /// <summary>Free air on every side.</summary>
    private static readonly Vector3 Middle = new(0, 205, -150);

    private static readonly LevelData Level = new()
    {
        levelName = "Hazards",
        levelDisplayName = "Hazards",
        levelEnvironment = LevelData.LevelEnvironments.OilRig,
        gameMode = GameManager.GameMode.Sandbox,
    };

    private GrapplePlayer rig = null!;
    /// <summary>
    /// Damage reports since the last reset. Only whether it is above zero matters, not how many
    /// there were or how hard they hit.
    /// </summary>
    private int hits;

    public override string Name => "hazards";

    public override string About => "each hazard against a player who ignores it and one who reads it";

    public override float Seconds => 7200;

    private int Passes => IsShort ? 10 : 24;

    public override void Build() => World.Scenes.Load(GameContent.FirstScene);

    public override IEnumerator<Wait> Script()
    {
        var guest = new MatchGuest(World, Player);
        yield return Wait.Run(guest.WaitForMenu());
        yield return Wait.Run(guest.Enter(Level));
        yield return Wait.Run(guest.WaitForReady());
        rig = guest.Rig;
        rig.healthMax = 100_000;
        rig.Reset();
        // Only once he is off does the match run, and beams come to no other.
        rig.StartPlayerWithVelocity(Vector3.Zero);
        Gulls.SendAway(World);
        // Subscribed once for the whole run, so every pass counts through this one handler.
        rig.OnDamageReported += (_, _, _, _) => hits++;
        yield return Wait.Frame;
        if (!Measures)
        {
            // The others are shown here and come and go in CountRemains, but no share is judged
            // for them.
            foreach (var trial in (HazardTrial[])[.. HazardTrial.All, .. HazardTrial.Others])
                yield return Wait.Run(Show(trial));
            yield break;
        }
        foreach (var trial in HazardTrial.All.Where(trial => Only is null || trial.Name == Only))
            yield return Wait.Run(Try(trial));
        // With a single trial picked, lightning and the count of remains are left out.
        if (Only is not null)
            yield break;
        yield return Wait.Run(TryLightning());
        yield return Wait.Run(CountRemains());
    }

    /// <summary>
    /// One hazard serves the careless passes and then the careful ones. Start is called just once,
    /// after a frame, and a hazard laid anew between passes does not get it again.
    /// </summary>
    private IEnumerator<Wait> Try(HazardTrial trial)
    {
        var hazard = SimplePool.Spawn(trial.Template, Middle + trial.Offset, Quaternion.Identity);
        yield return Wait.Frame;
        trial.Start(hazard);
        yield return Wait.Seconds(trial.Arrival);
        foreach (bool isCareful in (bool[])[false, true])
        {
            int hurt = 0;
            for (int pass = 0; pass < Passes; pass++)
            {
                hits = 0;
                yield return Wait.Run(Pass(trial, hazard, isCareful));
                // However often he was hit, a pass adds at most one, so the share stays between 0
                // and 1.
                hurt += hits > 0 ? 1 : 0;
                // A torn net or a spent mine is laid anew.
                if (!hazard.Active)
                    hazard = SimplePool.Spawn(trial.Template, Middle + trial.Offset, Quaternion.Identity);
                // The random part, up to 1.5 seconds, keeps passes from meeting a swinging or
                // turning hazard at the same moment of its round each time.
                yield return Wait.Seconds(Pause + World.Random.Range(0, 1.5f));
            }
            Judge(trial.Name, isCareful, (double)hurt / Passes);
        }
        // End comes before the despawn because it may still need the hazard's components, as
        // roaming_laser does.
        trial.End(hazard);
        SimplePool.Despawn(hazard);
        yield return Wait.Frame;
    }

    /// <summary>
    /// Both limits are inclusive. Of 24 passes the careless must be hurt in at least 17 (71%) and
    /// the careful in at most 2 (8%); of 10, in at least 7 and at most 1.
    /// </summary>
    private void Judge(string name, bool isCareful, double share)
    {
        string figure = $"{name}_{(isCareful ? "careful" : "careless")}";
        Figure(figure, share, "share");
        if (isCareful)
            Check(figure, share <= MostHitOfCareful, $"{share:P0} of those who read it are hurt");
        else
            Check(figure, share >= LeastHitOfCareless, $"only {share:P0} of those who ignore it are hurt");
    }

    private IEnumerator<Wait> Pass(HazardTrial trial, GameObject hazard, bool isCareful)
    {
        // Both ends of the way move by the same random step of up to 2, so the flight stays
        // parallel to the trial's way.
        var aside = World.Random.InsideUnitSphere * 2;
        var pilot = new HazardPilot(rig, new Danger(() => trial.Parts(hazard)), Middle + aside - trial.Way, Middle + aside + trial.Way, isCareful);
        // The careless may begin at once. The careful wait for a gap, but set out after
        // LongestWait even if none came.
        for (double end = World.Clock.Time + LongestWait; !pilot.MayBegin() && World.Clock.Time < end;)
            yield return Wait.Frame;
        if (trial.PassesBy)
            hazard.Position = Middle + trial.Offset;
        // Drops whatever hit him while he waited for a gap; only the flight itself is judged.
        hits = 0;
        pilot.Begin();
        // When measuring, the first hit settles the pass, so it ends there.
        for (double end = World.Clock.Time + PassSeconds; World.Clock.Time < end && (hits == 0 || !Measures);)
        {
            pilot.Fly();
            yield return Wait.Frame;
        }
        rig.StopPlayerImmediate();
        // Out of reach.
        rig.Position = Middle + new Vector3(0, 100, -110);
    }

    /// <summary>From the side, and as he sees it who flies towards it.</summary>
    private IEnumerator<Wait> Show(HazardTrial trial)
    {
        var hazard = SimplePool.Spawn(trial.Template, Middle + trial.Offset, Quaternion.Identity);
        yield return Wait.Frame;
        trial.Start(hazard);
        rig.StopPlayerImmediate();
        foreach (var (view, place, seconds) in ((string, Vector3, float)[])[("from afar", new(-70, 12, -95), 3.2f), ("close by", new(6, -4, -42), 1.6f)])
        {
            rig.Position = Middle + place;
            // He looks at Middle, not at the hazard, which may stand off it by the trial's Offset.
            rig.LookInDirection(-place);
            yield return Wait.Seconds(seconds);
            Mark($"{trial.Name} {view}");
            yield return Wait.Frame;
        }
        if (hazard.GetInChildren<LavaParticles>() is { } lava)
            yield return Wait.Run(ShowDrop(lava));
        trial.End(hazard);
        SimplePool.Despawn(hazard);
        yield return Wait.Seconds(0.5f);
    }

    /// <summary>He would see it below his feet.</summary>
    private IEnumerator<Wait> ShowDrop(LavaParticles lava)
    {
        var eye = World.Create("Eye");
        eye.Add<Camera>().Priority = 100;
        // The eye looks at a point 55 below the rig: 50 - 50 = 0 sideways, -10 - 45 = -55 down,
        // -60 + 60 = 0 along.
        eye.SetPose(rig.Position + new Vector3(50, -10, -60), Maths.LookRotation(new(-50, -45, 60)));
        // An empty list does not match, so this waits until the first drop exists and has fallen
        // for 0.7 seconds.
        yield return Wait.Until(() => lava.particleSystem.Particles is [{ Age: > 0.7f }, ..]);
        Mark("lava_drops from outside");
        yield return Wait.Frame;
        eye.Destroy();
    }

    /// <summary>Somebody hangs on a hook point that lightning strikes. Who heeds it lets go.</summary>
    private IEnumerator<Wait> TryLightning()
    {
        var rods = SimplePool.Spawn(LightningRodsTemplate.Of("Rods", [Middle + new Vector3(60, 70, 0), Middle + new Vector3(-60, 70, 0)]));
        var storm = rods.Get<LightningRodController>()!;
        // The level must have at least one hook point; the one nearest to Middle is used for all
        // passes.
        var point = EntityManager.Instance!.hookPoints.MinBy(static candidate => Vector3.DistanceSquared(candidate.Position, Middle))!;
        var set = new HookPointList();
        set.list.Add(point);
        storm.hookPointSets.Add(set);
        storm.startDelay = 0;
        storm.timeBetweenStrikes = 2;
        storm.hookpointElectrifyTime = StruckSeconds;
        foreach (bool isCareful in (bool[])[false, true])
        {
            int hurt = 0;
            for (int pass = 0; pass < Passes; pass++)
            {
                hits = 0;
                yield return Wait.Run(HangOn(point, storm, isCareful));
                hurt += hits > 0 ? 1 : 0;
            }
            Judge("lightning", isCareful, (double)hurt / Passes);
        }
        SimplePool.Despawn(rods);
        yield return Wait.Frame;
    }

    private IEnumerator<Wait> HangOn(HookPoint point, LightningRodController storm, bool isCareful)
    {
        var gaze = new Gaze(rig, Player, 2000);
        rig.StartPlayerWithVelocity(Vector3.Zero);
        // HazardPilot.Begin turned gravity off for the flights before; here he has to hang from
        // his rope.
        rig.rigidbody!.UseGravity = true;
        rig.Position = point.Position - new Vector3(0, 45, 12);
        storm.Begin();
        float crackling = 0;
        // The 2 matches timeBetweenStrikes in TryLightning, which gives 5 seconds in all; change
        // them together.
        for (double end = World.Clock.Time + 2 + StruckSeconds; World.Clock.Time < end;)
        {
            bool isAimed = gaze.LookAt(point.Position) < 1;
            // Counts only unbroken crackling and falls back to zero when it stops, so the careful
            // one then takes hold again. With frames of 0.1 seconds he holds on at 0.3 and lets go
            // at 0.4.
            crackling = point.electrified ? crackling + World.Clock.DeltaTime : 0;
            if (isCareful && crackling > PeopleReactIn)
                Player.Release(PlayerAction.HookRight);
            else
                Player.Hold(PlayerAction.HookRight, isAimed ? 1 : 0);
            yield return Wait.Frame;
        }
        // Storm, keys and rope are all let go, so that the next pass starts afresh.
        storm.End();
        Player.ReleaseAll();
        rig.StopPlayerImmediate(unhookGrapples: true);
        yield return Wait.Seconds(Pause);
    }

    /// <summary>Each comes and goes again and again; nothing of it may stay.</summary>
    private IEnumerator<Wait> CountRemains()
    {
        rig.Position = Middle + new Vector3(0, 100, -110);
        // The first round fills the pools.
        yield return Wait.Run(ComeAndGo());
        yield return Wait.Run(ComeAndGo());
        // By then everything has also been said about the passes before.
        yield return Wait.Seconds(LongestCrackle * 3);
        var before = Remains.In(World);
        for (int cycle = 0; cycle < Cycles; cycle++)
            yield return Wait.Run(ComeAndGo());
        yield return Wait.Seconds(LongestCrackle);
        var left = Remains.In(World).Since(before);
        // Absolute values keep a gain in one count from hiding a loss in another: +3 and -3 make
        // 6, not 0.
        int sum = Math.Abs(left.Objects) + Math.Abs(left.ActiveObjects) + Math.Abs(left.Entries) + Math.Abs(left.Listeners);
        Figure("left_behind", sum, "things");
        Check("left_behind", sum == 0, left.ToString());
    }

    private IEnumerator<Wait> ComeAndGo()
    {
        // All stand at once and go together. Of trials that share a template only the first in the
        // list runs, so moving_laser stands for roaming_laser, the one trial with an End of its
        // own.
        var hazards = new List<GameObject>();
        // A place has one set of drills.
        foreach (var trial in HazardTrial.All.Concat(HazardTrial.Others).DistinctBy(static trial => trial.Template))
        {
            hazards.Add(SimplePool.Spawn(trial.Template, Middle + trial.Offset, Quaternion.Identity));
            yield return Wait.Frame;
            trial.Start(hazards[^1]);
        }
        yield return Wait.Seconds(1.5f);
        foreach (var hazard in hazards)
            SimplePool.Despawn(hazard);
        // Splashes and sparks take a while.
        yield return Wait.Seconds(2.5f);
    }
}
