/*
 * Takes pictures of another player as this machine's World shows him. The model, a second client
 * on the same bench, is posed in its own world, and the eye, a camera in World, follows the copy
 * that arrives over the network. TakePictures joins both, runs through poses and distances for
 * each kind of body, and then shows trails, a shared ferry and a whole group. Code that touches
 * the model's player must first enter the model's world, since EntityManager.Instance depends on
 * it.
 */
using Vorax.Content.Online;

namespace Vorax.Scenarios;

// What one knows of others by looking at them.
public sealed partial class CompanyScenario
{
    private const float FromAside = 38;
    private static readonly float[] Distances = [10, 40, 100];
    private static readonly Vector3 Stage = new(0, 140, -60);

    private GameObject eye = null!;
    private Machine model = null!;
    private Bench? pictured;

    /// <summary>
    /// The bench outlives the script's last step and is disposed here, also when the script was cut
    /// short.
    /// </summary>
    public override void Finish() => pictured?.Dispose();

    private IEnumerator<Wait> TakePictures()
    {
        var bench = pictured = new Bench(seed: 1, templates: CompanyYard.Ferry);
        bench.Accompany(World, roundTrip: 0.1f, LostShare);
        model = bench.Add(roundTrip: 0.1f, LostShare);
        // The server needs an active scene before anybody joins.
        yield return Wait.Run(Await(() => bench.Server.World.Scenes.ActiveName != ""));
        bench.Join(World);
        bench.Join(model);
        yield return Wait.Run(Await(() => Bench.IsPlaying(World) && Bench.IsPlaying(model.World)));
        yield return Wait.RealSeconds(1);
        GameSettingsManager.hudActive = false;
        EntityManager.Instance!.player!.Get<Hints>()!.Enabled = false;
        eye = World.Create("Camera");
        eye.Add<Camera>().Priority = 10;
        foreach (bool isFull in (bool[])[false, true])
        {
            GameSettingsManager.fullBodyAvatarActive = isFull;
            string look = isFull ? "full body" : "mannequin";
            yield return Wait.Run(Portray($"{look} stands", static rig => Place(rig, Stage)));
            yield return Wait.Run(Portray($"{look} dives", static rig => Throw(rig, new Vector3(0, -45, 12))));
            yield return Wait.Run(Portray($"{look} flies", static rig => Throw(rig, new Vector3(-30, 14, 40))));
            // Held through all distances, since Portray poses him anew for each but does not touch
            // the keys.
            model.Keys.Hold(PlayerAction.Boost, 1);
            yield return Wait.Run(Portray($"{look} boosts", static rig => Throw(rig, new Vector3(5, 8, 10))));
            model.Keys.Release(PlayerAction.Boost);
            yield return Wait.Run(Hook(model.World, model.Keys, FindAbove));
            // The pose does nothing on purpose: Place and Throw would unhook him. Hook leaves the
            // key held, and it is released after the last distance.
            yield return Wait.Run(Portray($"{look} hangs", static _ => { }));
            model.Keys.Release(PlayerAction.HookRight);
        }
        yield return Wait.Run(WearTrails());
        yield return Wait.Run(ShareFerry(bench));
        yield return Wait.Run(GatherAll(bench));
        eye.Destroy();
    }

    private IEnumerator<Wait> WearTrails()
    {
        foreach (var trail in Trails.All)
        {
            // Set on the model's own player, so the trail in the picture is one that came over the
            // network.
            using (model.World.Enter())
                EntityManager.Instance!.localMultiplayerAvatar!.player!.networkedPlayerData.trailCosmetic.Set(new TrailCosmetic(trail));
            yield return Wait.Run(Portray(trail.Name, static rig => Throw(rig, new Vector3(-30, 14, 40))));
        }
    }

    private IEnumerator<Wait> Portray(string what, Action<GrapplePlayer> pose)
    {
        // Posed again for each distance, because a thrown body has moved on by the time of the
        // last picture.
        foreach (float distance in Distances)
        {
            using (model.World.Enter())
                pose(EntityManager.Instance!.player!);
            // As long as he is seen late, and his body takes to turn.
            for (int frame = 0; frame < 45; frame++)
            {
                // Repeated each frame, so the eye keeps its distance while he moves.
                Watch(distance);
                yield return Wait.Frame;
            }
            Mark($"{what} at {distance:0} m");
            yield return Wait.Frame;
        }
    }

    private void Watch(float distance)
    {
        // Looks up this world's copy by the id that both machines share. Until it exists the eye
        // stays where it is.
        if (World.Network!.Find(IdOf(model)) is not { } shown)
            return;
        // The direction has length 1, so the eye is exactly the given distance away, to one side
        // and slightly above.
        eye.Position = shown.Position + Vector3.Normalize(new Vector3(0.75f, 0.12f, 0.65f)) * distance;
        eye.LookAt(shown.Position);
    }

    private static uint IdOf(Machine client)
    {
        using var turn = client.World.Enter();
        // Gives 0 while the client has no avatar yet.
        return EntityManager.Instance?.localMultiplayerAvatar?.Identity?.NetId ?? 0;
    }

    private static void Place(GrapplePlayer rig, Vector3 where)
    {
        rig.StopPlayerImmediate(unhookGrapples: true);
        rig.Position = where;
    }

    private static void Throw(GrapplePlayer rig, Vector3 velocity)
    {
        // Starts 40 above the stage, at a height of 180, and from rest, so each throw has the same
        // beginning.
        Place(rig, Stage + new Vector3(0, 40, 0));
        rig.StartPlayerWithVelocity(velocity);
    }

