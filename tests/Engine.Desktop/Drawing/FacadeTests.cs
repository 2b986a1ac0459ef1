using Vorax.Content.Arenas;

namespace Vorax.Tests;

public class FacadeTests
{
    /// <summary>Walls seen from a hand's breadth, along their whole length: there an edge of a triangle lies behind the eye.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    public void Every_pixel_of_a_wall_is_a_number(int samples)
    {
        using var shot = new Shot();
        shot.World.Drawing.Antialiasing = samples;
        var facade = FacadeShader.Shader;
        var judged = new Shader("Judged facade")
        {
            Values = facade.Values,
            IsLit = false,
            HasFog = false,
            Surface = facade.Surface!.Replace("void surface(", "void facade(") + """

                void surface(in Point p, inout Surface s)
                {
                    facade(p, s);
                    float sum = dot(s.color + s.emission, vec3(1.0));
                    s.emission = sum < 1000.0 ? vec3(0.0, 0.1, 0.0) : vec3(10.0, 0.0, 0.0);
                }
                """,
        };
        var wall = new MeshBuilder().Paint(Color.White.WithAlpha(FacadeShader.WallOpacity)).Box(Vector3.Zero, Vector3.One).Build("Wall");
        var chance = new Random(7);
        var tower = shot.World.Create("Tower").Add<MeshRenderer>().Show(wall, new Material(judged));
        int bad = 0;
        for (int i = 0; i < 600; i++)
        {
            float Next(float most) => (chance.NextSingle() * 2 - 1) * most;
            tower.Object.LocalScale = new Vector3(40, 400, 40);
            tower.Object.Rotation = Quaternion.CreateFromYawPitchRoll(Next(3.1f), Next(0.5f), Next(0.3f));
            tower.Object.Position = Vector3.Transform(new Vector3(20.02f + chance.NextSingle() * (i % 3), Next(190), Next(25)), tower.Object.Rotation);
            shot.Take();
            for (float y = -1; y <= 1; y += 0.02f)
                for (float x = -1; x <= 1; x += 0.02f)
                    bad += shot.At(x, y).R > 60 ? 1 : 0;
        }
        Assert.Equal(0, bad);
    }
}
