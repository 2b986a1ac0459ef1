namespace Vorax.Content.Bosses;

internal static class AimLine
{
    /// <summary>A line where a beam is going to be, and light that gathers.</summary>
    public static Template Make(string name, Color color, float width, float light, float reach) => new(name, root =>
    {
        EffectLibrary.Gather(root, color, light);
        var line = root.Add<LineRenderer>();
        line.UsesWorldSpace = false;
        line.Width = Curve.Constant(width);
        line.Colors = new ColorGradient(color.Lit(2.5f), color.Lit(1.2f).WithAlpha(0.6f));
        line.SetPoints([Vector3.Zero, new Vector3(0, 0, reach)]);
    });
}
