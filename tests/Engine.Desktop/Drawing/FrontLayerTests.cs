using Vorax.Engine.Desktop;

namespace Vorax.Tests;

public class FrontLayerTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Models_stand_before_the_panels_of_their_layer_and_below_the_next(bool isSmall)
    {
        var pace = new Pace();
        for (int i = 0; isSmall && i < 60; i++)
            pace.Learn(300, 300);
        using var shot = new Shot(pace);
        var world = shot.World;
        shot.Put(Shot.Paint("#FFFFFF"), new Vector3(0, 0, 1.2f), 0.4f);
        var screen = AddSheet(world, 0, Vector2.Zero, new Vector2(4, 4), "#0000A0");
        screen.Hold(shot.Put(Shot.Paint("#A00000"), new Vector3(-1, 0, 5), 1.5f).Object);
        AddSheet(world, 1, new Vector2(0, -1), new Vector2(4, 2), "#00A000");
        shot.Take();
        AssertNear((0, 0, 160), shot.At(0, 0.2f));
        AssertNear((160, 0, 0), shot.At(-0.2f, 0.08f));
        AssertNear((0, 160, 0), shot.At(-0.2f, -0.08f));
    }

    private static FrontLayer AddSheet(World world, int order, Vector2 place, Vector2 size, string color)
    {
        var layer = world.Create("Layer").Add<FrontLayer>();
        layer.Order = order;
        layer.Position = new Vector3(place, 4);
        var sheet = layer.Object.Add<CanvasPanel>();
        sheet.Size = size;
        sheet.IsOnTop = true;
        layer.Object.Add<Fill>().Color = Color.Hex(color);
        return layer;
    }

    private static void AssertNear((int R, int G, int B) expected, (int R, int G, int B) seen) =>
        Assert.True(Math.Abs(expected.R - seen.R) + Math.Abs(expected.G - seen.G) + Math.Abs(expected.B - seen.B) < 20, $"{expected} is {seen}");

    private sealed class Fill : Component
    {
        public Color Color;

        protected override void OnLateFrame()
        {
            var canvas = Get<CanvasPanel>()!.Canvas;
            canvas.Box(new Rect(0, 0, canvas.Width, Canvas.Height), Color);
        }
    }
}
