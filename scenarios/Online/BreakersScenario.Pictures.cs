/*
 * Plays one short scene after another for two clients of a bench's server and marks what each of
 * them sees. BuildStage sets up the bench; Show gathers the players, gives each a Holder and then
 * runs the scenes strictly in turn, because they share one place, the two holders and the cameras
 * in eyes. A scene spawns its things in the server's world, waits with Await for the state it
 * wants, pictures it through Take or Look and Mark, and ends with Clear. The server's objects are
 * not those that the clients draw, so PlaceIn and FindIn look up the copy in each client's world.
 */
using Vorax.Content.Enemies;
using Vorax.Content.Match;
using Vorax.Content.Weapons;

namespace Vorax.Scenarios;

// Each kind whole, hit, open and dying, as two players see it at the same moment; a grenade before a shield; a beam from its aim to its end.
public sealed partial class BreakersScenario
{
    /// <summary>
    /// Round trips in seconds of the two clients. FarShown is also the wait after a change on the
    /// server, so that the slower client has had time to hear of it before the picture.
    /// </summary>
    private const float NearShown = 0.04f;
    private const float FarShown = 0.2f;
    /// <summary>
    /// Seconds after which Await gives up, so that a state that never comes cannot hold up the
    /// whole show.
    /// </summary>
    private const float LongestTake = 20;
    private const float ShootsFrom = 34;

    private static readonly Vector3 Scene = new(0, 170, 0);

    /// <summary>
    /// One camera for each world, made by Look on first use and kept for later scenes. ShowGun
    /// reads it by key, so a scene that calls Take has to come before it.
    /// </summary>
    private readonly Dictionary<World, GameObject> eyes = [];
    /// <summary>
    /// Stays null when the scenario measures, as BuildStage is not called then; this is why Finish
    /// asks for null and the scenes do not.
    /// </summary>
    private Bench? stage;
    /// <summary>
    /// Both holders are set only when the callbacks given to Play in Show have run, so no scene may
    /// start before that.
    /// </summary>
    private Holder shooter = null!;
    private Holder watcher = null!;

    private World Server => stage!.Server.World;

    private Machine Other => stage!.Clients[0];

    public override void Finish() => stage?.Dispose();

    private void BuildStage()
    {
        stage = new Bench(World.Random.Range(0, int.MaxValue));
        stage.Accompany(World, NearShown, 0);
        stage.Add(FarShown, 0);
    }

    private IEnumerator<Wait> Show()
    {
        yield return Wait.Run(stage!.Gather(World));
        var own = Scene + new Vector3(60, 0, -60);
        Machine.Play(World, Player, (player, keys) => (watcher = new Holder(player, keys, own, Scene)).Play);
        Other.Play((player, keys) => (shooter = new Holder(player, keys, Scene - new Vector3(0, 0, ShootsFrom), Scene)).Play);
        yield return Wait.RealSeconds(1.5f);
        // Instance and the settings are reached inside each world's turn, so each pass quiets the
        // display of that client and not twice the same one.
        foreach (var world in (World[])[World, Other.World])
        {
            using var turn = world.Enter();
            GameSettingsManager.hudActive = false;
            EntityManager.Instance!.player!.Get<Hints>()!.Enabled = false;
        }
        stage!.Quieten();
        // The fights go first: their calls to Take make the cameras that ShowMissile and ShowGun
        // switch off and on.
        yield return Wait.Run(ShowFight("guarded grunt", GruntTemplates.GuardedGrunt, distance: 11));
        yield return Wait.Run(ShowFight("squad leader", ZoidTemplate.Leader, distance: 24));
        yield return Wait.Run(ShowFight("twister", TwisterTemplates.Twister, distance: 30));
        yield return Wait.Run(ShowFight("barrier", GruntTemplates.Grunt, distance: 10, static enemy => enemy.AddShield(4)));
        yield return Wait.Run(ShowFight("mechanic", MechanicTemplate.Template, distance: 34, Befriend));
        yield return Wait.Run(ShowMissile());
        yield return Wait.Run(ShowGrenade());
        yield return Wait.Run(ShowBeam());
        yield return Wait.Run(ShowGun(PlayerHand.HandObjects.LaserGun, "laser", held: 0.4f, letsGo: false));
        yield return Wait.Run(ShowGun(PlayerHand.HandObjects.ChargeUpGun, "swarm", held: 1.9f, letsGo: true));
        yield return Wait.Run(ShowEater());
    }

