/*
 * Takes a portrait of each enemy kind and then one picture of them all in a row. ShowKinds spawns
 * through Pose, waits for the enemy to appear in full, and uses Hold to stop it and set it in
 * place before the camera looks. Kinds sets the order of the portraits and of the row. Pose is
 * also how the squads are spawned.
 */
using Vorax.Content.Enemies;

namespace Vorax.Scenarios;

public sealed partial class HordesScenario
{
    private const float RowSpacing = 13;

    private static readonly Template[] Kinds =
    [
        GruntTemplates.Grunt, ZoidTemplate.Follower, RamTemplate.Template, StingerTemplate.Template, MechanicTemplate.Template,
        PointEaterTemplate.Template, BrainTemplates.Burr, BrainTemplates.Guard, GunPlatformTemplate.Template,
        ParticleTurretTemplate.Template, HiveTemplate.Template, BrainTemplates.Brain, TracerTemplates.Golden, FlyingCarTemplate.Template,
    ];

    /// <summary>Open air beside the decks.</summary>
    private static Vector3 Stage => Middle + new Vector3(0, 70, -60);

    private IEnumerator<Wait> ShowKinds()
    {
        foreach (var kind in Kinds)
        {
            var enemy = Pose(kind, Stage, Maths.Euler(-4, 205, 0));
            yield return Wait.Seconds(1.2f);
            // In 1.2 seconds the enemy may have moved, so it is put back before its bounds are
            // measured.
            Hold(enemy, Stage, Maths.Euler(-4, 205, 0));
            // The camera stands about 1.08 times this far off, so small and large kinds fill the
            // picture alike.
            float size = enemy.GetBounds().Size.Length();
            LookFrom(Stage + new Vector3(-0.3f, 0.25f, -0.9f) * size * 1.1f, Stage);
            yield return Wait.Frame;
            Mark(kind.Name.ToLowerInvariant());
            yield return Wait.Frame;
            enemy.Despawn(silent: true);
            Clear();
            yield return Wait.Frame;
        }

        // All of them from afar, each seen from another side.
        var row = new List<GrappleEnemy>();
        foreach (var kind in Kinds)
            row.Add(Pose(kind, Stage, Quaternion.Identity));
        yield return Wait.Seconds(1.2f);
        // Centres the row on Stage: 14 kinds stand from -84.5 to 84.5, which needs the 2f, as
        // whole numbers would shift the row. The facing goes through 130, 180 and 230 degrees in
        // turn.
        for (int i = 0; i < row.Count; i++)
            Hold(row[i], Stage + new Vector3((i - (Kinds.Length - 1) / 2f) * RowSpacing, 0, 0), Maths.Euler(0, 180 + 50 * (i % 3 - 1), 0));
        LookFrom(Stage - new Vector3(0, -5, 100), Stage);
        yield return Wait.Frame;
        Mark("kinds from afar");
        yield return Wait.Frame;
        // This is the flying car, as it stands last in Kinds; a kind added behind it would be
        // despawned here in its place.
        row[^1].Despawn(silent: true);
        Clear();
        yield return Wait.Frame;
    }

    /// <summary>
    /// The template must carry a GrappleEnemy, since callers use the result without a test for
    /// null.
    /// </summary>
    private static GrappleEnemy Pose(Template kind, Vector3 place, Quaternion facing) =>
        SimplePool.Spawn(kind, place, facing).Get<GrappleEnemy>()!;

    private static void Hold(GrappleEnemy enemy, Vector3 place, Quaternion facing)
    {
        (enemy as EnemyAI)?.Stop();
        enemy.Object.SetPose(place, facing);
        // Without this the trail would draw a streak from the old place to the new one.
        foreach (var trail in enemy.trailRenderers)
            trail.Clear();
    }
}
