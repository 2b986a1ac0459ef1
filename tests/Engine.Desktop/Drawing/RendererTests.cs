using Vorax.Engine.Desktop;

namespace Vorax.Tests;

public class RendererTests
{
    private static readonly (int R, int G, int B) Black = (0, 0, 0);

    [Fact]
    public void Things_show_where_they_are_in_their_own_colour()
    {
        using var shot = new Shot();
        shot.Put(Shot.Paint("#A00000"), new Vector3(-2.5f, 2.5f, 5.5f));
        shot.Put(Shot.Paint("#00A000"), new Vector3(2.5f, -2.5f, 5.5f));
        shot.Put(Shot.Paint("#0000A0"), new Vector3(0, 0, -5));
        shot.Take();
        AssertNear((160, 0, 0), shot.At(-0.5f, 0.5f));
        AssertNear((0, 160, 0), shot.At(0.5f, -0.5f));
        AssertNear(Black, shot.At(0, 0));
    }

    [Fact]
    public void A_mesh_with_a_spine_lies_along_it_wherever_its_object_is()
    {
        using var shot = new Shot();
        var joints = new List<GameObject>();
        foreach (var place in new Vector3[] { new(-3, -3, 6), new(-3, 0, 6), new(-3, 3, 6), new(0, 3, 6), new(3, 3, 6) })
        {
            joints.Add(shot.World.Create("Joint"));
            joints[^1].Position = place;
        }
        var body = shot.Put(Shot.Paint("#A00000"), new Vector3(0, 0, -100));
        var profile = new Vector2[40];
        for (int i = 0; i < profile.Length; i++)
            profile[i] = new Vector2(0.7f, i / 39f);
        body.Mesh = new MeshBuilder().Lathe(new Vector3(0, 0, 5), new Vector3(0, 0, 30), 6, profile).Build("Pipe");
        body.Spine = new Spine(joints) { Length = 5 };
        shot.Take();
        AssertNear((160, 0, 0), shot.At(-0.5f, -0.3f));
        AssertNear((160, 0, 0), shot.At(0.3f, 0.5f));
        AssertNear(Black, shot.At(0, 0));

        joints[3].Destroy();
        joints[4].Destroy();
        shot.Take();
        AssertNear((160, 0, 0), shot.At(-0.5f, -0.3f));
        AssertNear(Black, shot.At(0.3f, 0.5f));
    }

    [Fact]
    public void What_faces_the_sun_is_brighter_and_throws_a_shadow()
    {
        using var shot = new Shot();
        var sun = shot.World.Create("Sun");
        sun.Rotation = Maths.Euler(90, 0, 0);
        sun.Add<Light>();
        shot.World.FindAny<Camera>()!.Object.SetPose(new Vector3(0, 8, -8), Maths.Euler(45, 0, 0));
        shot.Put(new Material(Shaders.Lit), new Vector3(0, -10, 0), 20);
        shot.Put(new Material(Shaders.Lit), new Vector3(0, 3, 0), 2);
        shot.Take();
        int top = shot.At(0, 0.33f).G;
        int ground = shot.At(-0.8f, 0).G;
        int shaded = shot.At(0, 0).G;
        Assert.InRange(top, shaded + 50, 255);
        Assert.InRange(ground, shaded + 50, 255);
        Assert.InRange(shaded, 20, 255);
        sun.Get<Light>()!.CastsShadows = false;
        shot.Take();
        Assert.InRange(shot.At(0, 0).G, shaded + 50, 255);
    }

    [Fact]
    public void Fog_covers_with_distance_and_in_the_depths()
    {
        using var shot = new Shot();
        var air = shot.World.Drawing.Atmosphere;
        air.FogStart = 10;
        air.FogEnd = 100;
        air.FogColor = Color.Hex("#0000A0");
        var red = Shot.Paint("#A00000");
        shot.Put(red, new Vector3(-3, 0, 6), 2);
        shot.Put(red, new Vector3(0, 0, 60), 20);
        shot.Put(red, new Vector3(100, 0, 150), 80);
        shot.Take();
        AssertNear((160, 0, 0), shot.At(-0.5f, 0));
        var halfway = shot.At(0, 0);
        Assert.True(halfway.R is > 60 and < 155 && halfway.B is > 30 and < 155, $"{halfway}");
        AssertNear((0, 0, 160), shot.At(0.7f, 0));

        air.FogStart = 1e6f;
        air.FogEnd = 2e6f;
        air.GroundFogColor = Color.Hex("#00A000");
        air.GroundFogDensity = 0.05f;
        air.GroundFogFalloff = 0.2f;
        shot.World.FindAny<Camera>()!.Position = new Vector3(0, 20, 0);
        shot.Put(red, new Vector3(0, -20, 60), 20);
        shot.Put(red, new Vector3(0, 45, 60), 20);
        shot.Take();
        AssertNear((160, 0, 0), shot.At(0, 0.5f), 25);
        Assert.InRange(shot.At(0, -0.75f).G, 100, 160);
    }

