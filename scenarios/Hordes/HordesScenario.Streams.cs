/*
 * Checks how a stream comes out, how it accounts for its units and when it pays its bonus, and
 * shows one from three views. Send spawns the streams for the whole class. CheckStreams lets
 * StreamWatch time the first stream, thins it out and follows its counters to the end, and then
 * kills a second stream completely. The order matters, because both bonus checks read the same
 * running count of complete kills.
 */
using Vorax.Content.Enemies;

namespace Vorax.Scenarios;

public sealed partial class HordesScenario
{
    private const int StreamUnits = 30;

    /// <summary>
    /// Turns the stream about the vertical axis through Middle. The template must carry a
    /// VoraxEnemy, since callers use the result at once.
    /// </summary>
    private static VoraxEnemy Send(Template stream, float turn = 0) =>
        SimplePool.Spawn(stream, Middle, Maths.Euler(0, turn, 0)).Get<VoraxEnemy>()!;

    private IEnumerator<Wait> CheckStreams()
    {
        var stream = Send(StreamTemplates.Round);
        var watch = World.Create("Watch").Add<StreamWatch>();
        watch.Stream = stream;
        while (watch.Units < StreamUnits)
            yield return Wait.Frame;
        watch.Object.Destroy();
        Figure("stream_time", watch.Seconds, "seconds from the first unit to the last");
        // Thirty units have 29 gaps between them, so 2.9 seconds mean 0.1 second from one to the
        // next.
        Check("stream_time", Math.Abs(watch.Seconds - 2.9) < 0.05, "30 units must come in 2.9 seconds");
        Check("stream_explosive", watch.Explosive is [0, 10, 20], $"numbers 0, 10 and 20 must explode, not {string.Join(", ", watch.Explosive)}");

        // Some are shot, one is called away, the others get through.
        yield return Wait.Seconds(2);
        // Leaves out units with a kill sphere, whose blast could take neighbours along and upset
        // the account of five shot and one removed.
        var victims = stream.activeVoraxUnits.Where(static unit => unit.killSpherePrefab is null).Take(6).ToList();
        foreach (var unit in victims[1..])
            unit.Kill(player, DamageTypes.Projectile);
        victims[0].Despawn(silent: true);
        int[] account = [];
        stream.OnVoraxComplete += () => { };
        while (stream.isAlive)
        {
            // Taken anew in each frame, because the last reading before the stream ends is the one
            // that is checked. If 5 are shot, 1 is removed, 23 get through and 1 is still active,
            // the sum is 30.
            account = [stream.voraxUnitsKilled, stream.voraxUnitsPathCompleted, stream.voraxUnitsDespawned, stream.voraxUnitsActive];
            yield return Wait.Frame;
        }
        // The last to end is counted as the stream itself ends.
        Figure("stream_account", account.Sum(), "units killed, through, removed or the last to go");
        Check("stream_account", account.Sum() == StreamUnits && account is [5, _, 1, _], $"{string.Join(" ", account)}");
        Check("stream_bonus_withheld", ScoreManager.Instance!.completeKills == 0, "some got away");

        stream = Send(StreamTemplates.First);
        yield return Wait.Seconds(5);
        // The bonus is the difference from here, so the figure also holds the points for the
        // single units.
        long before = ScoreManager.Instance.enemyPoints;
        // Kills run over a copy, since a unit that dies may leave the active list.
        foreach (var unit in stream.activeVoraxUnits.ToList())
            unit.Kill(player, DamageTypes.Projectile);
        Figure("stream_bonus", ScoreManager.Instance.enemyPoints - before, "points for all of a stream");
        // The first stream must have left the count at 0, so 1 can come from this stream alone.
        Check("stream_bonus", ScoreManager.Instance.completeKills == 1 && !stream.isAlive, "nobody got away");
    }

    private IEnumerator<Wait> ShowStreams()
    {
        var stream = Send(StreamTemplates.Round);
        yield return Wait.Seconds(2.2f);
        var portal = Middle + new Vector3(0, 0, -112);
        LookFrom(portal + new Vector3(34, 6, -14), portal + new Vector3(-6, 0, 0));
        yield return Wait.Frame;
        Mark("portal");
        yield return Wait.Seconds(1.6f);
        LookAsPlayer(own: true);
        double end = World.Clock.Time + 5;
        while (World.Clock.Time < end && stream.isAlive)
        {
            // Picks the ninth unit from the front. With fewer than nine the result is null and the
            // pilot keeps his last goal.
            var ahead = stream.activeVoraxUnits.OrderByDescending(static unit => unit.pathRider!.pathPosition).ElementAtOrDefault(8);
            if (ahead is not null)
                pilot.Goal = ahead.Position + new Vector3(0, 3, 0);
            yield return Wait.Frame;
        }
        Mark("along");
        yield return Wait.Seconds(1);
        LookAsPlayer(own: false);
        LookFrom(Middle + new Vector3(0, 40, -230), Middle);
        yield return Wait.Frame;
        Mark("afar");
        yield return Wait.Frame;
    }
}
