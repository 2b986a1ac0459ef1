using System.Numerics;
using Vorax.Engine;
using static Vorax.Content.Arenas.CityColors;
using static Vorax.Content.Arenas.Scenery;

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

    private static readonly Material Streets = new Material(StreetShader.Shader)
        .With(StreetShader.Heat, Ember.Lit(0.28f))
        .With(StreetShader.Marks, Window.Lit(0.45f))
        .With(StreetShader.Seams, Lilac.Lit(0.3f));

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
        ShowAround("Far houses", mesh.Build("Far houses"), new Material(FacadeShader.Shader)
            .With(FacadeShader.Windows, Window.WithAlpha(0.34f))
            .With(FacadeShader.StreetLight, Ember.Lit(0.5f).WithAlpha(0.02f)));
    }

    private static void BuildStreets()
    {
        const float Edge = 2000;
        const float LampDistance = 22;
        var street = Color.Lerp(Ink, Cobalt, 0.18f).WithAlpha(StreetShader.PavedOpacity);
        var mesh = new MeshBuilder().Paint(street);
        mesh.Face(new(-Edge, 0, -Edge), new(-Edge, 0, Edge), new(Edge, 0, Edge), new(Edge, 0, -Edge));
        mesh.Paint(Color.Lerp(Ink, Cobalt, 0.45f).WithAlpha(StreetShader.PavedOpacity));
        foreach (float x in CityLayout.Columns)
        {
            foreach (float z in CityLayout.Rows)
                mesh.Box(new(x, 0.4f, z), new(62, 0.8f, 58));
        }

        // Rows of lamps: whoever flies along them sees how fast he is.
        mesh.Paint(Window.Lit(1.8f).WithAlpha(0));
        for (float z = -320; z <= 320; z += LampDistance)
        {
            foreach (float x in (float[])[-233, -134, -47, 47, 134, 233])
                mesh.Box(new(x, 3, z), new(0.9f, 0.9f, 0.9f));
        }
        BuildPlaza(mesh);
        ShowFar("Streets", mesh.Build("Streets"), Streets);
    }

    // Rings of light around the needle, and rays that lead to it.
    private static void BuildPlaza(MeshBuilder mesh)
    {
        var middle = CityLayout.Needle;
        mesh.Paint(Color.Lerp(Cobalt, Lilac, 0.2f).Lit(0.6f)).Cylinder(middle, middle + new Vector3(0, 0.6f, 0), 60, 32);
        mesh.Paint(Lilac.Lit(1.6f).WithAlpha(0));
        foreach (float radius in (float[])[44, 52, 60])
            mesh.Torus(middle + new Vector3(0, 0.8f, 0), Vector3.UnitY, radius, 0.4f, 32, 4);
        for (int i = 0; i < 16; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 16);
            mesh.Beam(middle + new Vector3(cos * 34, 0.8f, sin * 34), middle + new Vector3(cos * 44, 0.8f, sin * 44), 0.7f);
        }
    }
}