    [Fact]
    public void One_material_too_many_is_an_outline_in_the_colour_pushed_last()
    {
        using var shot = new Shot();
        var renderer = shot.Put(Shot.Paint("#A0A0A0"), new Vector3(0, 0, 10), 4);
        renderer.AddMaterial(new Material(Shaders.Outline).With(Shaders.OutlineWidth, 360));
        var values = new ValueBlock();
        values.Set(Shaders.OutlineColor, Color.Hex("#A00000"));
        renderer.Push(values, 1);
        shot.Take();
        AssertNear((160, 160, 160), shot.At(0, 0));
        AssertNear((160, 0, 0), shot.At(0.3f, 0));
        AssertNear(Black, shot.At(0.7f, 0));

        values.Clear();
        values.Set(Shaders.FogMultiplier, 0);
        renderer.Push(values, 1);
        shot.Take();
        AssertNear(Black, shot.At(0.3f, 0));

        int calls = shot.World.Drawing.Cost.Calls;
        values.Set(Shaders.OutlineWidth, 0);
        renderer.Push(values, 1);
        shot.Take();
        Assert.Equal(calls - 1, shot.World.Drawing.Cost.Calls);
    }

    [Fact]
    public void Each_renderer_keeps_its_own_values_while_it_shares_material_and_call()
    {
        using var shot = new Shot();
        var shared = Shot.Paint("#A0A0A0");
        var values = new ValueBlock();
        for (int i = -1; i <= 1; i++)
        {
            values.Set(Shaders.BaseColor, i == 0 ? Color.Hex("#00A000") : Color.Hex("#A00000"));
            shot.Put(shared, new Vector3(i * 3, 0, 5.5f)).Push(values);
        }
        shot.Take();
        AssertNear((160, 0, 0), shot.At(-0.55f, 0));
        AssertNear((0, 160, 0), shot.At(0, 0));
        int calls = shot.World.Drawing.Cost.Calls;
        shot.Put(shared, new Vector3(0, 3, 5.5f));
        shot.Take();
        AssertNear((160, 160, 160), shot.At(0, 0.55f));
        Assert.Equal(calls, shot.World.Drawing.Cost.Calls);
    }

    [Fact]
    public void Glass_shows_what_is_behind_it_whatever_the_order_of_birth()
    {
        using var shot = new Shot();
        var glass = new Material(Shaders.Veil) { Color = Color.Hex("#A00000").WithAlpha(0.5f) };
        var blue = new Material(Shaders.Veil) { Color = Color.Hex("#0000A0") };
        shot.Put(glass, new Vector3(0, 0, 3));
        shot.Put(blue, new Vector3(0, 0, 9), 4);
        shot.Put(Shot.Paint("#00A000"), new Vector3(0, 0, 20), 10);
        shot.Take();
        var seen = shot.At(0, 0);
        Assert.True(seen.R > 90 && seen.B > 90 && seen.G < 20, $"{seen}");
    }

    [Fact]
    public void Changes_of_mesh_material_and_presence_show_in_the_next_picture()
    {
        using var shot = new Shot();
        var renderer = shot.Put(Shot.Paint("#A00000"), new Vector3(0, 0, 5));
        shot.Take();
        AssertNear((160, 0, 0), shot.At(0, 0));
        renderer.OwnMaterial().Color = Color.Hex("#00A000");
        shot.Take();
        AssertNear((0, 160, 0), shot.At(0, 0));
        renderer.Material = Shot.Paint("#0000A0");
        renderer.Mesh = new MeshBuilder().Box(new Vector3(3, 0, 0), Vector3.One).Build("aside");
        shot.Take();
        AssertNear(Black, shot.At(0, 0));
        AssertNear((0, 0, 160), shot.At(0.6f, 0));
        renderer.Enabled = false;
        shot.World.Drawing.DrawInstanced(Shot.Box, Shot.Paint("#A0A000"), [Matrix4x4.CreateTranslation(0, 0, 5)]);
        shot.Take();
        AssertNear(Black, shot.At(0.6f, 0));
    }

