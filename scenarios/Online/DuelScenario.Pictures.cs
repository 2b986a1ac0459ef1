/*
 * Stages a few shots between three machines and marks the moments worth a picture, all seen from
 * the first. BuildStage sets up the bench, and Show is the script, which places people with Stand
 * and has them fire with Shoot. An Actor stands for one person: his methods set where he looks and
 * whether he fires, and the loop started by Begin carries that out in each frame of his own
 * machine. The same person has a body in every world, so PlaceIn, HealthIn and IsDownIn ask for
 * the world to look from.
 */
namespace Vorax.Scenarios;

// One shot as shooter, victim and a third see it; a near miss; a death and a return.
public sealed partial class DuelScenario
{
    private const float RoundTripShown = 0.08f;
    private const float Apart = 34;
    private const float LongestTake = 12;

    private static readonly Vector3 Stage = new(0, 190, -60);

    private Bench? stage;
    /// <summary>
    /// Stand gives these out in the order of its arguments. The second is 34 m ahead of the first,
    /// the third 17 m ahead and 17 m aside, with a view of both.
    /// </summary>
    private readonly List<Vector3> places = [Stage, Stage + new Vector3(0, 1, Apart), Stage + new Vector3(Apart / 2, 3, Apart / 2)];

    // Three machines: who looks is the first.
    private void BuildStage()
    {
        stage = new Bench(World.Random.Range(0, int.MaxValue), isArena: true);
        stage.Accompany(World, RoundTripShown, 0);
        // These two are Clients[0] and Clients[1], the second and third of Show.
        stage.Add(RoundTripShown, 0);
        stage.Add(RoundTripShown, 0);
    }

    private IEnumerator<Wait> Show()
    {
        // Has to be over before anybody acts, as actors need their players and their names on the
        // network.
        yield return Wait.Run(stage!.Gather(World));
        yield return Wait.RealSeconds(1.5f);

        Actor me = new Actor(World, Player).Begin(), second = new Actor(stage.Clients[0]).Begin(), third = new Actor(stage.Clients[1]).Begin();
        yield return Wait.Run(Stand(me, second, third));
        // The hub of the world that looks on. Its bullets and hits are those seen here, whoever
        // fired.
        var hub = GlobalEvents.Instance!;
        bool hasHit = false;
        hub.OnHit += (_, _) => hasHit = true;
        yield return Wait.Run(Shoot(me, () => second.PlaceIn(World), () => hasHit));
        Mark("shooter");
        yield return Wait.Frame;
        Mark("shooter, a frame later");
        yield return Wait.RealSeconds(1);

        bool isHurt = false;
        EntityManager.Instance!.player!.OnHurtFrom += _ => isHurt = true;
        // Nine metres beside the second, which leaves the third, who is about to shoot, some 60
        // degrees off to one side.
        me.Look(second.PlaceIn(World) + new Vector3(-9, 0, 0));
        yield return Wait.Run(Shoot(third, () => me.PlaceIn(third.World), () => isHurt));
        yield return Wait.RealSeconds(0.1f);
        Mark("victim");
        yield return Wait.RealSeconds(2);

        // Close above his head.
        yield return Wait.RealSeconds(3);
        me.Look(third.PlaceIn(World));
        // Stops firing as soon as a bullet is there in this world, so that the picture a frame
        // later has it in flight.
        yield return Wait.Run(Shoot(third, () => me.PlaceIn(third.World) + new Vector3(0, 3.2f, 0), () => hub.bullets.Count > 0));
        yield return Wait.Frame;
        Mark("near miss");
        yield return Wait.RealSeconds(1);

        // Now the third has the first place and the viewer the one aside, from where he looks at
        // the middle between the two.
        yield return Wait.Run(Stand(third, second, me));
        me.Look((second.PlaceIn(World) + third.PlaceIn(World)) / 2);
        yield return Wait.Run(Shoot(third, () => second.PlaceIn(third.World), () => hub.bullets.Count > 0));
        yield return Wait.Frame;
        Mark("a third sees the bullet");
        float health = second.HealthIn(World);
        // Health may never fall if the shot went wide, so the wait gives up after 12 s and the
        // script goes on.
        double givenUp = World.Clock.UnscaledTime + LongestTake;
        while (second.HealthIn(World) >= health && World.Clock.UnscaledTime < givenUp)
            yield return Wait.Frame;
        Mark("a third sees the hit");
        yield return Wait.RealSeconds(1);

        yield return Wait.Run(Stand(me, second, third));
        yield return Wait.Run(Shoot(me, () => second.PlaceIn(World), () => second.IsDownIn(World)));
        yield return Wait.RealSeconds(0.06f);
        Mark("death");
        // If nobody died within the time that Shoot allows, this is over at once.
        while (second.IsDownIn(World))
            yield return Wait.Frame;
        yield return Wait.RealSeconds(0.3f);
        // Back to where the viewer still looks, since Shoot left his gaze there.
        second.StandAt(places[1]);
        yield return Wait.RealSeconds(0.5f);
        Mark("return");
    }

