/*
 * Builds the far surroundings of the city: one sheet of ground with raised blocks, lamps and a
 * plaza, and a grid of random houses with three landmarks among them. Build is an iterator, so
 * nothing is made until its caller steps through it, and the houses are shown only on the step
 * after 0.6. Shapes are gathered in a MeshBuilder, where a Paint holds for the shapes after it.
 * The opacity of that paint tells FacadeShader and StreetShader whether a surface glows, is plain,
 * or gets windows or paving.
 */
using static Vorax.Content.Arenas.CityColors;
using static Vorax.Content.Arenas.Scenery;

namespace Vorax.Content.Arenas;

/// <summary>The rest of the city, as far as the haze lets one see, and the streets below it all.</summary>
internal static class CityHorizon
{
    /// <summary>
    /// Equals the 92 metres between the outer roads in StreetShader. Those run at 46 plus multiples
    /// of 92, so houses at multiples of 92 stand between them; change both together.
    /// </summary>
    private const float Block = 92;
    private const int Reach = 15;
    /// <summary>
    /// With cells of 92 and a scatter of 9, cells up to 3 end at 285 and cell 4 starts at 359, so
    /// the scatter never decides which side of this a house falls on.
    /// </summary>
    private const float Inner = 345;

    private static readonly Vector3 Arch = new(-60, 0, -820);
    private static readonly Vector3 Pyramid = new(940, 0, -120);
    private static readonly Vector3 Fork = new(-860, 0, -60);

    private static readonly Color Giant = Color.Lerp(Ink, Cobalt, 0.5f).WithAlpha(FacadeShader.WallOpacity);
    /// <summary>
    /// Opacity 0 makes the facade shader emit this colour instead of lighting it.
    /// </summary>
    private static readonly Color Edge = Lilac.Lit(3).WithAlpha(0);

    /// <summary>In parts, so that the loading picture keeps moving.</summary>
    public static IEnumerable<float> Build()
    {
        BuildStreets();
        yield return 0.3f;
        var houses = FormHouses().Drop(TurnedAwayFrom(Reachable)).Build("Far houses");
        yield return 0.6f;
        ShowAround("Far houses", houses, Facades);
    }

    /// <summary>Of the houses that stand far away.</summary>
    public static readonly Material Facades = new Material(FacadeShader.Shader)
        .With(FacadeShader.Windows, Window.WithAlpha(0.34f))
        .With(FacadeShader.StreetLight, Ember.Lit(0.5f).WithAlpha(0.02f));

    public static readonly Material Streets = new Material(StreetShader.Shader)
        .With(StreetShader.Heat, Ember.Lit(0.28f))
        .With(StreetShader.Marks, Window.Lit(0.45f))
        .With(StreetShader.Seams, Lilac.Lit(0.3f));

    public static MeshBuilder FormHouses()
    {
        var chance = new Rng(77);
        var mesh = new MeshBuilder();
        for (int x = -Reach; x <= Reach; x++)
        {
            for (int z = -Reach; z <= Reach; z++)
            {
                // Drawn before the test below, so skipped cells use up numbers too. Any change in
                // the number or order of draws reshapes the houses that follow.
                var place = new Vector3(x * Block + chance.Range(-9f, 9f), 0, z * Block + chance.Range(-9f, 9f));
                if (Math.Max(MathF.Abs(place.X), MathF.Abs(place.Z)) < Inner || IsTaken(place))
                    continue;
                // Hills of houses with valleys between them.
                float hill = Noise.Perlin(x * 0.31f + 7, z * 0.31f + 3);
                // Squaring keeps the valleys low: with a factor of 1, a hill of 0.5 gives 40 +
                // 82.5 = 122.5 metres, one of 0.8 gives about 251 and so also a light on top.
                float height = 40 + 330 * hill * hill * chance.Range(0.55f, 1.25f);
                float width = chance.Range(34f, 58f);
                var wall = Color.Lerp(Ink, Cobalt, chance.Range(0.3f, 0.55f)).WithAlpha(FacadeShader.WallOpacity);
                mesh.Paint(wall).Box(place + new Vector3(0, height / 2, 0), new(width, height, chance.Range(34f, 58f)));
                // The upper box is centred at 1.15 and is 0.3 high, both as shares of the height,
                // so it sits exactly on the roof and ends at 1.3, just under the light.
                if (chance.Chance(0.4f))
                    mesh.Box(place + new Vector3(0, height * 1.15f, 0), new(width * 0.6f, height * 0.3f, width * 0.6f));
                if (height > 190)
                    mesh.Paint(Lilac.Lit(3).WithAlpha(0)).Sphere(place + new Vector3(0, height * 1.3f + 4, 0), 2, 0);
            }
        }
        AddArch(mesh);
        AddPyramid(mesh);
        AddFork(mesh);
        return mesh;
    }

