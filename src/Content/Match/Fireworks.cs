namespace Vorax.Content.Match;

/// <summary>Behind the review of a match that was won, and over a skyline for whoever looks there.</summary>
internal static class Fireworks
{
    private const float Burning = 2.5f;
    private const int Stars = 170;
    private const int DistantStars = 60;
    private const float DistantSize = 2.2f;

    /// <summary>From where the player stands: the shells burst above the boards.</summary>
    private static readonly Vector3 Place = new(0, -45, 190);

    private static readonly Template[] Shells = [Make(MenuColors.Gold, true), Make(MenuColors.Light, true), Make(MenuColors.Danger, true)];

    /// <summary>As many as burn at once.</summary>
    public static IEnumerable<PooledPrefab> Pooled => Shells.Select(static shell => new PooledPrefab(shell, 4));

    public static FireworksLauncher Add(GameObject match, Vector3 start, Quaternion turn)
    {
        var launcher = new GameObject("Fireworks", match) { LocalPosition = start + Vector3.Transform(Place, turn) }.Add<FireworksLauncher>();
        launcher.shellPrefabs.AddRange(Shells);
        launcher.minTimeBetweenShellSets = 0.6f;
        launcher.maxTimeBetweenShellSets = 1.6f;
        return launcher;
    }

    /// <summary>Far away, silent, and now and then.</summary>
    public static void Build(Vector3 place, params ReadOnlySpan<Color> colors)
    {
        var launcher = new GameObject("Distant fireworks") { LocalPosition = place }.Add<FireworksLauncher>();
        var preload = launcher.Object.Add<PreloadOnStart>();
        foreach (var color in colors)
        {
            var shell = Make(color, isHeard: false);
            launcher.shellPrefabs.Add(shell);
            preload.Add(shell, 3);
        }
        launcher.minTimeBetweenShellSets = 1.5f;
        launcher.maxTimeBetweenShellSets = 5;
        launcher.playOnLoad = true;
        launcher.Object.Enter();
    }

    private static Template Make(Color color, bool isHeard) => new("Fireworks shell", root =>
    {
        var shell = root.Add<FireworksShell>();
        shell.gravityModifier = 0.4f;
        shell.despawnAfterDelay = root.Add<DespawnAfterDelay>();
        shell.despawnAfterDelay.delay = Burning;
        shell.despawnAfterDelay.Enabled = false;

        var trail = root.Add<TrailRenderer>();
        trail.Time = 0.6f;
        trail.Width = Curve.Linear(0, 0.9f, 1, 0);
        trail.Colors = new ColorGradient(color.Lit(2), color.WithAlpha(0));

        shell.explosion = new GameObject("Explosion", root);
        EffectLibrary.Flash(shell.explosion, color, 45);
        AddStars(shell.explosion, color, isHeard ? Stars : DistantStars);
        if (isHeard)
            shell.explosion.Add<Bang>();
        else
            shell.explosion.LocalScale = new Vector3(DistantSize);
        shell.explosion.SetActive(false);
    });

    private static void AddStars(GameObject explosion, Color color, int count)
    {
        var stars = EffectLibrary.Burst(explosion, color, count, 64, 3.2f);
        stars.Look = ParticleLook.Spark;
        stars.Stretch = 0.11f;
        stars.Speed = new Spread(52, 66);
        stars.Life = new Spread(1.4f, 2.4f);
        stars.Drag = 1.4f;
        stars.Gravity = new(0, -7, 0);
    }

    private sealed class Bang : Component
    {
        protected override void OnEnable() => World.Sound.Post("Player_UI_Play_GrenadeLaunch_Explosion", Object);
    }
}
