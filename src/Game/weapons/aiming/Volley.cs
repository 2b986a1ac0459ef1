namespace Vorax.Weapons;

/// <summary>Where the projectiles of one shot fly: one straight ahead and the others on one ring around it, or two.</summary>
public static class Volley
{
    private const int ProjectilesOnInnerRing = 6;

    /// <summary>Replaces what a list holds by the directions of a volley. A single projectile strays instead.</summary>
    public static void Aim(List<Vector3> directions, GameObject barrel, int count, float spread)
    {
        directions.Clear();
        if (count == 1)
        {
            directions.Add(Scatter.OfProjectile(barrel, spread));
            return;
        }
        directions.Add(barrel.Forward);
        if (count <= 1)
            return;
        float deviation = Scatter.Deviation(spread);
        bool hasOuterRing = count > ProjectilesOnInnerRing;
        AddRing(directions, barrel, Math.Min(count - 1, ProjectilesOnInnerRing), hasOuterRing ? deviation / 2 : deviation);
        if (hasOuterRing)
            AddRing(directions, barrel, count - ProjectilesOnInnerRing, deviation);
    }

    /// <summary>How many leave the barrel: the outer ring has one more.</summary>
    public static int SizeOf(int count) => count > ProjectilesOnInnerRing ? count + 1 : Math.Max(count, 1);

    private static void AddRing(List<Vector3> directions, GameObject barrel, int count, float deviation)
    {
        var (forward, right, up) = (barrel.Forward, barrel.Right, barrel.Up);
        for (int i = 0; i < count; i++)
        {
            var point = SpawnFormationUtilities.GetUniformPointOnCircle(i, count);
            directions.Add(forward + (right * point.X + up * point.Y) * deviation);
        }
    }
}
