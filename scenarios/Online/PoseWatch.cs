/*
 * Look notes each frame where the server's enemies are and at what time, in one queue for each id.
 * For those that the client has as well, it works out where the enemy was at the client's
 * ShownTime and adds the distance to Errors. An enemy is taken up while alive and followed until
 * the server no longer has it.
 */
namespace Vorax.Scenarios;

/// <summary>Compares where a client shows enemies with where they truly were at the moment that it shows.</summary>
internal sealed class PoseWatch
{
    /// <summary>Moments that are kept of each.</summary>
    private const int Kept = 80;

    private readonly Dictionary<uint, Queue<(double Time, Vector3 Place)>> followed = [];

    public Samples Errors { get; } = new();

    /// <summary>Call it once a frame.</summary>
    public void Look(World server, World client)
    {
        double now = server.Network!.Time;
        foreach (var thing in server.Network.Objects)
        {
            if (thing.Get<EnemyAI>() is { isAlive: true })
                followed.TryAdd(thing.NetId, new Queue<(double, Vector3)>(Kept));
        }
        foreach (var (id, path) in followed)
        {
            if (server.Network.Find(id) is not { } truth)
            {
                // A Dictionary allows removal while it is enumerated, but not adding; new enemies
                // are therefore added in the loop before.
                followed.Remove(id);
                continue;
            }
            if (path.Count == Kept)
                path.Dequeue();
            path.Enqueue((now, truth.Position));
            if (client.Network?.Find(id)?.Get<NetworkPose>() is { } pose && PlaceAt(path, pose.ShownTime) is { } place)
                Errors.Add(Vector3.Distance(pose.Position, place));
        }
    }

    private static Vector3? PlaceAt(Queue<(double Time, Vector3 Place)> path, double time)
    {
        (double Time, Vector3 Place)? before = null;
        foreach (var after in path)
        {
            // Interpolates between the two moments around the time: between 1.0 and 1.1, a time of
            // 1.075 lies 0.75 of the way. A time not after the oldest moment or beyond the newest
            // gives null, and no error is counted.
            if (after.Time >= time)
                return before is { } last ? Vector3.Lerp(last.Place, after.Place, (float)((time - last.Time) / (after.Time - last.Time))) : null;
            before = after;
        }
        return null;
    }
}
