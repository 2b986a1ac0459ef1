using Vorax.Content.Match;

namespace Vorax.Content.Bosses;

/// <summary>On Easy, whoever is badly hurt finds health at a hook point before him, again and again.</summary>
public sealed class Mercy : Component
{
    private const float HealthOfHurt = 7;

    /// <summary>As far ahead as one still sees what it is.</summary>
    private const float Ahead = 70;
    private const float Above = 15;

    private float secondsBetween;
    private double next;

    /// <param name="seconds">At least, from one to the next.</param>
    public static Template Every(float seconds) => new("Mercy", root => root.Add<Mercy>().secondsBetween = seconds);

    protected override void OnFrame()
    {
        if (LevelSettings.difficulty != LevelSettings.Difficulty.Easy || Clock.Time < next || !BossFrame.mayFight)
            return;
        if (EntityManager.Instance?.player.OrNone() is not { isAlive: true, health: < HealthOfHurt } player || PlaceBefore(player) is not { } place)
            return;
        next = Clock.Time + secondsBetween;
        SimplePool.Spawn(Pickups.Health, place, Quaternion.Identity);
    }

    private static Vector3? PlaceBefore(GrapplePlayer player)
    {
        var wanted = player.Position + Maths.NormalizeSafely(player.hmdTransform.Forward with { Y = 0 }) * Ahead + Vector3.UnitY * Above;
        Vector3? nearest = null;
        foreach (var point in EntityManager.Instance!.hookPoints)
        {
            if (nearest is null || Vector3.DistanceSquared(point.Position, wanted) < Vector3.DistanceSquared(nearest.Value, wanted))
                nearest = point.Position;
        }
        return nearest;
    }
}
