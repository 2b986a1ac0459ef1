/*
 * Flies one player through walking, booster, rope, zip and dash by pressing his keys, and names
 * each moment through show just when it can be seen. Fly runs the steps in a fixed order, and each
 * begins wherever the one before has left the body, in the air and moving. Only the prey of the
 * dash is made elsewhere, in the server's world, and has to reach this one before it can be aimed
 * at. IsOver is set after the last step and tells the watcher to stop.
 */
using Vorax.Content.Enemies;

namespace Vorax.Scenarios;

/// <summary>A minute in which somebody does everything that a body can do in a hub, once.</summary>
/// <param name="server">Where something appears to dash at.</param>
/// <param name="show">Hears of each moment that is worth a picture.</param>
internal sealed class Tour(World world, ScriptedActions keys, World server, Action<string> show)
{
    private const float LongestWalk = 8;
    private const float NearestLantern = 35;
    private const float PreyAhead = 75;

    private GrapplePlayer player = null!;
    private Gaze gaze = null!;

    public bool IsOver { get; private set; }

    public IEnumerator<Wait> Fly()
    {
        player = EntityManager.Instance!.player!;
        // At this speed half a turn takes 0.36 seconds, less than the shortest LookAt below.
        gaze = new Gaze(player, keys, degreesPerSecond: 500);
        yield return Wait.Run(WalkOverTheEdge());
        yield return Wait.Run(Boost());
        yield return Wait.Run(Swing());
        yield return Wait.Run(Zip());
        yield return Wait.Run(Dash());
        keys.ReleaseAll();
        IsOver = true;
    }

    private IEnumerator<Wait> WalkOverTheEdge()
    {
        keys.walk = Vector2.UnitY;
        yield return Wait.Seconds(0.25f);
        show("walk");
        // The limit ends the walk even if no edge comes.
        double end = world.Clock.Time + LongestWalk;
        while (player.isOnFeet && world.Clock.Time < end)
            yield return Wait.Frame;
        keys.walk = Vector2.Zero;
        yield return Wait.Seconds(0.15f);
        show("over the edge");
        yield return Wait.Seconds(0.4f);
    }

    private IEnumerator<Wait> Boost()
    {
        keys.Hold(PlayerAction.Boost);
        yield return Wait.Seconds(0.4f);
        show("booster catches");
        yield return Wait.Seconds(1.6f);
        show("booster lifts");
        keys.ReleaseAll();
        yield return Wait.Frame;
        // Two taps a tenth of a second apart, after a frame with all keys up, so that the first is
        // a new press and not the end of the long hold.
        keys.Tap(PlayerAction.Boost);
        yield return Wait.Seconds(0.1f);
        keys.Tap(PlayerAction.Boost);
        yield return Wait.Seconds(0.04f);
        show("booster pushes");
        yield return Wait.Seconds(0.5f);
    }

    private IEnumerator<Wait> Swing()
    {
        var lantern = FindLantern();
        yield return Wait.Run(LookAt(lantern.Object, 0.4f));
        keys.Hold(PlayerAction.HookRight);
        while (!player.isHooked)
        {
            // The body moves on while the hook is out, so the aim is renewed each frame until it
            // bites.
            gaze.LookAt(lantern.Position);
            yield return Wait.Frame;
        }
        show("hook");
        keys.Hold(PlayerAction.Pull);
        yield return Wait.Seconds(0.9f);
        show("swing");
        yield return Wait.Seconds(0.5f);
        keys.ReleaseAll();
    }

    private IEnumerator<Wait> Zip()
    {
        // The steps before may have used up zips, and without one there would be nothing to show.
        player.ResetZips();
        var lantern = FindLantern();
        keys.Hold(PlayerAction.Zip);
        yield return Wait.Run(LookAt(lantern.Object, 0.7f));
        show("aimed zip");
        // The key stays down for one more frame, so that the watcher can take the picture while he
        // still aims.
        yield return Wait.Frame;
        keys.Release(PlayerAction.Zip);
        yield return Wait.Seconds(0.12f);
        show("zip");
        yield return Wait.Seconds(0.7f);
    }

    private IEnumerator<Wait> Dash()
    {
        var ahead = Maths.NormalizeSafely(player.hmdTransform.Forward with { Y = 0.15f });
        // Reckons where he will be in 1.5 seconds and goes 75 metres on from there: at 20 m/s the
        // prey appears 105 metres ahead, slightly above the level of his view.
        var place = player.Position + player.Velocity * 1.5f + ahead * PreyAhead;
        using (server.Enter())
            Ground.home!.Spawn(GruntTemplates.Grunt, place, Quaternion.Identity);
        keys.Hold(PlayerAction.Boost);
        // The booster keeps him up while the prey comes over from the server.
        yield return Wait.Seconds(1.2f);
        keys.ReleaseAll();
        // If no enemy has arrived the dash is left out, and Fly still comes to its end.
        if (EntityManager.Instance!.enemies.MinBy(enemy => Vector3.Distance(enemy.Position, player.Position)) is not { } prey)
            yield break;
        keys.Hold(PlayerAction.Zip);
        yield return Wait.Run(LookAt(prey.Object, 0.5f));
        show("aimed dash");
        yield return Wait.Frame;
        keys.Release(PlayerAction.Zip);
        yield return Wait.Seconds(0.15f);
        show("dash");
        yield return Wait.Seconds(0.3f);
        show("after the dash");
        yield return Wait.Seconds(0.5f);
    }

    /// <summary>
    /// Follows the target for the whole time, even once it is in view, and stops early only if it
    /// ceases to exist.
    /// </summary>
    private IEnumerator<Wait> LookAt(GameObject what, float seconds)
    {
        for (double end = world.Clock.Time + seconds; world.Clock.Time < end && what.Exists();)
        {
            gaze.LookAt(what.Position);
            yield return Wait.Frame;
        }
    }

    /// <summary>
    /// Takes the lantern nearest to a point 35 metres along his view, among those above him and
    /// farther off than that. One 40 metres straight ahead lies 5 metres from the point, one as far
    /// behind him 75. There must be at least one, as callers use the result unasked.
    /// </summary>
    private HookPoint FindLantern() =>
        EntityManager.Instance!.hookPoints
            .Where(point => Vector3.Distance(point.Position, player.Position) > NearestLantern && point.Position.Y > player.Position.Y)
            .MinBy(point => Vector3.Distance(point.Position, player.Position + player.hmdTransform.Forward * NearestLantern))!;
}