    private static void Befriend(GrappleEnemy mechanic)
    {
        // Needs the server's turn, which ShowFight holds around prepare: both the ground and
        // World.Current depend on it. The three land 12 from the mechanic, each in a random
        // direction.
        for (int i = 0; i < 3; i++)
            Ground.home!.Spawn(GruntTemplates.Grunt, mechanic.Position + World.Current.Random.OnUnitSphere * 12, Quaternion.Identity);
    }

    private IEnumerator<Wait> ShowFight(string name, Template kind, float distance, Action<GrappleEnemy>? prepare = null)
    {
        var enemy = Send(kind, Scene);
        yield return Wait.Run(Await(() => enemy.isAlive));
        using (Server.Enter())
            prepare?.Invoke(enemy);
        yield return Wait.RealSeconds(1.5f);
        yield return Wait.Run(Take($"{name} whole", enemy, distance));
        // The other one really shoots.
        shooter.Aim = () => PlaceIn(Other.World, enemy) ?? Scene;
        // Set by the shooter's own world, so he stops at the first hit that he sees himself, or
        // after LongestTake without one.
        bool isHit = false;
        using (Other.World.Enter())
            GlobalEvents.Instance!.OnHit += (_, _) => isHit = true;
        yield return Wait.RealSeconds(0.3f);
        shooter.Fires = true;
        yield return Wait.Run(Await(() => isHit));
        shooter.Fires = false;
        yield return Wait.RealSeconds(FarShown);
        yield return Wait.Run(Take($"{name} hit", enemy, distance));
        using (Server.Enter())
        {
            // The shield goes first, then all weak points but one: of four, three die here, and of
            // a single one none, so that the enemy is still there to be seen open. The array is a
            // copy, since a kill may shorten the list that is walked.
            enemy.activeShield.OrNone()?.Kill(null, DamageTypes.Projectile);
            enemy.DestroyShield(silent: false);
            foreach (var point in enemy.weakpointMonitor?.remainingWeakPoints.SkipLast(1).ToArray() ?? [])
                point.Kill(null, DamageTypes.Projectile);
        }
        yield return Wait.RealSeconds(FarShown);
        yield return Wait.Run(Take($"{name} open", enemy, distance));
        using (Server.Enter())
        {
            // Takes the last weak point too, then kills the enemy itself, so that the picture does
            // not depend on whether losing the points is enough.
            foreach (var point in enemy.weakpointMonitor?.remainingWeakPoints.ToArray() ?? [])
                point.Kill(null, DamageTypes.Projectile);
            enemy.Kill(null, DamageTypes.Projectile);
        }
        yield return Wait.RealSeconds(FarShown);
        yield return Wait.Run(Take($"{name} dying", enemy, distance));
        yield return Wait.Run(Clear());
    }

    /// <summary>After its player, as he and the other one see it.</summary>
    private IEnumerator<Wait> ShowMissile()
    {
        Send(WarheadTemplate.Template, Scene + new Vector3(0, 0, 40));
        Missile? missile = null;
        // Waits for the copy in this client's world, not for the server's missile, because that
        // copy is asked below whom it hunts.
        yield return Wait.Run(Await(() => (missile = FindIn<Missile>(World)) is not null));
        shooter.Aim = () => FindIn<Missile>(Other.World)?.Position ?? Scene;
        watcher.Aim = () => FindIn<Missile>(World)?.Position ?? Scene;
        // With the scenario's cameras off, each client shows its player's own view again.
        foreach (var eye in eyes.Values)
            eye.SetActive(false);
        yield return Wait.RealSeconds(0.6f);
        // A GrapplePlayer as the target in this world means that the player here is hunted;
        // otherwise the mark is taken from the other client.
        Mark("missile, the hunted one's own eyes", missile!.activityTarget is GrapplePlayer ? World : Other.World);
        yield return Wait.Frame;
        foreach (var eye in eyes.Values)
            eye.SetActive(true);
        yield return Wait.Run(Clear());
    }

