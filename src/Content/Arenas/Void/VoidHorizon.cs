using static Vorax.Content.Arenas.Scenery;
using static Vorax.Content.Arenas.VoidColors;

namespace Vorax.Content.Arenas;

/// <summary>The dark star, the light that bends around it, and the dust that streams towards it under everything.</summary>
internal static class VoidHorizon
{
    private const float Radius = 430;
    private const float Edge = 6000;

    public static void Build()
    {
        var star = VoidLayout.DarkStar;
        var stream = new MeshBuilder().Face(
            star + new Vector3(-Edge, 0, -Edge), star + new Vector3(-Edge, 0, Edge), star + new Vector3(Edge, 0, Edge), star + new Vector3(Edge, 0, -Edge));
        ShowFar("Stream", stream.Build("Stream"), StreamShader.Of(star, Plum, Magenta, Peach.Lit(1.6f)));

        // Its own light never leaves it. What one sees is the far side of the stream, bent over its poles.
        var dark = new MeshBuilder().Paint(Color.Black.WithAlpha(0)).Sphere(Vector3.Zero, Radius, 3);
        ShowFar("Dark star", dark.Build("Dark star"), new Material(BentLight.Dark), star);
        BentLight.Build(star, Radius);
        BuildDebris();
        BuildSights();
    }

    // One for each side on which there is no star: whoever looks up in the middle of a fight knows where he is.
    private static void BuildSights()
    {
        var chance = new Rng(5);
        var sights = new MeshBuilder();
        AddBrokenWorld(sights, new(-300, 620, -2500), chance);
        AddBrokenRing(sights.At(new(1500, 240, -260), Maths.Euler(12, 72, 0)), 330, chance);
        for (int i = 0; i < 5; i++)
        {
            var foot = new Vector3(-1350 - i % 2 * 260, 60 + i * 34, -420 + i * 230);
            sights.At(foot, Maths.Euler(chance.Range(-9f, 9f), i * 40, chance.Range(-9f, 9f)));
            sights.Paint(Color.Lerp(Plum, Star, 0.16f)).Crystal(new(0, -170, 0), new(0, chance.Range(240f, 420f), 0), 58, 4, 0.34f);
        }
        ShowAround("Sights", sights.At(Vector3.Zero).Drop(TurnedAwayFrom(Reachable)).Build("Sights"), VoidForms.Stone);
    }

    // A ball with a piece out of it, and the pieces beside it.
    private static void AddBrokenWorld(MeshBuilder mesh, Vector3 middle, Rng chance)
    {
        const float Size = 420;
        var wound = new Vector3(0.55f, 0.25f, 0.8f) * Size;
        var world = new MeshBuilder().Paint(Color.Lerp(Plum, Star, 0.34f)).Sphere(Vector3.Zero, Size, 3);
        world.Deform(point => Vector3.Distance(point, wound) < Size * 0.62f ? Vector3.Lerp(point, -wound * 0.1f, 0.42f) : point);
        mesh.At(middle).Paint(Color.White).Append(world.Build("World"));
        mesh.Paint(Color.Lerp(Plum, Star, 0.34f));
        for (int i = 0; i < 26; i++)
            mesh.At(middle + wound * chance.Range(1.05f, 2.1f) + chance.InsideUnitSphere * 210, chance.Rotation).Sphere(Vector3.Zero, chance.Range(8f, 44f), 0);
    }

    // A gate as wide as a town, of which some parts are missing.
    private static void AddBrokenRing(MeshBuilder mesh, float radius, Rng chance)
    {
        const int Parts = 30;
        var place = mesh.Place;
        for (int i = 0; i < Parts; i++)
        {
            if (i is 4 or 5 or 6 or 17 or 18 or 25)
                continue;
            var turn = Maths.Euler(0, 0, i * 360f / Parts);
            var drift = i is 3 or 7 or 16 or 19 ? chance.InsideUnitSphere * 40 : Vector3.Zero;
            mesh.Place = Maths.PoseMatrix(Vector3.Transform(new Vector3(0, radius, 0), turn) + drift, turn, Vector3.One) * place;
            mesh.Paint(Color.Lerp(Plum, Star, 0.2f)).Box(Vector3.Zero, new(radius * 0.2f, 46, 60), 5).Paint(Star.Lit(1.3f).WithAlpha(0)).Box(new(0, -24, 0), new(radius * 0.17f, 3, 8));
        }
    }

    // Three belts that turn against each other, along the orbits on which one flies.
    private static void BuildDebris()
    {
        (float Radius, Quaternion Tilt, float Turns)[] belts =
            [(300, Maths.Euler(-6, 0, 7), 0.0022f), (410, Maths.Euler(9, 0, -8), -0.0017f), (640, Maths.Euler(-4, 0, 5), 0.001f)];
        int seed = 1;
        foreach (var (radius, tilt, turns) in belts)
        {
            var chance = new Rng(seed++);
            var belt = new MeshBuilder();
            for (int i = 0; i < 70; i++)
            {
                var place = Vector3.Transform(Compass.At(i * 360f / 70 + chance.Range(-3f, 3f), radius + chance.Range(-38f, 38f), chance.Range(-16f, 16f)), tilt);
                float size = chance.Range(1.2f, 3.6f) * radius / 300;
                belt.At(place, chance.Rotation).Paint(Color.Lerp(Plum, Star, chance.Range(0.05f, 0.3f)).Lit(0.8f)).Sphere(Vector3.Zero, size, 0);
            }
            var axis = Vector3.Transform(Vector3.UnitY, tilt);
            ShowFar("Belt", belt.Build("Belt"), new Material(SceneryShaders.Turning).With(SceneryShaders.Turn, new Vector4(axis, turns)), new Vector3(0, 140, 0));
        }
    }
}