    [Fact]
    public void A_world_drawn_small_shows_the_same_and_what_lies_before_it_stays_sharp()
    {
        var slow = new Pace();
        while (slow.Detail.Size > 0.5f)
            slow.Learn(1000, 1000);
        using var shot = new Shot(slow, ThinLine.PicturesHeight);
        shot.Put(Shot.Paint("#A00000"), new Vector3(-2.5f, 2.5f, 5.5f));
        shot.Put(Shot.Paint("#00A000"), new Vector3(2.5f, -2.5f, 5.5f));
        shot.Put(Shot.Paint("#A0A0A0"), new Vector3(2.5f, -2.5f, 9));
        shot.World.Create("Panel").Add<ThinLine>().Position = new Vector3(0, 0, 10);
        shot.Take();
        AssertNear((160, 0, 0), shot.At(-0.5f, 0.5f));
        AssertNear((0, 160, 0), shot.At(0.5f, -0.5f));
        AssertNear((0, 0, 160), shot.At(0, 0));
        AssertNear(Black, shot.At(2 * ThinLine.Pixel, 0));
        AssertNear(Black, shot.At(-2 * ThinLine.Pixel, 0));
    }

    [Fact]
    public void Speed_smears_the_edges_of_the_picture_and_a_filter_colours_it_each_alone_and_both_together()
    {
        using var shot = new Shot(size: 801);
        var screen = shot.World.Drawing.Screen;
        var globals = shot.World.Drawing.Globals;
        for (int stop = 3; stop < 6; stop++)
            globals.Set($"_GradientMap{stop}", Color.Hex("#A00000"));
        globals.Set("_GradientMapAmount", 1);
        globals.Set("_GradientMapPower", 1);
        // What shines by itself would keep its colour.
        var plate = new Material(Shaders.Lit).With(Shaders.OverlayColor, Color.Hex("#B0B0B0"));
        shot.Put(plate, new Vector3(4.5f, 0, 5)).Object.LocalScale = new Vector3(1, 1, 0);
        foreach (var (filter, colour) in new[] { (0f, (176, 176, 176)), (1f, (160, 0, 0)) })
        {
            Look(speed: 0, filter);
            AssertNear(colour, shot.At(0.9f, 0));
            var edge = shot.At(0.805f, 0);
            Look(speed: 1, filter);
            AssertNear(colour, shot.At(0.9f, 0));
            Assert.NotEqual(edge, shot.At(0.805f, 0));
        }

        void Look(float speed, float filter)
        {
            screen.Speed = speed;
            globals.Set("_ColorFilterAmount", filter);
            shot.Take();
        }
    }

    private static void AssertNear((int R, int G, int B) expected, (int R, int G, int B) seen, int most = 3)
    {
        int away = Math.Max(Math.Abs(expected.R - seen.R), Math.Max(Math.Abs(expected.G - seen.G), Math.Abs(expected.B - seen.B)));
        Assert.True(away <= most, $"expected {expected}, seen {seen}");
    }

    /// <summary>One pixel of the window wide: it would smear if it were drawn with the world.</summary>
    private sealed class ThinLine : Component
    {
        public const int PicturesHeight = 801;
        public const float Pixel = 2f / (PicturesHeight - 1);

        private CanvasPanel panel = null!;

        protected override void OnCreate()
        {
            panel = Object.Add<CanvasPanel>();
            panel.Size = new Vector2(20);
            panel.IsOnTop = true;
        }

        protected override void OnFrame()
        {
            var canvas = panel.Canvas;
            canvas.Line(canvas.Center with { Y = 0 }, canvas.Center with { Y = Canvas.Height }, Canvas.Height / PicturesHeight, Color.Hex("#0000A0"));
        }
    }
}