    /// <summary>
    /// The bearer hangs at Scene and three others 9 behind him, while the grenade comes from 24 in
    /// front. It is set off by hand after 0.3 s, so that the moment does not hang on what it meets.
    /// The last caption counts, after another second or so, who of the three behind still lives.
    /// </summary>
    private IEnumerator<Wait> ShowGrenade()
    {
        GrappleEnemy bearer;
        GrappleEnemy[] hidden;
        using (Server.Enter())
        {
            bearer = Hang(Scene);
            bearer.CreateShield(Shields.SquadBubble);
            bearer.activeShield!.Object.LocalScale = new Vector3(11);
            hidden = [Hang(Scene + new Vector3(-5, 0, 9)), Hang(Scene + new Vector3(0, 0, 9)), Hang(Scene + new Vector3(5, 0, 9))];
        }
        yield return Wait.RealSeconds(2);
        yield return Wait.Run(Take("grenade before a shield", bearer, 34));
        Grenade grenade;
        using (Server.Enter())
        {
            var shot = GrenadeLauncherTemplate.Tuning.projectileSettings;
            grenade = Gun.Launch(shot, Scene - new Vector3(0, 0, 24), Vector3.UnitZ, EntityManager.Instance!.players[0]).Get<Grenade>()!;
        }
        yield return Wait.RealSeconds(0.3f);
        using (Server.Enter())
            grenade.Detonate(earnPoints: false);
        yield return Wait.RealSeconds(FarShown);
        yield return Wait.Run(Take("grenade goes off", bearer, 34));
        yield return Wait.RealSeconds(0.8f);
        yield return Wait.Run(Take($"grenade has gone off, {hidden.Count(static enemy => enemy.isAlive)} of 3 live", bearer, 34));
        yield return Wait.Run(Clear());

        // Callers must hold the server's turn, as both uses above do; otherwise the target would
        // appear in another world.
        static GrappleEnemy Hang(Vector3 place) => SimplePool.Spawn(TrainingTargetTemplate.Template, place, Quaternion.Identity)!.Get<GrappleEnemy>()!;
    }

    private IEnumerator<Wait> ShowBeam()
    {
        var scorcher = (LaserEnemy)Send(ScorcherTemplate.Template, Scene + new Vector3(0, 0, 30));
        // The phases stand in the order in which they are awaited, with the seconds to wait once
        // each is noticed. "Still burns" finds Fire already on and so adds its second to the 0.4
        // before it: about 1.4 s into the beam. The last Aim can only match when the fire is over.
        foreach (var (what, phase, after) in ((string, LaserEnemyStates, float)[])
            [("aims", LaserEnemyStates.Aim, 1), ("charges", LaserEnemyStates.Charge, 0.7f), ("burns", LaserEnemyStates.Fire, 0.4f), ("still burns", LaserEnemyStates.Fire, 1), ("ends", LaserEnemyStates.Aim, 0.3f)])
        {
            yield return Wait.Run(Await(() => scorcher.isAlive && scorcher.laserEnemyState == phase));
            yield return Wait.RealSeconds(after);
            yield return Wait.Run(Take($"scorcher {what}", scorcher, 45));
        }
        yield return Wait.Run(Clear());
    }

    /// <summary>In the hand of the other one.</summary>
    private IEnumerator<Wait> ShowGun(PlayerHand.HandObjects gun, string name, float held, bool letsGo)
    {
        var target = Send(TrainingTargetTemplate.Template, Scene);
        // The server gives the gun to all players before the other client's hand takes it up.
        using (Server.Enter())
        {
            foreach (var player in EntityManager.Instance!.players)
                ((RemotePlayer)player).givenGuns.Add(gun);
        }
        using (Other.World.Enter())
        {
            var hand = EntityManager.Instance!.player!.handRight;
            hand.StartRoutine(hand.SetActiveHandObject(gun, silent: true));
        }
        shooter.Aim = static () => Scene;
        yield return Wait.RealSeconds(1);
        // His camera goes off so that his own eyes can be marked, while the near client looks at
        // the middle of the shot's way, 17 before the target.
        eyes[Other.World].SetActive(false);
        Look(World, Scene - new Vector3(0, 0, ShootsFrom / 2), 30);
        shooter.Fires = true;
        yield return Wait.RealSeconds(held);
        // A gun that is let go is marked once while it gathers, and its shots 0.14 s after the
        // release. One that is held keeps firing through the marks until Clear.
        if (letsGo)
        {
            Mark($"a player's {name} gathers", Other.World);
            shooter.Fires = false;
            // Its bolts are gone soon.
            yield return Wait.RealSeconds(FarShown * 0.7f);
        }
        Mark($"a player's {name}, seen by another");
        Mark($"a player's {name}, his own eyes", Other.World);
        yield return Wait.Frame;
        // Look moves a camera but does not switch it on, so this has to come before Take.
        eyes[Other.World].SetActive(true);
        yield return Wait.Run(Take($"a player's {name} has struck", target, 30));
        yield return Wait.Run(Clear());
    }

