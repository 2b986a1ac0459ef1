/*
 * Takes the still pictures with which an invasion run without measurements ends. Script hands over
 * to TakePictures once the fight has had some seconds to fill up. One camera in the player's own
 * world gives two wide views, then stands before his eyes for three kinds of attack, and SeeDeath
 * compares one kill in three client worlds. Each search gives up after LongestWatch and leaves its
 * pictures out without failing a check.
 */
namespace Vorax.Scenarios;

public sealed partial class InvasionScenario
{
    private const float LongestWatch = 40;
    private const float Near = 14;

    /// <summary>Seconds after a kill at which three screens are compared.</summary>
    private static readonly double[] AfterKill = [0, 0.15, 0.3, 0.6];

    /// <summary>The fight from afar and from its middle; warnings, blows and shots as their victim sees them at 200 ms; and one death.</summary>
    private IEnumerator<Wait> TakePictures()
    {
        var eye = World.Create("Camera");
        eye.Add<Camera>().Priority = 10;
        var middle = Ground.home!.box.Center;
        eye.Position = middle + new Vector3(-90, 40, -170);
        eye.LookAt(middle);
        Mark("from afar");
        yield return Wait.Frame;
        eye.Position = middle;
        eye.LookAt(middle + new Vector3(60, 0, 100));
        Mark("from its middle");
        yield return Wait.Frame;
        EntityManager.Instance!.player!.Get<Hints>()!.Enabled = false;
        yield return Wait.Run(Suffer(eye, "stinger", static enemy => enemy is StingerEnemy && IsAfterMe(enemy)));
        yield return Wait.Run(Suffer(eye, "ram", static enemy => enemy is RamEnemy && IsAfterMe(enemy)));
        yield return Wait.Run(Suffer(eye, "grunt", AimsAtMe));
        eye.Destroy();
        yield return Wait.Run(SeeDeath());
    }

    private static bool IsAfterMe(GrappleEnemy enemy) => enemy.warning == AttackSteps.Aims && enemy.activityTarget is GrapplePlayer;

    private static bool AimsAtMe(GrappleEnemy enemy)
    {
        // Points from the enemy to the player: a grunt counts within 60 of him and with its
        // forward axis less than 4 off that line. This goes by where it aims, while IsAfterMe goes
        // by activityTarget.
        var way = EntityManager.Instance!.player!.Position - enemy.Position;
        return enemy is Grunt { warning: AttackSteps.Aims } && way.Length() < 60 && Maths.Angle(enemy.Object.Forward, way) < 4;
    }

    /// <summary>From the first sign to what comes of it.</summary>
    private IEnumerator<Wait> Suffer(GameObject eye, string whose, Func<GrappleEnemy, bool> warns)
    {
        GrappleEnemy? enemy = null;
        // A frame passes even after an enemy is found. If 40 s bring none, the routine ends and
        // the caller goes on to the next kind.
        for (double end = Now + LongestWatch; Now < end && enemy is null;)
        {
            enemy = EntityManager.Instance!.enemies.FirstOrDefault(enemy => enemy.isAlive && warns(enemy));
            yield return Wait.Frame;
        }
        if (enemy is null)
            yield break;
        yield return Wait.RealSeconds(0.2f);
        See(eye, enemy, $"{whose} warns");
        // Ends when the enemy stops aiming or dies; both pictures below follow in either case,
        // about 0.08 s and 0.25 s later.
        while (enemy is { isAlive: true, warning: AttackSteps.Aims })
            yield return Wait.Frame;
        yield return Wait.RealSeconds(0.08f);
        See(eye, enemy, $"{whose} attacks");
        yield return Wait.RealSeconds(0.17f);
        See(eye, enemy, $"{whose} attacks, a moment later");
        yield return Wait.Frame;
    }

    // With his eyes, past his arms.
    private void See(GameObject eye, GrappleEnemy enemy, string moment)
    {
        var from = EntityManager.Instance!.player!.eyes.Position;
        eye.Position = from + Maths.NormalizeSafely(enemy.Position - from) * 1.2f;
        eye.LookAt(enemy.Position);
        Mark(moment);
    }

    /// <summary>As its shooter sees it, who is far from the server, somebody nearer, and somebody beside the server.</summary>
    private IEnumerator<Wait> SeeDeath()
    {
        // The clients at the end of the list hang still, so this is the last one that fights, and
        // of the fighters on the bench the one with the longest round trip. With sixteen players
        // its index is 11, and its round trip 0.2 * 11 / 15, about 0.15 s.
        var shooter = bench.Clients[Players - 1 - Still - 1].World;
        (string Name, World World)[] screens = [("shooter", shooter), ("another", bench.Clients[Players / 2].World), ("beside the server", first.World)];
        Vector3? place = null;
        // Instance belongs to the world that has been entered, so the shooter's must be current
        // here. Only the first foretold kill sets the place; later ones leave it alone.
        using (shooter.Enter())
            GlobalEvents.Instance!.foretold.OnForetold += enemy => place ??= enemy.Position;
        for (double end = Now + LongestWatch; Now < end && place is null;)
            yield return Wait.Frame;
        if (place is not { } there)
            yield break;
        foreach (var (_, world) in screens)
        {
            using var turn = world.Enter();
            var eye = world.Create("Camera");
            eye.Add<Camera>().Priority = 10;
            eye.Position = there + new Vector3(0.5f, 0.25f, 0.8f) * Near;
            eye.LookAt(there);
        }
        double began = Now;
        foreach (double after in AfterKill)
        {
            // Counts from one common start, so the frames spent on pictures do not add up. The
            // first entry is 0 and does not wait.
            while (Now < began + after)
                yield return Wait.Frame;
            foreach (var (name, world) in screens)
                Mark($"death after {after * 1000:0} ms, {name}", world);
            yield return Wait.Frame;
        }
    }
}
