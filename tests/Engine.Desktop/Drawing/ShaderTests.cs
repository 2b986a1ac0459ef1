using System.Reflection;
using Vorax.Content;

namespace Vorax.Tests;

public class ShaderTests
{
    private const BindingFlags Anywhere = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>Every shader that the engine and the content hold in a static field or property.</summary>
    private static IEnumerable<Shader> All =>
        from assembly in new[] { typeof(Shaders).Assembly, typeof(GameContent).Assembly }
        from type in assembly.GetTypes()
        where !type.ContainsGenericParameters
        from kept in type.GetFields(Anywhere)
        where kept.FieldType == typeof(Shader)
        select (Shader)kept.GetValue(null)!;

    [Fact]
    public void The_driver_understands_every_shader_of_the_game()
    {
        using var shot = new Shot();
        using var log = new LogRecorder();
        shot.World.Create("Sun").Add<Light>();
        var joint = shot.World.Create("Joint");
        var end = shot.World.Create("End");
        (joint.Position, end.Position) = (new Vector3(-1, 0, 5), new Vector3(1, 0, 5));
        foreach (var shader in All)
        {
            shot.Put(new Material(shader), new Vector3(0, 0, 5));
            shot.Put(new Material(shader), new Vector3(0, 0, 5)).Spine = new Spine([joint, end]);
        }
        shot.Take();
        Assert.Empty(log.Errors);
    }

    [Fact]
    public void A_faulty_shader_is_reported_with_its_line_and_costs_only_what_it_draws()
    {
        using var shot = new Shot();
        using var log = new LogRecorder();
        shot.Put(new Material(new Shader("Faulty") { Surface = "\nvoid surface(in Point p, inout Surface s) { s.nonsense = 1; }" }), new Vector3(-2, 0, 5));
        shot.Put(Shot.Paint("#00A000"), new Vector3(2, 0, 5));
        shot.Take();
        shot.Take();
        Assert.Contains("Faulty", Assert.Single(log.Errors));
        Assert.Contains("0:2(", log.Errors[0]);
        Assert.Equal(160, shot.At(0.4f, 0).G);
    }

    /// <summary>One pixel that is no number would otherwise darken a third of the view.</summary>
    [Theory]
    [InlineData("0x7FC00000u", 1)]
    [InlineData("0x7F800000u", 1)]
    [InlineData("0x7FC00000u", 4)]
    [InlineData("0x7F800000u", 4)]
    public void A_pixel_that_is_no_number_spoils_no_glow(string bits, int samples)
    {
        using var shot = new Shot();
        shot.World.Drawing.Antialiasing = samples;
        shot.World.Drawing.Screen.Bloom = 1;
        var broken = new Shader("Broken") { IsLit = false, Surface = $"void surface(in Point p, inout Surface s) {{ s.emission = vec3(uintBitsToFloat({bits})); }}" };
        shot.Put(Shot.Paint("#00A000"), new Vector3(0, 0, 8), scale: 12);
        shot.Put(new Material(broken), new Vector3(0, 0, 1.5f), scale: 0.1f);
        shot.Take();
        Assert.All(new[] { 0.1f, 0.2f, 0.4f }, away => Assert.InRange(shot.At(away, 0).G, 158, 162));
    }

    [Fact]
    public void A_picture_is_right_at_once_when_it_shows_new_textures()
    {
        using var shot = new Shot();
        shot.World.Create("Sun").Add<Light>().Object.Forward = Vector3.UnitZ;
        var mix = new Shader("Mix")
        {
            Textures = ["_One", "_Two"],
            Surface = "void surface(in Point p, inout Surface s) { s.color = texture(_One, p.uv).rgb + texture(_Two, p.uv).rgb; }",
        };
        var both = new Material(mix)
            .With("_One", Texture.OfOneColor("One", 0, 0, 0, 255))
            .With("_Two", Texture.OfOneColor("Two", 0, 90, 0, 255));
        shot.Put(both, new Vector3(0, 0, 3));
        var first = shot.Take().At(0, 0);
        Assert.True(first.G > 50);
        Assert.Equal(first, shot.Take().At(0, 0));
    }

    private sealed class LogRecorder : IDisposable
    {
        public LogRecorder() => Log.Written += Keep;

        public List<string> Errors { get; } = [];

        public void Dispose() => Log.Written -= Keep;

        private void Keep(LogLevel level, string text)
        {
            if (level == LogLevel.Error)
                Errors.Add(text);
        }
    }
}
