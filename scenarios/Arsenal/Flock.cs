using Vorax.Content.Enemies;

namespace Vorax.Scenarios;

/// <summary>A way of flying together that asks for one weapon: how many, how tough, how far and how they move.</summary>
/// <param name="Weapon">The one that should be best against it.</param>
/// <param name="Size">How many fly at a time.</param>
/// <param name="Health">Of each.</param>
/// <param name="Distance">Metres from the player to their middle.</param>
/// <param name="Place">Where one stands at first, from the middle.</param>
/// <param name="Velocity">How it moves after so many seconds.</param>
internal sealed record Flock(
    PlayerHand.HandObjects Weapon, int Size, float Health, float Distance, Func<int, Vector3> Place, Func<int, float, Vector3> Velocity)
{
    private static readonly Rng Chance = new(7);
    private static readonly Vector3[] Scattered = [.. Enumerable.Range(0, 100).Select(static _ => Chance.InsideUnitSphere)];

    public static readonly Flock[] All =
    [
        // A bunch far away that turns now and then.
        new(PlayerHand.HandObjects.ChargeUpGun, 7, 1, 130, Bunch, static (_, time) => new Vector3((int)(time / 5) % 2 * 24 - 12, 0, 0)),
        // One behind the other, as they come out of a portal.
        new(PlayerHand.HandObjects.LaserGun, 12, 6, 170, static i => new Vector3(0, 0, i * 15 - 90), static (_, _) => new Vector3(0, 0, 5)),
        // Near, loose and restless.
        new(PlayerHand.HandObjects.LightningGun, 24, 3, 42, static i => Scattered[i] * 34, static (i, time) => Sway(i, time * 1.6f) * 34),
        // Alone, quick, and never where one aims.
        new(PlayerHand.HandObjects.MissileLauncher, 3, 14, 140, static i => new Vector3(i * 45 - 45, i % 2 * 20, 0), static (i, time) => Dart(i, time) * 40),
        // Tough ones in a heap.
        new(PlayerHand.HandObjects.GrenadeLauncher, 14, 10, 80, static i => Scattered[i] * 9, static (_, _) => new Vector3(-5, 0, 0)),
        // A horde of giants.
        new(PlayerHand.HandObjects.BlackHoleGun, 60, 40, 110, static i => Scattered[i] * 38, static (i, time) => Sway(i, time * 0.6f) * 5),
    ];

    // One in the middle and six around it.
    private static Vector3 Bunch(int i) => i == 0 ? default : SpawnFormationUtilities.GetUniformPointOnCircle(i, 6) * 3.5f;

    private static Vector3 Sway(int i, float time) => Maths.NormalizeSafely(Vector3.Cross(Scattered[i], Vector3.UnitY)) * MathF.Cos(time + i);

    private static Vector3 Dart(int i, float time) => Scattered[(i * 17 + (int)(time / 0.7f)) % Scattered.Length] with { Z = 0 };
}
