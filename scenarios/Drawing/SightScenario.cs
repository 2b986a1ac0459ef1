/*
 * Measures how well enemies stand out. In each level all kinds hang before a camera that turns
 * through nine directions, and every view is drawn twice, with and without them. Pixels that
 * differ belong to an enemy, and their distance in colour from the surroundings gives its
 * contrast. The middle value over the directions is kept for each level, and Tell compares each
 * level with the middle one of that kind. Without measuring, the same views are only marked as
 * pictures.
 */
using Vorax.Content;
using Vorax.Content.Enemies;

namespace Vorax.Scenarios;

/// <summary>
/// Every kind of enemy at 200 metres before the ground of every level: how far the strongest part of it is from all colours around it.
/// </summary>
public sealed class SightScenario : Scenario
{
    private const float Away = 200;
    private const float Above = 90;
    private const float Pitch = 24;
    private const int Directions = 9;

    /// <summary>Metres around an enemy that nothing else may cover.</summary>
    private const float Width = 4;

    // Where they hang in the picture, as shares of it.
    private const int Columns = 7;
    /// <summary>
    /// Columns times rows give 21 places, one more than there are kinds.
    /// </summary>
    private const int Rows = 3;
    private const float Room = 0.8f;

    /// <summary>Pixels around an enemy in which its own light and its surroundings lie.</summary>
    private const int Reach = 24;

    /// <summary>Of the surroundings every third pixel in every third row tells enough.</summary>
    private const int Sampled = 3;

    /// <summary>Pixels of the strongest part.</summary>
    private const int Seen = 24;

    /// <summary>Share of the surroundings that may look like it.</summary>
    private const float Alike = 0.05f;

    /// <summary>A colour that can just be told from its neighbour.</summary>
    private const float Noticed = 0.02f;

    /// <summary>Of what the middle level reaches.</summary>
    private const float Least = 0.5f;

    /// <summary>
    /// The index decides the place in the picture. More kinds than places would hang two in the
    /// same spot, and two of the same name would break the dictionary in Try.
    /// </summary>
    private static readonly Template[] Kinds =
    [
        GruntTemplates.Grunt, BombardierTemplate.Template, SharpshooterTemplate.Template, ScorcherTemplate.Template, ZoidTemplate.Follower,
        RamTemplate.Template, StingerTemplate.Template, MechanicTemplate.Template, PointEaterTemplate.Template, BrainTemplates.Burr,
        BrainTemplates.Guard, GunPlatformTemplate.Template, ParticleTurretTemplate.Template, HiveTemplate.Template, GuardianTemplate.Template,
        WarheadTemplate.Template, ZombieGruntTemplate.Template, TracerTemplates.Golden,
        TracerTemplates.Tracer, TracerTemplates.Explosive,
    ];

    private readonly SmallEye eye = new(1280, 720);
    /// <summary>
    /// By the name of the kind, one middle contrast for each level in which it was seen.
    /// </summary>
    private readonly Dictionary<string, List<(float Contrast, string Level)>> found = [];
    /// <summary>
    /// Filled again for each enemy in Show, to save a new list every time.
    /// </summary>
    private readonly List<MeshRenderer> shown = [];
    /// <summary>
    /// The same view with and without the enemies. They are compared index by index, so both have
    /// to come from the same eye.
    /// </summary>
    private Vector3[] with = [];
    private Vector3[] without = [];
    private GameObject camera = null!;

    public override string Name => "sight";

    public override string About => "whether each kind of enemy is seen at 200 metres before the ground of each level";

    public override float Seconds => 100_000;

    public override void Build()
    {
        (with, without) = (eye.NewPicture(), eye.NewPicture());
        World.Scenes.Load(GameContent.FirstScene);
    }

    public override void Finish() => eye.Dispose();

    public override IEnumerator<Wait> Script()
    {
        var guest = new MatchGuest(World, Player);
        yield return Wait.Run(guest.WaitForMenu());
        var levels = LevelManager.Instance.adventureLevels.levelList.FindAll(level => Only is null || level.levelName.Contains(Only, StringComparison.Ordinal));
        if (IsShort)
            levels = [.. levels.DistinctBy(static level => level.levelEnvironment)];
        foreach (var level in levels)
        {
            yield return Wait.Run(guest.Enter(level));
            yield return Wait.Run(guest.GetReady());
            guest.Rig.invulnerable = true;
            yield return Wait.Run(Try(level.levelName));
        }
        // Without measuring nothing was found, and an empty result would pass the check.
        if (Measures)
            Tell();
    }

