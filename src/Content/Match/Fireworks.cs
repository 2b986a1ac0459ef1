using System.Numerics;
using Vorax.Campaign;
using Vorax.Engine;

namespace Vorax.Content.Match;

/// <summary>Behind the review of a match that was won.</summary>
internal static class Fireworks
{
    private const float Burning = 2.5f;

    /// <summary>From where the player stands: the shells burst above the boards.</summary>
    private static readonly Vector3 Place = new(0, -45, 190);

    private static readonly Template[] Shells = [Make(MenuColors.Gold), Make(MenuColors.Light), Make(MenuColors.Danger)];

    /// <summary>As many as burn at once.</summary>
    public static IEnumerable<PooledPrefab> Pooled => Shells.Select(static shell => new PooledPrefab(shell, 4));

    public static FireworksLauncher Add(GameObject match, Vector3 start)
    {
        var launcher = new GameObject("Fireworks", match) { LocalPosition = start + Place }.Add<FireworksLauncher>();
        launcher.shellPrefabs.AddRange(Shells);
        launcher.minTimeBetweenShellSets = 0.6f;
        launcher.maxTimeBetweenShellSets = 1.6f;
        return launcher;
    }

    private static Template Make(Color color) => new("Fireworks shell", root =>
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
        AddStars(shell.explosion, color);
        shell.explosion.Add<Bang>();
        shell.explosion.SetActive(false);
    });

    private static void AddStars(GameObject explosion, Color color)
    {
        var stars = EffectLibrary.Burst(explosion, color, 170, 64, 3.2f);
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
