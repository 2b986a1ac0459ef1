using Vorax.Content.Menus;

namespace Vorax.Scenarios;

/// <summary>Finds what stands on a pane of glass and is hidden by it.</summary>
internal static class CoveredPanels
{
    /// <summary>Metres: what lies farther behind does not stand on the glass.</summary>
    private const float Near = 0.6f;

    public static List<string> In(World world)
    {
        var panes = new List<GlassPanel>();
        world.FindAll(panes);
        var all = world.Effects.Panels;
        var covered = new List<string>();
        foreach (var pane in panes)
        {
            var glass = pane.Face.Get<CanvasPanel>()!;
            if (!glass.ActiveAndEnabled)
                continue;
            // What is drawn before the glass lies below it.
            for (int i = 0; i < all.Count && all[i] != glass; i++)
            {
                if (all[i].IsOnTop && all[i].FrontOrder == glass.FrontOrder && StandsOn(pane, all[i]))
                    covered.Add($"{NameOf(all[i])} by {NameOf(glass)}");
            }
        }
        return covered;
    }

    /// <summary>A panel and the thing that it shows.</summary>
    public static string NameOf(CanvasPanel panel) => $"{panel.Object.Parent?.Parent?.Name}/{panel.Object.Parent?.Name}";

    private static bool StandsOn(GlassPanel pane, CanvasPanel panel)
    {
        var place = pane.Object.InverseTransformPoint(panel.Object.Parent?.Position ?? panel.Position);
        float upper = pane.Size.Y / 2 + pane.Above;
        float lower = -pane.Size.Y / 2 - pane.Below;
        return MathF.Abs(place.X) < pane.Size.X / 2 && place.Y < upper && place.Y > lower && MathF.Abs(place.Z) < Near;
    }
}
