namespace Vorax.Multiplayer;

/// <summary>What somebody at the end of a line sees: everything as it was a while ago.</summary>
public static class Sight
{
    /// <summary>Beside his way there, an enemy is shown so much later; a player has a way of his own besides.</summary>
    private const double LateForEnemies = 0.065;
    private const double LateForPlayers = 0.11;

    /// <summary>Whoever is farther away has to lead his shots.</summary>
    private const double LongestRoundTrip = 0.25;

    /// <summary>So far a moment that he names may lie from the expected one.</summary>
    private const double Tolerance = 0.1;

    /// <summary>Share of somebody's size: with less he is about to vanish.</summary>
    private const float Vanishing = 0.1f;

    /// <summary>Seconds that a step of an age stands for.</summary>
    private const double AgeStep = 0.0001;

    /// <summary>On a client: how old the shown place of something is.</summary>
    public static ushort AgeOf(NetworkIdentity thing, double time)
    {
        double shown = PoseOf(thing) is { ShownTime: > 0 } pose ? pose.ShownTime : time;
        return (ushort)Math.Clamp(Math.Round((time - shown) / AgeStep), 0, ushort.MaxValue);
    }

    /// <summary>On a server: the moment that he saw at that time.</summary>
    /// <param name="viewer">None: nobody far away.</param>
    /// <param name="age">As he names it; held near the expected one.</param>
    public static double MomentOf(Connection? viewer, NetworkIdentity thing, double time, ushort? age = null)
    {
        if (viewer is null)
            return time;
        double expected = WayTo(viewer) + (thing.Owner is { } owner ? WayTo(owner) + LateForPlayers : LateForEnemies);
        return time - (age is { } named ? Math.Clamp(named * AgeStep, expected - Tolerance, expected + Tolerance) : expected);
    }

    /// <summary>How much later than the server somebody sees what hangs on an enemy.</summary>
    public static double LateFor(Connection? viewer) => viewer is null ? 0 : WayTo(viewer) + LateForEnemies;

    /// <summary>Whom a beam of his meets as he sees them, the nearest first.</summary>
    public static void Along(Connection? viewer, in Way line, float radius, List<BodyReference> found)
    {
        found.Clear();
        Distances.Clear();
        foreach (var thing in World.Current.Network?.Objects ?? [])
        {
            if (thing.Get<PlayerEntity>() is not { isAlive: true } entity)
                continue;
            if (entity is not VoraxEnemy stream)
            {
                Take(entity, new BodyReference(thing, 0), MomentOf(viewer, thing, line.Start), line, radius, found);
                continue;
            }
            // Its units are where everybody sees them.
            foreach (var unit in stream.activeVoraxUnits)
                Take(unit, new BodyReference(thing, (ushort)unit.number), line.Start, line, radius, found);
        }
    }

    /// <summary>Who that is on this machine, if he is here.</summary>
    public static PlayerEntity? Find(in BodyReference body) =>
        body.Number > 0 ? body.Host.Target?.Get<IBodies>()?.Find(body.Number) : body.Host.Target?.Get<PlayerEntity>();

    private static void Take(PlayerEntity entity, in BodyReference name, double moment, in Way line, float radius, List<BodyReference> found)
    {
        if (name.Host.Target?.PlaceAt(moment, name.Number) is not { } there)
            return;
        line.MomentAt(there.Position, out float beside);
        if (beside > radius + ReachOf(entity))
            return;
        float distance = Vector3.DistanceSquared(line.From, there.Position);
        var distances = Distances;
        int place = distances.Count;
        while (place > 0 && distances[place - 1] > distance)
            place--;
        distances.Insert(place, distance);
        found.Insert(place, name);
    }

    /// <summary>The farthest corner of all that can be hit of somebody, from his place.</summary>
    public static float ReachOf(PlayerEntity entity)
    {
        var shapes = Shapes;
        shapes.Clear();
        entity.Object.GetAllInChildren(shapes);
        float reach = 0;
        foreach (var shape in shapes)
        {
            if (!shape.IsTrigger && shape.Enabled)
                reach = Math.Max(reach, Vector3.Distance(shape.Bounds.Center, entity.Position) + shape.Bounds.Size.Length() / 2);
        }
        // Whoever vanishes has no size any more, and was hit when he still had one.
        return entity is GrappleEnemy enemy && reach < enemy.extent * Vanishing ? enemy.extent : reach;
    }

    private static List<float> Distances => World.Current.Shared<Room>().Distances;

    private static List<Collider> Shapes => World.Current.Shared<Room>().Shapes;

    private static double WayTo(Connection viewer) => Math.Min(viewer.RoundTrip, LongestRoundTrip) / 2;

    private static NetworkPose? PoseOf(NetworkIdentity thing) => thing.Get<NetworkPose>() ?? (thing.Host is { } host ? PoseOf(host) : null);

    private sealed class Room
    {
        public readonly List<float> Distances = [];
        public readonly List<Collider> Shapes = [];
    }
}
