#if DEBUG

namespace Vorax.Content.Sandbox;

/// <summary>
/// For those who build the game, and only in their builds: a lock behind the start. Shot, it brings up three discs, and their right
/// order opens everything.
/// </summary>
internal static class HiddenPanel
{
    private const float Between = 12;

    /// <summary>Beside the pillar that the runway hangs on.</summary>
    private static readonly Vector3 BehindStart = new(37, 6, -55);

    private static readonly Icon[] Signs = [Icons.Star, Icons.Heart, Icons.Bolt];

    /// <summary>Star, bolt, bolt, heart.</summary>
    private static readonly int[] Order = [0, 2, 2, 1];

    public static void AddTo(GameObject board)
    {
        var panel = new GameObject("Hidden panel", board) { LocalPosition = BehindStart };
        var discs = new GameObject("Discs", panel);
        var toggle = panel.Add<HiddenDebugModeToggle>();
        var activator = AddDisc(panel, Vector3.Zero, Icons.Lock);
        toggle.activator = activator;
        toggle.passwordEnemies = [.. Signs.Select((sign, i) => AddDisc(discs, new Vector3((i - 1) * Between, Between, 0), sign))];
        toggle.enemyPasswordSequence = [.. Order.Select(i => toggle.passwordEnemies[i])];
        activator.onDamaged.Add(_ => toggle.SetActive(true));
        AddMotion(panel, discs);
    }

    private static HitTarget AddDisc(GameObject on, Vector3 place, Icon sign)
    {
        var icon = SandboxToken.Add(on, place);
        SandboxToken.Show(icon, sign);
        var target = icon.Get<HitTarget>()!;
        target.onDamaged.Add(_ => icon.Click());
        return target;
    }

    private static void AddMotion(GameObject panel, GameObject discs)
    {
        var shown = Animated.Switch(false, discs.SetActive);
        var animator = panel.Add<Animator>();
        var closed = animator.Base.State("Closed", new Clip(0.1f).Move(shown, static _ => false));
        var open = animator.Base.State("Open", new Clip(0.1f).Move(shown, static _ => true));
        closed.To(open).When("isActive");
        open.To(closed).WhenNot("isActive");
    }
}
#endif
