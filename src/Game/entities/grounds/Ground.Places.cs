/*
 * Chooses places and directions for what is spawned, for the most part inside the ground's own
 * box. GetSpawnPosition turns each kind of position into a fixed point or hands it to one of the
 * random helpers, and GetRandomPositionAwayFromPlayer calls back into it for its tries. All draws
 * come from the one Rng of the current world, so a draw added, dropped or moved here shifts
 * whatever that Rng gives afterwards.
 */
namespace Vorax.Entities;

// Places in its box. The order in which chance is drawn is part of a level: the same seed gives the same places.
public partial class Ground
{
    /// <summary>
    /// Applied to the full size about the centre: a side from 0 to 100 leaves places from 15 to 85.
    /// </summary>
    private const float ReducedShare = 0.7f;
    private const float FarFromPlayer = 100;
    private const int TriesAwayFromPlayer = 50;

    private static Rng Chance => World.Current.Random;

    /// <summary>
    /// A position without an arm of its own gives the centre. Only the chosen arm runs, so fixed
    /// places draw no chance. An override also changes the tries of
    /// GetRandomPositionAwayFromPlayer, which asks for RandomReduced here.
    /// </summary>
    public virtual Vector3 GetSpawnPosition(SpawnWaveData.Position position)
    {
        var (min, max, center) = (box.Min, box.Max, box.Center);
        return position switch
        {
            SpawnWaveData.Position.Random => GetRandomPointInBounds(box),
            SpawnWaveData.Position.Corner1 => GetBoundsCorner(box, 0),
            SpawnWaveData.Position.Corner2 => GetBoundsCorner(box, 1),
            SpawnWaveData.Position.Corner3 => GetBoundsCorner(box, 2),
            SpawnWaveData.Position.Corner4 => GetBoundsCorner(box, 3),
            SpawnWaveData.Position.CornerRandom => GetBoundsCorner(box, Chance.Range(0, 4)),
            SpawnWaveData.Position.OnBounds => GetRandomPointOnBounds(box),
            SpawnWaveData.Position.OnBoundsFlat => GetRandomPointOnSides(),
            SpawnWaveData.Position.Left => center with { X = min.X },
            SpawnWaveData.Position.Right => center with { X = max.X },
            SpawnWaveData.Position.Front => center with { Z = max.Z },
            SpawnWaveData.Position.Back => center with { Z = min.Z },
            SpawnWaveData.Position.Top => center with { Y = max.Y },
            SpawnWaveData.Position.Bottom => center with { Y = min.Y },
            SpawnWaveData.Position.RandomReduced => GetRandomPointInBounds(new Bounds(center, box.Size * ReducedShare)),
            SpawnWaveData.Position.RandomReducedFarFromPlayer => GetRandomPositionAwayFromPlayer(FarFromPlayer),
            _ => center,
        };
    }

    /// <summary>A place farther from all players than that, or the farthest that was found.</summary>
    public Vector3 GetRandomPositionAwayFromPlayer(float minimumDistance)
    {
        // Returned only if no try lies at any distance from its nearest player.
        var best = NearestPlayer(box.Center);
        float bestDistance = 0;
        // The number of tries, and so of draws, depends on where the players are. With a minimum
        // of 100, distances of 40, 70 and 120 end at the third try; if 70 stays the greatest of
        // all fifty, that place is returned.
        for (int i = 0; i < TriesAwayFromPlayer; i++)
        {
            var place = GetSpawnPosition(SpawnWaveData.Position.RandomReduced);
            float distance = Vector3.Distance(NearestPlayer(place), place);
            if (distance > minimumDistance)
                return place;
            if (distance <= bestDistance)
                continue;
            bestDistance = distance;
            best = place;
        }
        return best;
    }

