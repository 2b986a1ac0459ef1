/*
 * Plays one Tour twice for pictures: first in the scenario's own world, then in a second client's
 * world while a camera here follows that player's avatar. Each tour runs as a script of its own
 * and leaves the names of its moments in the shared field moment, which Picture polls once a
 * frame, marks and clears. Both clients must be playing before the first tour begins, because a
 * Tour takes the player of its world as it starts.
 */
namespace Vorax.Scenarios;

public sealed partial class RoamScenario
{
    private const float LongestTour = 60;

    /// <summary>Where the watcher's eye is, seen from the other player.</summary>
    private static readonly Vector3 Beside = new(-3.5f, 1.6f, -6);

    private string? moment;

    /// <summary>A tour through one's own eyes, and then the same one as another player sees it.</summary>
    private IEnumerator<Wait> ShowMoments()
    {
        var other = bench.Add(RoundTrips[1], LostShare);
        bench.Join(World);
        bench.Join(other);
        yield return Wait.Run(Await("both_play", () => Bench.IsPlaying(World) && Bench.IsPlaying(other.World), 20));
        yield return Wait.RealSeconds(3);
        var own = new Tour(World, Player, bench.Server.World, name => moment = name);
        ScriptRunner.Start(World, own.Fly());
        yield return Wait.Run(Picture(own, "", static () => { }));

        Tour seen;
        // Instances such as EntityManager.Instance belong to the world that is entered, so the
        // tour is made and started inside the other one.
        using (other.World.Enter())
        {
            seen = new Tour(other.World, other.Keys, bench.Server.World, name => moment = name);
            ScriptRunner.Start(other.World, seen.Fly());
        }
        var eye = World.Create("Camera");
        eye.Add<Camera>().Priority = 10;
        yield return Wait.Run(Picture(seen, "seen: ", () => Follow(eye, other)));
    }

    private IEnumerator<Wait> Picture(Tour tour, string before, Action look)
    {
        for (double end = World.Clock.UnscaledTime + LongestTour; !tour.IsOver && World.Clock.UnscaledTime < end;)
        {
            look();
            if (moment is not null)
                Mark(before + moment);
            moment = null;
            yield return Wait.Frame;
        }
    }

    private void Follow(GameObject eye, Machine other)
    {
        // The place comes from this world's copy of the avatar, so the picture shows what the
        // network delivers. Until that copy exists the camera stays where it is.
        var body = World.Network!.Objects.FirstOrDefault(static identity => !identity.IsOwned && identity.Get<PlayerAvatar>() is not null);
        if (body is null)
            return;
        using (other.World.Enter())
        {
            if (EntityManager.Instance is not { player: { } rig })
                return;
            // Without Y the view turns the offset about the vertical only, and the eye stays 1.6
            // above the body however he looks up or down.
            eye.Position = body.Position + Vector3.Transform(Beside, Maths.LookRotation(rig.hmdTransform.Forward with { Y = 0 }));
        }
        eye.LookAt(body.Position);
    }
}
