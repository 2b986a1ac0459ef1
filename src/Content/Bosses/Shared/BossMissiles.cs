using Vorax.Content.Enemies;
using static Vorax.Content.Enemies.EnemyMeshes;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Bosses;

/// <summary>What missiles of bosses have in common.</summary>
internal static class BossMissiles
{
    /// <param name="root">Of the missile.</param>
    /// <param name="look">Of the missile.</param>
    /// <param name="range">How far it harms.</param>
    /// <param name="blast">Seen where it goes off.</param>
    /// <param name="speed">Metres a second.</param>
    /// <param name="turning">How well it follows the player.</param>
    public static Missile Add(GameObject root, EnemyLook look, float range, Template blast, float speed, float turning)
    {
        var missile = Missiles.AddOfEnemy<Missile>(root, look, range);
        missile.explosionPrefab = blast;
        missile.movementDelay = 0.1f;
        missile.targetSeekDelay = 0.25f;
        missile.spawnOut = false;
        missile.onInitialize.Add(() => Slow(missile));
        var flight = missile.Get<MovementController>()!.movementSettings;
        (flight.moveSpeed, flight.rotationSpeed) = (speed, turning);
        return missile;
    }

    public static Mesh Rocket(float size, Color color)
    {
        var form = new MeshBuilder();
        form.At(Vector3.Zero, scale: size)
            .Paint(Hull).Lathe(new(0, 0, -1.5f), new(0, 0, 1.8f), 7, new(0.3f, 0), new(0.5f, 0.1f), new(0.5f, 0.62f), new(0.36f, 0.82f), new(0, 1))
            .Paint(Shining(color)).Torus(new(0, 0, 0.6f), Vector3.UnitZ, 0.5f, 0.1f, 10, 4)
            .Paint(Shining(White)).Cone(new(0, 0, -1.45f), new(0, 0, -1.9f), 0.32f, 0.1f, 6);
        return form.Around(Vector3.UnitZ, 4, static part => part.Paint(Plate).Crystal(new(0, 0.4f, -0.4f), new(0, 1.3f, -1.8f), 0.22f, 4, 0.4f)).Build("Rocket");
    }

    // On Hard bosses throw more; as fast as other missiles there, hardly any of them would miss.
    private static void Slow(Missile missile)
    {
        if (missile.Get<MovementController>() is { moveSpeedMultiplier: > 1 } flight)
            flight.moveSpeedMultiplier = 1;
    }
}