    /// <summary>
    /// Unit vectors. Whatever has no arm here, forward included, gives +Z, the side that
    /// GetSpawnPosition calls Front.
    /// </summary>
    public static Vector3 GetSpawnDirection(SpawnWaveData.Direction direction) => direction switch
    {
        SpawnWaveData.Direction.Backward => -Vector3.UnitZ,
        SpawnWaveData.Direction.Right => Vector3.UnitX,
        SpawnWaveData.Direction.Left => -Vector3.UnitX,
        SpawnWaveData.Direction.Up => Vector3.UnitY,
        SpawnWaveData.Direction.Down => -Vector3.UnitY,
        _ => Vector3.UnitZ,
    };

    public static Vector3 GetRandomPointInBounds(Bounds bounds)
    {
        // One draw for each axis, in the order x, y, z.
        float x = Chance.Range(bounds.Min.X, bounds.Max.X);
        float y = Chance.Range(bounds.Min.Y, bounds.Max.Y);
        float z = Chance.Range(bounds.Min.Z, bounds.Max.Z);
        return new Vector3(x, y, z);
    }

    /// <summary>The corners at half height, counted from 0; any other number gives the centre.</summary>
    public static Vector3 GetBoundsCorner(Bounds bounds, int cornerIndex)
    {
        float y = bounds.Center.Y;
        // Neighbouring numbers share a side. With x and z from -10 to 10 and y from 0 to 20,
        // corner 1 is (10, 10, -10).
        return cornerIndex switch
        {
            0 => new Vector3(bounds.Max.X, y, bounds.Max.Z),
            1 => new Vector3(bounds.Max.X, y, bounds.Min.Z),
            2 => new Vector3(bounds.Min.X, y, bounds.Min.Z),
            3 => new Vector3(bounds.Min.X, y, bounds.Max.Z),
            _ => bounds.Center,
        };
    }

    /// <summary>On any of the six faces.</summary>
    public static Vector3 GetRandomPointOnBounds(Bounds bounds)
    {
        var point = Vector3.Zero;
        // The axis that is held at one of its ends; the other two run freely. If it is 1, y is the
        // lowest or highest value and x and z lie anywhere between theirs. The size of a face
        // plays no part in the choice.
        int face = Chance.Range(0, 3);
        for (int axis = 0; axis < 3; axis++)
        {
            point[axis] = axis == face
                ? EitherEnd(bounds.Min[axis], bounds.Max[axis])
                : Chance.Range(bounds.Min[axis], bounds.Max[axis]);
        }
        return point;
    }

    /// <summary>A place that far away, held inside the box. The box grows and shrinks about the origin of the world.</summary>
    public static Vector3 GetNearbyPointInBounds(Bounds bounds, Vector3 point, float range, float boundsScale) =>
        Vector3.Min(Vector3.Max(point + Chance.OnUnitSphere * range, bounds.Min * boundsScale), bounds.Max * boundsScale);

    /// <summary>The same in its own box.</summary>
    public virtual Vector3 GetNearbyPoint(Vector3 point, float range, float boundsScale) => GetNearbyPointInBounds(box, point, range, boundsScale);

    public static float GetLengthOfLongestSideOnBounds(Bounds bounds) =>
        Math.Max(bounds.Size.X, Math.Max(bounds.Size.Y, bounds.Size.Z));

    private Vector3 GetRandomPointOnSides()
    {
        // The axis that runs freely while the other sits at an end: 0 gives a place on the front
        // or back, 1 on the left or right. Height stays at the centre.
        int free = Chance.Range(0, 2);
        float x = free == 0 ? Chance.Range(box.Min.X, box.Max.X) : EitherEnd(box.Min.X, box.Max.X);
        float z = free == 1 ? Chance.Range(box.Min.Z, box.Max.Z) : EitherEnd(box.Min.Z, box.Max.Z);
        return new Vector3(x, box.Center.Y, z);
    }

    private static float EitherEnd(float min, float max) => Chance.Range(0, 2) == 0 ? max : min;

    /// <summary>
    /// Without a manager or a player the origin of the world stands in, so distances are then
    /// measured from there.
    /// </summary>
    private static Vector3 NearestPlayer(Vector3 place) => EntityManager.Instance?.FindNearestPlayer(place)?.Position ?? Vector3.Zero;
}