    private IEnumerator<Wait> ShowEater()
    {
        var eater = (PointEaterEnemy)Send(PointEaterTemplate.Template, Scene);
        // The crystal lies about 75 away from the eater, so there is a flight to wait for before
        // the bite.
        using (Server.Enter())
            SimplePool.Spawn(Pickups.Crystal, Scene + new Vector3(20, 40, 60), Quaternion.Identity);
        yield return Wait.Run(Await(() => eater.pointEaterState == PointEaterStates.EatingPickup));
        yield return Wait.RealSeconds(FarShown);
        yield return Wait.Run(Take("point eater bites", eater, 12));
        yield return Wait.Run(Clear());
    }

    /// <summary>
    /// Gives back the server's object. For its place on a client's screen, pass it to PlaceIn.
    /// </summary>
    private GrappleEnemy Send(Template kind, Vector3 place)
    {
        using var turn = Server.Enter();
        return Ground.home!.Spawn(kind, place, Quaternion.Identity)!.Get<GrappleEnemy>()!;
    }

    private IEnumerator<Wait> Clear()
    {
        // Firing stops before the enemies go, so that no shot reaches into the next scene. The
        // aims stay until another scene sets them.
        shooter.Fires = false;
        using (Server.Enter())
        {
            EntityManager.Instance!.DespawnAllEnemies(silent: true);
            EntityManager.Instance.KillAllShards();
        }
        yield return Wait.RealSeconds(1.5f);
    }

    /// <summary>Both see it from the same side at the same moment.</summary>
    private IEnumerator<Wait> Take(string what, GrappleEnemy enemy, float distance)
    {
        // Each camera turns to its own world's copy, which may be elsewhere than the other's at
        // that moment. Without a copy the camera stays where it was.
        foreach (var world in (World[])[World, Other.World])
        {
            if (PlaceIn(world, enemy) is { } place)
                Look(world, place, distance);
        }
        yield return Wait.Frame;
        Mark($"{what}, near");
        Mark($"{what}, far", Other.World);
        yield return Wait.Frame;
    }

    private void Look(World world, Vector3 at, float distance)
    {
        using var turn = world.Enter();
        if (!eyes.TryGetValue(world, out var eye))
        {
            eyes[world] = eye = world.Create("Camera");
            eye.Add<Camera>().Priority = 10;
        }
        // The direction is made one long first, so distance is the true distance: at 30 the eye
        // stands about 18 to the side, 7.6 above and 22.7 towards the shooter.
        eye.Position = at + Vector3.Normalize(new Vector3(0.6f, 0.25f, -0.75f)) * distance;
        eye.LookAt(at);
    }

    /// <summary>
    /// The network id is the same in all worlds, so it leads from the server's enemy to a client's
    /// copy. Null if the enemy has no identity or this world has no such copy.
    /// </summary>
    private Vector3? PlaceIn(World world, GrappleEnemy enemy) =>
        enemy.identity is { } identity && world.Network!.Find(identity.NetId) is { } copy ? copy.Position : null;

    private static T? FindIn<T>(World world) where T : Component
    {
        foreach (var thing in world.Network!.Objects)
        {
            if (thing.Get<T>() is { } found)
                return found;
        }
        return null;
    }

    private IEnumerator<Wait> Await(Func<bool> condition)
    {
        // The condition is asked first, so one that already holds costs no frame. The caller is
        // not told whether it was met or the time ran out.
        for (double end = World.Clock.UnscaledTime + LongestTake; !condition() && World.Clock.UnscaledTime < end;)
            yield return Wait.Frame;
    }
}
