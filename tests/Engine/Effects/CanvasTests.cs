/*
 * Checks what a canvas records and how panels in the world are ordered and hit. The first two
 * tests draw on the world's HUD and read back `Items`, which lasts until the next frame. The
 * others create `CanvasPanel` components and ask for their order or for the place where a ray
 * meets them.
 */
namespace Vorax.Tests;

public class CanvasTests
{
    [Fact]
    public void A_sheet_is_blank_in_every_new_frame()
    {
        using var world = new World();
        var canvas = world.Overlay.Hud;
        world.Frame(0.01f);
        canvas.Box(new Rect(0, 0, 10, 10), Color.White);
        Assert.Equal(1, canvas.Items.Length);
        world.Frame(0.01f);
        Assert.Equal(0, canvas.Items.Length);
    }

    [Fact]
    public void Scopes_move_fade_and_end()
    {
        using var world = new World();
        var canvas = world.Overlay.Hud;
        // The point (10, 0) is doubled to (20, 0), turned to (0, 20) and moved to (100, 70).
        // Nested fades multiply: 0.5 * 0.5 = 0.25. The circle after the scopes must show none of
        // this.
        using (canvas.Move(new Vector2(100, 50), scale: 2, degrees: 90, alpha: 0.5f))
        {
            using (canvas.Fade(0.5f))
                canvas.Circle(new Vector2(10, 0), 5, Color.White);
        }
        canvas.Circle(new Vector2(10, 0), 5, Color.White);
        var items = canvas.Items;
        Assert.Equal(100, items[0].Place.X, 0.001f);
        Assert.Equal(70, items[0].Place.Y, 0.001f);
        Assert.Equal(0.25f, items[0].From.A);
        Assert.Equal((new Vector2(10, 0), 1), (items[1].Place, items[1].From.A));
    }

    [Fact]
    public void What_was_made_first_lies_below_whenever_it_is_shown()
    {
        using var world = new World();
        var pane = world.Create("pane");
        // Hidden before it gets its panel, the pane is first shown after the button, yet must
        // still be listed before it.
        pane.SetActive(false);
        var glass = pane.Add<CanvasPanel>();
        var button = world.Create("button").Add<CanvasPanel>();
        pane.SetActive(true);
        Assert.Equal([glass, button], world.Effects.Panels);
    }

    [Fact]
    public void A_panel_tells_where_it_is_hit()
    {
        using var world = new World();
        var panel = world.Create("panel").Add<CanvasPanel>();
        panel.Size = new Vector2(2, 1);
        panel.Position = new Vector3(0, 0, 5);
        var place = panel.Hit(new Vector3(0.5f, 0.25f, 0), Vector3.UnitZ);
        // One unit is 1080 canvas units, counted from the top left: x is 1 + 0.5 and y is 0.5 -
        // 0.25 units from there.
        Assert.Equal(new Vector2(1080 * 1.5f, 1080 * 0.25f), place);
        Assert.Null(panel.Hit(Vector3.Zero, -Vector3.UnitZ));
    }
}
