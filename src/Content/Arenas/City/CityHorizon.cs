using System.Numerics;
using Vorax.Engine;
using static Vorax.Content.Arenas.CityColors;

namespace Vorax.Content.Arenas;

/// <summary>The rest of the city, as far as the haze lets one see, and the streets below it all.</summary>
internal static class CityHorizon
{
    private const float Block = 92;
    private const int Reach = 15;
    private const float Inner = 345;

    public static void Build()
    {
        BuildStreets();
        BuildHouses();
    }

    private static void BuildHouses()
    {
        var chance = new Rng(77);
        var mesh = new MeshBuilder();
        for (int x = -Reach; x <= Reach; x++)
        {
            for (int z = -Reach; z <= Reach; z++)
            {
                var place = new Vector3(x * Block + chance.Range(-9f, 9f), 0, z * Block + chance.Range(-9f, 9f));
                if (Math.Max(MathF.Abs(place.X), MathF.Abs(place.Z)) < Inner)
                    continue;
                // Hills of houses with valleys between them.
                float hill = Noise.Perlin(x * 0.31f + 7, z * 0.31f + 3);
                float height = 40 + 330 * hill * hill * chance.Range(0.55f, 1.25f);
                float width = chance.Range(34f, 58f);
                var wall = Color.Lerp(Ink, Cobalt, chance.Range(0.3f, 0.55f)).WithAlpha(FacadeShader.WallOpacity);
                mesh.Paint(wall).Box(place + new Vector3(0, height / 2, 0), new(width, height, chance.Range(34f, 58f)));
                if (chance.Chance(0.4f))
                    mesh.Box(place + new Vector3(0, height * 1.15f, 0), new(width * 0.6f, height * 0.3f, width * 0.6f));
                if (height > 190)
                    mesh.Paint(Lilac.Lit(3).WithAlpha(0)).Sphere(place + new Vector3(0, height * 1.3f + 4, 0), 2, 0);
            }
        }
        Show("Far houses", mesh.Build("Far houses"), new Material(FacadeShader.Shader)
            .With(FacadeShader.Windows, Window.WithAlpha(0.34f))
            .With(FacadeShader.StreetLight, Ember.Lit(0.5f).WithAlpha(0.02f)));
    }

    private static void BuildStreets()
    {
        var mesh = new MeshBuilder().Paint(Color.Lerp(Ink, Ember, 0.10f));
        const float Edge = 2000;
        mesh.Face(new(-Edge, 0, -Edge), new(-Edge, 0, Edge), new(Edge, 0, Edge), new(Edge, 0, -Edge));
        mesh.Paint(Lilac.Lit(0.7f).WithAlpha(0));
        foreach (float x in (float[])[-230, -137, -44, 44, 137, 230])
            mesh.Box(new(x, 0.1f, 0), new(1.2f, 0.2f, 1300));
        foreach (float z in (float[])[-195, -105, -10, 90, 186])
            mesh.Box(new(0, 0.1f, z), new(1300, 0.2f, 1.2f));
        Show("Streets", mesh.Build("Streets"), new Material(SceneryShaders.Still));
    }

    private static void Show(string name, Mesh mesh, Material material)
    {
        var made = new GameObject(name);
        made.Add<MeshRenderer>().Show(mesh, material).CastsShadow = false;
        made.Enter();
    }
}
