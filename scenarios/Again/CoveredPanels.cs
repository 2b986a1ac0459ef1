using Vorax.Content.Match;
using Vorax.Content.Menus;

namespace Vorax.Scenarios;

/// <summary>Finds what stands on a pane of glass and is hidden by it.</summary>
internal static class CoveredPanels
{
    /// <summary>Metres: what lies farther behind does not stand on the glass.</summary>
    private const float Near = 0.6f;

    public static List<string> In(World world)
    {
        var covered = new List<string>();
        var panes = new List<GlassPanel>();
        world.FindAll(panes);
        foreach (var pane in panes)
        {
            var size = pane.Size / 2;
            AddCovered(covered, world, pane.Face.Get<CanvasPanel>()!, pane.Object, upper: size.Y + pane.Above, lower: -size.Y - pane.Below, size.X);
        }
        var boards = new List<Board.Backdrop>();
        world.FindAll(boards);
        foreach (var board in boards)
        {
            var glass = board.Get<CanvasPanel>()!;
            AddCovered(covered, world, glass, board.Object, upper: glass.Size.Y / 2, lower: -glass.Size.Y / 2, glass.Size.X / 2);
        }
        return covered;
    }

    /// <summary>A panel and the thing that it shows.</summary>
    public static string NameOf(CanvasPanel panel) => $"{panel.Object.Parent?.Parent?.Name}/{panel.Object.Parent?.Name}";

    // What is drawn before the glass lies below it.
    private static void AddCovered(List<string> covered, World world, CanvasPanel glass, GameObject pane, float upper, float lower, float aside)
    {
        var all = world.Effects.Panels;
        for (int i = 0; glass.ActiveAndEnabled && i < all.Count && all[i] != glass; i++)
        {
            var panel = all[i];
            if (!panel.IsOnTop || panel.FrontOrder != glass.FrontOrder)
                continue;
            var place = pane.InverseTransformPoint(panel.Object.Parent?.Position ?? panel.Position);
            if (MathF.Abs(place.X) < aside && place.Y < upper && place.Y > lower && MathF.Abs(place.Z) < Near)
                covered.Add($"{NameOf(panel)} by {NameOf(glass)}");
        }
    }
}