    private IEnumerator<Wait> Stand(params Actor[] players)
    {
        for (int i = 0; i < players.Length; i++)
            players[i].StandAt(places[i]);
        yield return Wait.RealSeconds(0.7f);
    }

    /// <summary>
    /// Holds fire until the condition is met or 12 s are over; the caller is not told which. The
    /// place is asked for again in each frame, so the gaze follows whoever moves. The short wait
    /// before lets the gaze arrive first.
    /// </summary>
    private IEnumerator<Wait> Shoot(Actor who, Func<Vector3> at, Func<bool> until)
    {
        who.Look(at());
        yield return Wait.RealSeconds(0.1f);
        for (double end = World.Clock.UnscaledTime + LongestTake; !until() && World.Clock.UnscaledTime < end;)
        {
            who.Look(at());
            who.Fire(true);
            yield return Wait.Frame;
        }
        who.Fire(false);
    }

    /// <summary>Somebody on one of the machines.</summary>
    private sealed class Actor(World world, ScriptedActions keys)
    {
        private Vector3? aim;
        private bool isFiring;

        public Actor(Machine machine) : this(machine.World, machine.Keys) { }

        public World World => world;

        public void StandAt(Vector3 place)
        {
            using var turn = world.Enter();
            Rig.StopPlayerImmediate(unhookGrapples: true);
            Rig.Object.Position = place;
        }

        /// <summary>Where it looks, in each of its own frames.</summary>
        public void Look(Vector3 at) => aim = at;

        public void Fire(bool fires) => isFiring = fires;

        /// <summary>
        /// Must be called once before Look and Fire have any effect, for they only set fields that
        /// this loop reads.
        /// </summary>
        public Actor Begin()
        {
            Machine.Play(world, keys, (rig, _) =>
            {
                var gaze = new Gaze(rig, keys, 100_000);
                return () =>
                {
                    if (aim is { } point)
                        gaze.LookAt(point);
                    if (isFiring)
                        keys.Hold(PlayerAction.Fire);
                    else
                        keys.Release(PlayerAction.Fire);
                };
            });
            return this;
        }

        public Vector3 PlaceIn(World seenFrom) => BodyIn(seenFrom)?.Position ?? Stage;

        /// <summary>
        /// Gives 0 if the body or its record is not there in that world, which looks the same as
        /// having no health left.
        /// </summary>
        public float HealthIn(World seenFrom) => BodyIn(seenFrom)?.Get<PlayerAvatar>()?.player?.networkedPlayerData is { } record ? record.health + record.shield : 0;

        public bool IsDownIn(World seenFrom) => BodyIn(seenFrom) is { isDown: true };

        private GrapplePlayer Rig => EntityManager.Instance!.player!;

        /// <summary>
        /// The name on the network is the same for all machines: it is read in the actor's own
        /// world, then looked up in the other. The first world is left before the second is
        /// entered.
        /// </summary>
        private RemotePlayer? BodyIn(World seenFrom)
        {
            uint name;
            using (world.Enter())
                name = EntityManager.Instance!.localMultiplayerAvatar!.Identity!.NetId;
            using var turn = seenFrom.Enter();
            return seenFrom.Network!.Find(name)?.Get<RemotePlayer>();
        }
    }
}