    /// <summary>
    /// One level: spawns every kind, views them in all directions, then removes them and keeps the
    /// middle contrast of each.
    /// </summary>
    private IEnumerator<Wait> Try(string level)
    {
        var bounds = SpawnManager.Instance!.spawnBounds;
        camera = World.Create("Camera");
        camera.Add<Camera>().Priority = 10;
        // 90 above the lowest point of the spawn bounds, over their centre.
        var place = bounds.Center with { Y = bounds.Center.Y - bounds.Size.Y / 2 + Above };
        var enemies = Kinds.Select(kind => SimplePool.Spawn(kind, place + Vector3.UnitY * Above, Quaternion.Identity)).ToArray();
        yield return Wait.Seconds(1.3f);
        var contrasts = Kinds.ToDictionary(static kind => kind.Name, static _ => new List<float>());
        for (int direction = 0; direction < Directions; direction++)
        {
            // Steps of 40 degrees, from 45 to 365. Multiplying before dividing keeps the whole
            // numbers exact.
            camera.SetPose(place, Maths.Euler(Pitch, 45 + direction * 360 / Directions, 0));
            // Whoever has been moved is seen there a frame later, and so is the sea before a view that has turned.
            for (int frame = 0; frame < 2; frame++)
            {
                Arrange(enemies, direction);
                yield return Wait.Frame;
            }
            // They may have drifted during the last frame, so they are set once more right before
            // the picture.
            Arrange(enemies, direction);
            if (!Measures)
            {
                Mark($"{level} {direction}");
                yield return Wait.Frame;
                continue;
            }
            // No frame passes between the two pictures, so that the enemies are all that differs.
            // They are shown again straight after, for the next direction.
            eye.Look(World, with);
            Show(enemies, isShown: false);
            eye.Look(World, without);
            Show(enemies, isShown: true);
            for (int i = 0; i < enemies.Length; i++)
            {
                if (!IsCovered(enemies[i].Position))
                    contrasts[Kinds[i].Name].Add(ContrastAt(i, direction));
            }
        }
        // Not every kind has to have this component; one without it is passed over.
        foreach (var enemy in enemies)
            enemy.Get<GrappleEnemy>()?.Despawn(silent: true);
        camera.Destroy();
        foreach (var (kind, seen) in contrasts)
        {
            // The middle of the sorted values, the upper one if their number is even: of 8 it is
            // the fifth. A kind that was covered in every direction gets no entry for this level.
            if (seen.Count > 0)
                (found.TryGetValue(kind, out var known) ? known : found[kind] = []).Add((seen.Order().ElementAt(seen.Count / 2), level));
        }
    }

    /// <summary>
    /// Sweeps a ball of radius 4 from the camera to the enemy, so ground that comes near the line
    /// of sight counts as well. Only the environment is asked, so enemies do not cover each other.
    /// </summary>
    private bool IsCovered(Vector3 place)
    {
        var way = place - camera.Position;
        return World.Physics.SphereCast(camera.Position, Width, Vector3.Normalize(way), out _, way.Length(), Layers.Mask(Layers.Environment));
    }

    private void Arrange(GameObject[] enemies, int direction)
    {
        var view = camera.Get<Camera>()!;
        for (int i = 0; i < enemies.Length; i++)
        {
            // The point at depth 1 only gives the direction. Made one long and then stretched, it
            // puts enemies at the edge as far away as those in the middle.
            var way = view.ViewportToWorld(PlaceOf(i, direction), 1) - camera.Position;
            var place = camera.Position + Vector3.Normalize(way) * Away;
            // Keeps its own movement from carrying it off its place.
            enemies[i].Get<EnemyAI>()?.Stop();
            enemies[i].SetPose(place, Maths.LookRotation(-way));
        }
    }

    // Each hangs in another place every time, so that none has the bright ground to itself.
    private static Vector2 PlaceOf(int index, int direction)
    {
        // Each direction moves everyone one column and one row on: kind 0 goes from place 0 to
        // place 8, which is column 1, row 1. The remainder wraps the last ones to the start.
        int place = (index + direction * (Columns + 1)) % (Columns * Rows);
        // Takes the middle of the cell and draws it towards the centre by Room. Place 8 comes to
        // (0.27, 0.5).
        return new Vector2(0.5f) + new Vector2((place % Columns + 0.5f) / Columns - 0.5f, (place / Columns + 0.5f) / Rows - 0.5f) * Room;
    }

