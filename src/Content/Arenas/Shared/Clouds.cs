namespace Vorax.Content.Arenas;

/// <summary>
/// Heaps of cloud made of facets like everything else: flat from below, domed above, thin banks towards the horizon. They hang
/// in the world, so that whoever flies sees them move against each other.
/// </summary>
internal static class Clouds
{
    /// <summary>Higher than anybody flies, and than any place is looked at from.</summary>
    private const float LowestHeap = 780;
    private const float HighestHeap = 1050;
    private const float FarthestHeap = 2300;

    private const float NearestBank = 2500;
    private const float FarthestBank = 3200;

    /// <summary>Above the horizon of who flies as high as he can.</summary>
    private const float LowestBank = 540;
    private const float HighestBank = 960;

    /// <summary>Wherever one can fly, in the arenas and all along the training's way.</summary>
    private static readonly Bounds Eyes = Bounds.FromMinMax(new Vector3(-500, -50, -500), new Vector3(500, 850, 1700));

    /// <summary>One mesh each, so that those behind the eye cost nothing.</summary>
    private const int Sectors = 6;
    private const int HeapsInSector = 6;
    private const int BanksInSector = 5;

    /// <summary>All cores share the work, so that loading goes on smoothly.</summary>
    private static readonly Lazy<Mesh[]> Sky = new(static () =>
    {
        var sectors = new Mesh[Sectors];
        Parallel.For(0, Sectors, i => sectors[i] = BuildSector(i));
        return sectors;
    });

    public static void Prepare() => _ = Sky.Value;

    /// <param name="dark">Of the sides that look away from the sun.</param>
    public static void Build(Color dark, Color lit)
    {
        var material = HazeShader.Of(dark, lit);
        foreach (var sector in Sky.Value)
            Scenery.ShowFar("Clouds", sector, material);
    }

    private static Mesh BuildSector(int sector)
    {
        var chance = new Rng(sector + 100);
        var mesh = new MeshBuilder();
        for (int i = 0; i < HeapsInSector; i++)
        {
            // Even over the area, not over the distance.
            float away = FarthestHeap * MathF.Sqrt((i + chance.Value) / HeapsInSector);
            AddCloud(mesh, Place(away, chance.Range(LowestHeap, HighestHeap)), chance.Range(90f, 240f), 0.6f, 1.5f);
        }
        for (int i = 0; i < BanksInSector; i++)
            AddCloud(mesh, Place(chance.Range(NearestBank, FarthestBank), chance.Range(LowestBank, HighestBank)), chance.Range(100f, 200f), 0.25f, 3.4f);
        return mesh.Drop(Scenery.TurnedAwayFrom(Eyes)).Build("Clouds");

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
            var balls = new (Vector3 Middle, float Radius)[1 + chance.Range(4, 8)];
            balls[0] = (Vector3.Zero, 0.75f);
            for (int ball = 1; ball < balls.Length; ball++)
            {
                var (sin, cos) = MathF.SinCos((ball - 1 + chance.Range(-0.3f, 0.3f)) * MathF.Tau / (balls.Length - 1));
                float away = chance.Range(0.7f, 0.95f);
                balls[ball] = (new(cos * away * 1.15f, chance.Range(-0.15f, 0.05f), sin * away * 0.7f), chance.Range(0.35f, 0.6f));
            }
            var cloud = new MeshBuilder();
            foreach (var (middle, radius) in balls)
                cloud.Sphere(middle, radius, 1);
            cloud.Drop((a, b, c) => Array.Exists(balls, ball => IsInside(a, ball) && IsInside(b, ball) && IsInside(c, ball)));
            cloud.Deform(static point => point + Roughness * new Vector3(Wave(point.Y, point.Z), Wave(point.Z, point.X), Wave(point.X, point.Y)));
            cloud.Deform(point => new Vector3(point.X * length, point.Y * height * (point.Y < 0 ? FlatBelow : 1), point.Z) * size);
            to.At(place, Maths.Euler(0, MathF.Atan2(place.X, place.Z) * Maths.RadiansToDegrees + chance.Range(-25f, 25f), 0)).Append(cloud.Build("Cloud"));
        }
    }

    // Well inside: the facets of a ball lie below its curve.
    private static bool IsInside(Vector3 point, (Vector3 Middle, float Radius) ball) =>
        Vector3.Distance(point, ball.Middle) < ball.Radius * 0.88f;

    private static float Wave(float a, float b) => MathF.Sin(a * 5.1f + b * 3.7f);
}