    /// <summary>Places somebody below a lantern and lets him hook it.</summary>
    private static IEnumerator<Wait> Hook(World world, ScriptedActions keys, Func<HookPoint> find)
    {
        Gaze gaze;
        HookPoint above;
        GrapplePlayer rig;
        using (world.Enter())
        {
            rig = EntityManager.Instance!.player!;
            above = find();
            gaze = new Gaze(rig, keys, degreesPerSecond: 900);
        }
        // Gives up quietly after 120 frames. The loop must end as soon as he hangs, because Place
        // in the next round would unhook him.
        for (int frame = 0; frame < 120 && !rig.isHooked; frame++)
        {
            using (world.Enter())
            {
                // Put back each frame so that he does not fall while he turns; the point stays
                // about 34 away, mostly upward.
                Place(rig, above.Position - new Vector3(6, 32, 10));
                gaze.LookAt(above.Position);
            }
            // Pressed from frame 26 on, which leaves the gaze time to reach the point first.
            keys.Hold(PlayerAction.HookRight, frame > 25 ? 1 : 0);
            yield return Wait.Frame;
        }
    }

    private static HookPoint FindAbove() =>
        EntityManager.Instance!.hookPoints.MinBy(static point => Vector3.Distance(point.Position, Stage + new Vector3(0, 30, 0)))!;

    /// <summary>
    /// Picks the networked point with the lowest id, and points without an identity rank last. Ids
    /// are the same on all machines, so both worlds choose the same ferry.
    /// </summary>
    private static HookPoint FindFerry() =>
        EntityManager.Instance!.hookPoints.MinBy(static point => point.Object.GetInParents<NetworkIdentity>()?.NetId ?? uint.MaxValue)!;

    /// <summary>Two ropes on one thing that moves: one's own, and another's as one sees it at the same moment.</summary>
    private IEnumerator<Wait> ShareFerry(Bench bench)
    {
        CompanyYard.SendFerries(bench.Server.World);
        yield return Wait.RealSeconds(1);
        // Both hooks keep their key held until the pictures are done; the releases at the end let
        // go of them.
        yield return Wait.Run(Hook(model.World, model.Keys, FindFerry));
        yield return Wait.Run(Hook(World, Player, FindFerry));
        for (int picture = 1; picture <= 3; picture++)
        {
            for (int frame = 0; frame < 40; frame++)
            {
                // The ferry carries both players along, so all positions are read anew each frame.
                var ferry = FindFerry().Position;
                var own = EntityManager.Instance!.player!.hmdTransform.Position;
                // While the other is not shown here, the ferry's place is used and the middle
                // leans towards it.
                var other = World.Network!.Find(IdOf(model))?.Position ?? ferry;
                var middle = (own + other + ferry) / 3;
                // Level and at a right angle to the rope. The small addition keeps the vector from
                // being zero under a vertical rope, which could not be normalized.
                var aside = Vector3.Normalize(Vector3.Cross(ferry - own, Vector3.UnitY) + new Vector3(0.01f, 0, 0));
                // Goes to the other side when the surroundings block the way to the eye.
                if (World.Physics.Raycast(middle, aside, out _, FromAside, LevelSettings.environmentLayerMask))
                    aside = -aside;
                eye.Position = middle + aside * FromAside;
                eye.LookAt(middle);
                yield return Wait.Frame;
            }
            Mark($"two ropes on one ferry {picture}");
            yield return Wait.Frame;
        }
        Player.Release(PlayerAction.HookRight);
        model.Keys.Release(PlayerAction.HookRight);
    }

    /// <summary>Sixteen of them, each told from the others.</summary>
    private IEnumerator<Wait> GatherAll(Bench bench)
    {
        using (model.World.Enter())
            Place(EntityManager.Instance!.player!, Stage);
        var bots = new List<NetworkedPlayerController>();
        using (bench.Server.World.Enter())
        {
            // Starts at 1 because the model itself is one of the group.
            for (int i = 1; i < Bench.MostClients; i++)
                bots.Add(bench.Server.Session.CreateBot());
        }
        yield return Wait.RealSeconds(0.5f);
        using (bench.Server.World.Enter())
        {
            for (int i = 1; i < Bench.MostClients; i++)
            {
                var (row, place) = Math.DivRem(i, 4);
                // Four to a row, 5 apart and 4 up per row: number 6 stands at x 2.5 and y 4 from
                // the stage, turned by 246 degrees. Set in the server's world, so the pictures
                // show what it sent.
                bots[i - 1].avatar!.Object.SetPose(Stage + new Vector3((place - 1.5f) * 5, row * 4, 0), Maths.Euler(0, 180 + i * 11, 0));
            }
        }
        foreach (float distance in (float[])[22, 60])
        {
            for (int frame = 0; frame < 60; frame++)
            {
                eye.Position = Stage + new Vector3(-2.5f, 8, -distance);
                eye.LookAt(Stage + new Vector3(-2.5f, 7, 0));
                yield return Wait.Frame;
            }
            Mark($"sixteen at {distance:0} m");
            yield return Wait.Frame;
        }
    }

    private IEnumerator<Wait> Await(Func<bool> condition)
    {
        // Waits at most 20 seconds of unscaled time and then goes on without an error, so callers
        // cannot tell whether the condition was met.
        for (double end = World.Clock.UnscaledTime + 20; !condition() && World.Clock.UnscaledTime < end;)
            yield return Wait.Frame;
    }
}