    private void Show(GameObject[] enemies, bool isShown)
    {
        foreach (var enemy in enemies)
        {
            enemy.GetAllInChildren(shown);
            foreach (var renderer in shown)
                renderer.Enabled = isShown;
        }
    }

    /// <summary>
    /// Gives the mean contrast of the enemy's strongest pixels in a window of 49 by 49 around its
    /// place. Places keep far enough from the border for the window to stay inside the picture.
    /// </summary>
    private float ContrastAt(int index, int direction)
    {
        var place = PlaceOf(index, direction);
        var (x, y) = ((int)(place.X * eye.Width), (int)(place.Y * eye.Height));
        var around = new List<Vector3>();
        var changed = new List<Vector3>();
        for (int dy = -Reach; dy <= Reach; dy++)
        {
            for (int dx = -Reach; dx <= Reach; dx++)
            {
                int at = (y + dy) * eye.Width + x + dx;
                var behind = Perceived(without[at]);
                // From -24 to 24 this takes 17 steps each way, so 289 samples.
                if (dx % Sampled == 0 && dy % Sampled == 0)
                    around.Add(behind);
                var own = Perceived(with[at]);
                // A pixel counts as the enemy's, or its glow, if it changes noticeably when the
                // enemy is hidden.
                if (Vector3.Distance(own, behind) > Noticed)
                    changed.Add(own);
            }
        }
        // Of 289 samples 5 percent are 14, so a pixel's contrast is its distance to the fifteenth
        // nearest colour. A few like specks in the ground do not hide it.
        int alike = (int)(around.Count * Alike);
        float[] distances = new float[around.Count];
        var contrasts = new List<float>();
        foreach (var own in changed)
        {
            for (int i = 0; i < distances.Length; i++)
                distances[i] = Vector3.Distance(own, around[i]);
            Array.Sort(distances);
            contrasts.Add(distances[alike]);
        }
        // Divides by the full number even if fewer pixels changed, so a tiny enemy scores low: 6
        // pixels at 0.4 give 0.1, and none give 0.
        return contrasts.OrderDescending().Take(Seen).Sum() / Seen;
    }

    // Steps that look alike are alike in it: Oklab.
    private static Vector3 Perceived(Vector3 color)
    {
        // Oklab starts from linear light; the power of 2.2 comes close to undoing the screen's
        // curve.
        var light = new Vector3(MathF.Pow(color.X, 2.2f), MathF.Pow(color.Y, 2.2f), MathF.Pow(color.Z, 2.2f));
        float l = MathF.Cbrt(Vector3.Dot(light, new(0.4122f, 0.5363f, 0.0514f)));
        float m = MathF.Cbrt(Vector3.Dot(light, new(0.2119f, 0.6807f, 0.1074f)));
        float s = MathF.Cbrt(Vector3.Dot(light, new(0.0883f, 0.2817f, 0.63f)));
        // Lightness first, then the two colour axes. Their factors add up to 0, so greys have next
        // to no colour and differ in lightness alone.
        return new Vector3(
            0.2105f * l + 0.7936f * m - 0.0041f * s,
            1.978f * l - 2.4286f * m + 0.4506f * s,
            0.0259f * l + 0.7828f * m - 0.8087f * s);
    }

    private void Tell()
    {
        var hidden = new List<string>();
        foreach (var (kind, levels) in found)
        {
            // The kind's own middle level is the yardstick, so a kind that is faint everywhere is
            // not reported for that.
            float usual = levels.Select(static level => level.Contrast).Order().ElementAt(levels.Count / 2);
            // Tuples compare by contrast first, so this finds the weakest level along with its
            // name.
            var (least, where) = levels.Min();
            Figure($"contrast_{kind.Replace(' ', '_').ToLowerInvariant()}", least / usual, $"of the middle level's {usual:0.00}, in {where}");
            // With a usual contrast of 0.25, a level at 0.1 reaches 0.40 of it, less than half,
            // and is listed as hidden.
            hidden.AddRange(levels.Where(level => level.Contrast < usual * Least).Select(level => $"{kind} in {level.Level} ({level.Contrast / usual:0.00})"));
        }
        Figure("hidden_enemies", hidden.Count, "kinds and levels");
        Check("hidden_enemies", hidden.Count == 0, string.Join(", ", hidden));
    }
}