    private static bool IsTaken(Vector3 place) =>
        Vector3.Distance(place, Arch) < 120 || Vector3.Distance(place, Pyramid) < 250 || Vector3.Distance(place, Fork) < 110;

    // One for each side on which there is no moon: whoever looks up in the middle of a fight knows where he is.
    private static void AddArch(MeshBuilder mesh)
    {
        // The ring's centre lies at ground level, so only its upper half is seen, as an arch.
        mesh.Paint(Giant).Torus(Arch, Vector3.UnitZ, 300, 26, 28, 4);
        mesh.Paint(Edge).Torus(Arch + new Vector3(0, 0, 12), Vector3.UnitZ, 272, 2.5f, 28, 3);
    }

    private static void AddPyramid(MeshBuilder mesh)
    {
        const int Steps = 6;
        const float Rise = 62;
        for (int step = 0; step < Steps; step++)
        {
            // The extra half step keeps the top from shrinking to nothing: widths go from 380 down
            // to about 88.
            float width = 380 * (1 - step / (Steps + 0.5f));
            var center = Pyramid + new Vector3(0, (step + 0.5f) * Rise, 0);
            mesh.Paint(Giant).Box(center, new(width, Rise, width));
            mesh.Paint(Edge).Box(center + new Vector3(-width / 2, Rise / 2, 0), new(2.5f, 2.5f, width));
        }
        mesh.Paint(Edge).Sphere(Pyramid + new Vector3(0, Steps * Rise + 14, 0), 9, 0);
    }

    private static void AddFork(MeshBuilder mesh)
    {
        for (int side = -1; side <= 1; side += 2)
        {
            var foot = Fork + new Vector3(0, 0, side * 70);
            var tip = Fork + new Vector3(0, side < 0 ? 520 : 440, side * 34);
            mesh.Paint(Giant).Cone(foot, tip, 46, 12, 4);
            mesh.Paint(Edge).Sphere(tip + new Vector3(0, 8, 0), 7, 0);
        }
        // The bar spans 55 to either side, enough to reach into both leaning prongs at this
        // height. Its glowing strip lies on the side towards the city, as the fork stands at
        // negative x.
        mesh.Paint(Giant).Box(Fork + new Vector3(0, 250, 0), new(40, 22, 110)).Paint(Edge).Box(Fork + new Vector3(21, 250, 0), new(2, 4, 100));
    }

    private static void BuildStreets()
    {
        // Hides the colour of the same name within this method.
        const float Edge = 2000;
        const float LampDistance = 22;
        var street = Color.Lerp(Ink, Cobalt, 0.18f).WithAlpha(StreetShader.PavedOpacity);
        var mesh = new MeshBuilder().Paint(street);
        mesh.Face(new(-Edge, 0, -Edge), new(-Edge, 0, Edge), new(Edge, 0, Edge), new(Edge, 0, -Edge));
        mesh.Paint(Color.Lerp(Ink, Cobalt, 0.45f).WithAlpha(StreetShader.PavedOpacity));
        foreach (float x in CityLayout.Columns)
        {
            // The top lies at 0.8, above the 0.5 up to which StreetShader paints roads, so blocks
            // are always paved.
            foreach (float z in CityLayout.Rows)
                mesh.Box(new(x, 0.4f, z), new(62, 0.8f, 58));
        }

        // Rows of lamps: whoever flies along them sees how fast he is.
        for (float z = -320; z <= 320; z += LampDistance)
        {
            if (IsCrossing(z))
                continue;
            foreach (float x in (float[])[-247, -120, -47, 47, 120, 247])
                AddLamp(mesh, new(x, 0, z));
        }
        BuildPlaza(mesh);
        ShowFar("Streets", mesh.Build("Streets"), Streets);
    }

    /// <summary>
    /// Measures the way to the nearest crossing, at -195 plus multiples of 95 as in StreetShader. A
    /// lamp at -210 is 15 away and is left out; one at -232 is 37 away and stays.
    /// </summary>
    private static bool IsCrossing(float z)
    {
        const float Apart = 95;
        const float HalfWidth = 17;
        return MathF.Abs(Maths.Repeat(z + 195 + Apart / 2, Apart) - Apart / 2) < HalfWidth;
    }

    private static void AddLamp(MeshBuilder mesh, Vector3 foot)
    {
        const float Height = 9;
        mesh.Paint(Color.Lerp(Cobalt, Lilac, 0.4f)).Cone(foot, foot + new Vector3(0, Height, 0), 0.4f, 0.2f, 3);
        mesh.Paint(Window.Lit(1.8f).WithAlpha(0)).Box(foot + new Vector3(0, Height, 0), new(2.2f, 0.5f, 0.8f));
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
