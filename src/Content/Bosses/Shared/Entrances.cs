using Vorax.Content.Enemies;

namespace Vorax.Content.Bosses;

/// <summary>How bosses arrive: a gate opens, a shadow comes out of it, and the music begins. Who has won leaves the same way.</summary>
internal static class Entrances
{
    private const float GateOpens = 0.3f;
    private const float ComesOut = 1.5f;

    /// <summary>After the shadow has come out, until the music begins.</summary>
    private const float Silence = 0.6f;

    /// <summary>How long the gate stands open behind somebody who comes along a path.</summary>
    private const float Passage = 5.5f;
    private const float Rest = 1;

    /// <summary>On its way out: when its gate stands open, and when it has gone through.</summary>
    private const float GoesBack = 0.7f;
    private const float Gone = 1.3f;
    private const float GateCloses = 1.1f;

    /// <param name="name">Of the template.</param>
    /// <param name="color">In which it comes.</param>
    /// <param name="seconds">From the first spark to the moment when it is there.</param>
    /// <param name="gateScale">Compared with the gates of hordes, 14 metres across.</param>
    /// <param name="path">The way in, seen from where the boss is spawned; none: it grows on the spot.</param>
    public static Template Make(string name, Color color, float seconds, float gateScale, params SplinePoint[] path) =>
        new(name, root => Build(root, color, seconds, gateScale, path));

    /// <summary>For an entrance with more to it.</summary>
    public static void Build(GameObject root, Color color, float seconds, float gateScale, params ReadOnlySpan<SplinePoint> path)
    {
        var effect = root.Add<BossSpawnEffect>();
        effect.baseColor = color;
        var gate = Portals.Portal.Create(parent: root);
        gate.LocalScale = new Vector3(gateScale);
        effect.voraxPortal = gate.Get<VoraxPortal>();
        (effect.voraxPortal!.openOnInitialize, effect.voraxPortal.despawnOnClose) = (false, false);
        if (path.Length > 0)
        {
            effect.pathSpline = new GameObject("Way in", root).Add<Spline>();
            effect.pathSpline.SetPoints(path);
        }
        AddClip(root.Add<Animator>(), effect, seconds);
    }

    private static void AddClip(Animator animator, BossSpawnEffect effect, float seconds)
    {
        var alpha = Animated.Float(0, value => effect.overlayAlpha = value);
        var scale = Animated.Vector(Vector3.One, value => effect.scale = value);
        var grown = Curve.Through((0, 0), (ComesOut, 0), (ComesOut + 0.3f, 1), (seconds, 1));
        var arrive = new Clip(seconds + Rest)
            .Move(alpha, Curve.Through((0, 1), (ComesOut + Silence, 1), (ComesOut + Silence + 0.5f, 0)))
            .Move(scale, time => new Vector3(grown.Evaluate(time)))
            .Call(GateOpens, effect.OpenVoraxPortal)
            .Call(ComesOut, effect.StartPathSpline)
            .Call(ComesOut + Silence, effect.SilhouetteCleared)
            .Call(Math.Min(ComesOut + Passage, seconds - 0.1f), effect.CloseVoraxPortal)
            .Call(seconds, effect.SpawnComplete)
            .CallAtEnd(effect.AnimationComplete);
        var shrunk = Curve.Through((0, 1), (GoesBack, 1), (Gone, 0));
        var leave = new Clip(Gone + GateCloses)
            .Move(alpha, Curve.Through((0, 0), (GoesBack, 1)))
            .Move(scale, time => new Vector3(shrunk.Evaluate(time)))
            .Call(0, effect.OpenVoraxPortal)
            .Call(Gone, effect.CloseVoraxPortal)
            .Call(Gone, effect.SpawnComplete)
            .CallAtEnd(effect.AnimationComplete);
        var waiting = animator.Base.State("Waiting");
        waiting.To(animator.Base.State("In", arrive)).On("Spawn In");
        waiting.To(animator.Base.State("Out", leave)).On("Spawn Out");
    }
}
