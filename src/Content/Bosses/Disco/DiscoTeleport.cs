using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Bosses;

/// <summary>How the dancer leaves and comes: a column of light that he is drawn into, or steps out of.</summary>
internal static class DiscoTeleport
{
    private const float Length = 0.6f;
    private const float Afterglow = 1.6f;

    public static readonly Template Template = new("Disco teleport", static root =>
    {
        var effect = root.Add<TeleportEffect>();
        EffectLibrary.Flash(root, Electric, 60);
        EffectLibrary.Shockwave(root, Violet, 46, 0.7f);
        EffectLibrary.Sparks(root, Electric, 60, 70);
        EffectLibrary.Burst(root, Rose, 24, 46, 2.4f);
        var column = new GameObject("Column", root).Add<LineRenderer>();
        column.UsesWorldSpace = false;
        column.Width = Curve.Constant(1);
        column.Colors = new ColorGradient((0, Violet.WithAlpha(0)), (0.5f, Electric.Lit(4)), (1, Violet.WithAlpha(0)));
        column.SetPoints([new(0, -140, 0), new(0, -40, 0), Vector3.Zero, new(0, 40, 0), new(0, 140, 0)]);
        AddClips(root.Add<Animator>(), effect, column);
    });

    private static void AddClips(Animator animator, TeleportEffect effect, LineRenderer column)
    {
        var scale = Animated.Vector(Vector3.One, value => effect.scale = value);
        var width = Animated.Float(0, value => column.WidthFactor = value);
        // Whole until it goes quickly: shots may still find it.
        var wide = Curve.Through((0, 1), (0.25f, 1), (0.33f, 1.25f), (Length, 0));
        var tall = Curve.Through((0, 1), (0.25f, 1), (0.45f, 1.7f), (Length, 0));
        var light = Curve.Through((0, 0), (0.3f, 9), (0.6f, 16), (Afterglow, 0));
        var leave = new Clip(Afterglow)
            .Move(scale, time => new Vector3(wide.Evaluate(time), tall.Evaluate(time), wide.Evaluate(time)))
            .Move(width, light)
            .Call(Length, effect.EffectComplete)
            .CallAtEnd(effect.AnimationComplete);
        var arrive = new Clip(Afterglow)
            .Move(scale, time => new Vector3(wide.Evaluate(Length - time), tall.Evaluate(Length - time), wide.Evaluate(Length - time)))
            .Move(width, light)
            .Call(Length, effect.EffectComplete)
            .CallAtEnd(effect.AnimationComplete);
        var waiting = animator.Base.State("Waiting");
        waiting.To(animator.Base.State("In", leave)).On("In");
        waiting.To(animator.Base.State("Out", arrive)).On("Out");
    }
}
