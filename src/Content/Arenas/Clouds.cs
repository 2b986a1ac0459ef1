using System.Numerics;
using Vorax.Engine;

namespace Vorax.Content.Arenas;

/// <summary>
/// Heaps of cloud made of facets like everything else: flat from below, domed above, thin banks towards the horizon. They hang
/// in the world, so that whoever flies sees them move against each other. All of their light is worked out at the corners.
/// </summary>
internal static class Clouds
{
    /// <summary>Higher than anybody flies, and than any place is looked at from.</summary>
    private const float LowestHeap = 780;
    private const float HighestHeap = 1050;
    private const float FarthestHeap = 2300;

    private const float NearestBank = 2500;
    private const float FarthestBank = 3200;

    /// <summary>One mesh each, so that those behind the eye cost nothing.</summary>
    private const int Sectors = 6;
    private const int HeapsInSector = 6;
    private const int BanksInSector = 5;

    private static readonly ValueName Dark = "_CloudDark";
    private static readonly ValueName Lit = "_CloudLit";

    private static readonly Shader Shader = new("Clouds")
    {
        Values = [new ShaderValue(Dark, Vector4.One), new ShaderValue(Lit, Vector4.One)],
        IsLit = false,
        HasFog = false,
        CastsShadow = false,
        Queue = DrawOrder.Sky - 1,
        Vertex = """
            void vertex(inout Vertex v)
            {
                vec3 way = normalize(v.position - _CameraPosition);
                float sun = max(dot(way, _MainLightDirection), 0.0);
                float facing = 0.5 + 0.5 * dot(v.normal, _MainLightDirection) + 0.2 * v.normal.y;
                float thin = 1.0 - abs(dot(v.normal, way));
                vec3 cloud = mix(_CloudDark.rgb, _CloudLit.rgb, smoothstep(0.1, 0.75, facing));
                // Before the sun they take its colour, and have a burning seam.
                cloud = mix(cloud, _FogLightColor.rgb * (0.2 + 1.3 * facing), 0.8 * pow(sun, 5.0));
                cloud += _FogLightColor.rgb * (pow(sun, 16.0) * thin);
                // Low ones melt into the haze.
                v.color.rgb = mix(distantSky(way), cloud, 0.9 * smoothstep(0.0, 0.25, way.y));
            }
            """,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                s.emission = p.color.rgb;
            }
            """,
    };

    private static readonly Lazy<Mesh[]> Sky = new(static () => [.. Enumerable.Range(0, Sectors).Select(BuildSector)]);

    /// <param name="dark">Of the sides that look away from the sun.</param>
    public static void Build(Color dark, Color lit)
    {
        var material = new Material(Shader).With(Dark, dark).With(Lit, lit);
        foreach (var sector in Sky.Value)
            Scenery.ShowFar("Clouds", sector, material);
    }

    private static Mesh BuildSector(int sector)
    {
        var chance = new Rng(sector + 40);
        var mesh = new MeshBuilder();
        for (int i = 0; i < HeapsInSector; i++)
        {
            // Even over the area, not over the distance.
            float away = FarthestHeap * MathF.Sqrt((i + chance.Value) / HeapsInSector);
            AddCloud(mesh, Place(away, chance.Range(LowestHeap, HighestHeap)), chance.Range(90f, 240f), 0.6f, 1.5f);
        }
        for (int i = 0; i < BanksInSector; i++)
            AddCloud(mesh, Place(chance.Range(NearestBank, FarthestBank), chance.Range(330f, 900f)), chance.Range(100f, 200f), 0.25f, 3.4f);
        return mesh.Build("Clouds");

        Vector3 Place(float away, float height)
        {
            float angle = (sector + chance.Value) * MathF.Tau / Sectors;
            return new Vector3(MathF.Sin(angle) * away, height, MathF.Cos(angle) * away);
        }

        // Balls about a larger one, pressed flat and drawn out across the view.
        void AddCloud(MeshBuilder to, Vector3 place, float size, float height, float length)
        {
            const float Roughness = 0.07f;
            const float FlatBelow = 0.35f;
            var cloud = new MeshBuilder().Sphere(Vector3.Zero, 0.75f, 1);
            int balls = chance.Range(4, 8);
            for (int ball = 0; ball < balls; ball++)
            {
                var (sin, cos) = MathF.SinCos((ball + chance.Range(-0.3f, 0.3f)) * MathF.Tau / balls);
                float away = chance.Range(0.7f, 0.95f);
                cloud.Sphere(new(cos * away * 1.15f, chance.Range(-0.15f, 0.05f), sin * away * 0.7f), chance.Range(0.35f, 0.6f), 1);
            }
            cloud.Deform(static point => point + Roughness * new Vector3(Wave(point.Y, point.Z), Wave(point.Z, point.X), Wave(point.X, point.Y)));
            cloud.Deform(point => new Vector3(point.X * length, point.Y * height * (point.Y < 0 ? FlatBelow : 1), point.Z) * size);
            to.At(place, Maths.Euler(0, MathF.Atan2(place.X, place.Z) * Maths.RadiansToDegrees + chance.Range(-25f, 25f), 0)).Append(cloud.Build("Cloud"));
        }
    }

    private static float Wave(float a, float b) => MathF.Sin(a * 5.1f + b * 3.7f);
}
