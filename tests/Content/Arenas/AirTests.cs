using System.Reflection;
using Vorax.Content.Arenas;
using Vorax.Content.Training;

namespace Vorax.Tests;

public sealed class AirTests : IDisposable
{
    private readonly World world = new();
    private readonly List<string> errors = [];

    public AirTests() => Log.Written += Note;

    public void Dispose()
    {
        Log.Written -= Note;
        world.Dispose();
    }

    [Fact]
    public void A_scene_gets_its_fog_back_after_another_was_shown()
    {
        var fog = new GameObject("Air").Add<HeightFog>();
        fog.sceneFogSettings = new HeightFog.FogSettings { linearFogEnd = 900, linearDefaultColor = Color.White };
        fog.Object.Enter();
        fog.SetShaderGlobals(new HeightFog.FogSettings(10, 20, 0.1f, 0.2f, Color.Black, Color.Black, Color.White, 3));
        Assert.Equal(20, world.Drawing.Atmosphere.FogEnd);
        Assert.Equal(0.1f, world.Drawing.Atmosphere.GroundFogDensity);
        fog.ResetShaderGlobals();
        Assert.Equal(900, world.Drawing.Atmosphere.FogEnd);
        Assert.Equal(Color.White, world.Drawing.Atmosphere.FogColor);
        Assert.Equal(0, world.Drawing.Atmosphere.GroundFogDensity);
    }

    [Fact]
    public void The_air_of_a_scene_waits_until_the_scene_comes_up()
    {
        world.Scenes.Register("Next", BuildNext);
        world.Drawing.Atmosphere.SkyTop = Color.White;
        var load = world.Scenes.LoadAsync("Next");
        load.AllowActivation = false;
        for (int i = 0; i < 4; i++)
            world.Frame(0.01f);
        Assert.Equal(Color.White, world.Drawing.Atmosphere.SkyTop);
        load.AllowActivation = true;
        world.Frame(0.01f);
        Assert.Equal(default, world.Drawing.Atmosphere.SkyTop);

        static IEnumerable<float> BuildNext()
        {
            new GameObject("Air").Add<SceneAir>().Object.Enter();
            yield return 0.5f;
            yield return 1;
        }
    }

    [Fact]
    public void Every_place_looks_the_same_wherever_the_player_comes_from()
    {
        Arena[] arenas = [.. ArenaCatalogue.WithHub, Bay.Arena, Straits.Arena];
        foreach (var arena in arenas)
            world.Scenes.Register(arena.Name, arena.Build);
        var values = typeof(Atmosphere).GetProperties();
        Assert.All(arenas.Select(static arena => arena.Name), place =>
        {
            var first = AirOf(place, values);
            foreach (var value in values)
                value.SetValue(world.Drawing.Atmosphere, value.PropertyType == typeof(float) ? 3f : Color.White);
            Assert.Equal(first, AirOf(place, values));
        });
    }

    [Fact]
    public void One_sky_serves_all_scenes()
    {
        var first = new Material(Shaders.Sky, "First");
        var second = new Material(Shaders.Sky, "Second");
        world.Scenes.Register("First", () => BuildSky(first, withSun: true));
        world.Scenes.Register("Second", () => BuildSky(second, withSun: false));
        var ball = Load("First");
        ball.Object.Parent!.KeepAcrossScenes();
        Assert.Equal(first, ball.Material);
        Assert.Null(world.Drawing.Sky);
        Assert.Empty(errors);

        Load("Second");
        Assert.False(ball.Object.IsDestroyed);
        Assert.Equal(second, ball.Material);
        Assert.Contains(errors, static line => line.Contains("No realtime directional light found!"));
        var skies = new List<SkyboxRenderer>();
        world.FindAll(skies);
        Assert.Equal(ball.Object.Parent, Assert.Single(skies).Object);

        Assert.False(skies[0].ToggleSkybox());
        Assert.Equal(second, world.Drawing.Sky);
        Assert.True(skies[0].ToggleSkybox());
        Assert.Null(world.Drawing.Sky);
    }

    private object?[] AirOf(string place, PropertyInfo[] values)
    {
        world.Scenes.Load(place);
        world.Frame(0.01f);
        return [.. values.Select(value => value.GetValue(world.Drawing.Atmosphere))];
    }

    private MeshRenderer Load(string scene)
    {
        world.Scenes.Load(scene);
        for (int i = 0; i < 3; i++)
            world.Frame(0.01f);
        return world.FindAny<SkyboxRenderer>()!.Object.GetInChildren<MeshRenderer>(includeInactive: true)!;
    }

    private void BuildSky(Material scenery, bool withSun)
    {
        var sky = new GameObject("Sky");
        sky.Add<SkyboxRenderer>();
        new GameObject("Ball", sky).Add<MeshRenderer>();
        sky.Enter();
        var eye = new GameObject("Eye");
        eye.Add<Camera>();
        if (withSun)
            eye.Add<Light>();
        eye.Enter();
        new GameObject("Air").Add<SceneAir>().sky = scenery;
        world.Drawing.Sky = scenery;
    }

    private void Note(LogLevel level, string text)
    {
        if (level == LogLevel.Error)
            errors.Add(text);
    }
}
