using static Vorax.Content.Arenas.FiveWorldsLayout;
using static Vorax.Content.Arenas.Scenery;

namespace Vorax.Content.Arenas;

/// <summary>Five kinds of ground that meet in a pool of lava, and ridges of rock where they touch.</summary>
internal static class FiveWorldsFloor
{
    private const float Edge = 4000;

    /// <summary>Over the sea, which lies under all of it.</summary>
    private const float Height = 3;

    private const float CoreRadius = 60;

    /// <summary>Here the desert begins to wave: as far as people fly it is flat.</summary>
    private const float DunesFrom = 640;

    /// <summary>On sand and sandstone: the teal air of the landing would make a lawn of them.</summary>
    private static readonly Color WarmShade = new(0.26f, 0.2f, 0.24f);

    public static readonly Material Sandstone = DesertForms.StoneUnder(WarmShade);

    public static readonly Material DarkRock =
        RockShader.Of(Color.Lerp(RigColors.Petrol, RigColors.Mist, 0.2f).WithAlpha(0.16f), VolcanoColors.Lava.Lit(0.12f).WithAlpha(0.03f), 6, 0.24f);

    /// <summary>Takes a while to paint, and never changes.</summary>
    private static readonly Lazy<Texture> Shores = new(static () => SeaTextures.BuildShores(Feet()));

    public static void Build()
    {
        Sea.Build(
            deep: RigColors.Abyss, crest: RigColors.Petrol.Lit(0.75f), foam: RigColors.Mist.WithAlpha(0.75f), glitter: RigColors.Flare.Lit(6), Shores.Value);
        ShowFar("Dunes", FormDunes(), WindsweptShader.Of(DesertColors.Bone.WithAlpha(0.5f), WarmShade));
        ShowFar("Streets", FormFlat(CanyonAxis, Color.Lerp(CityColors.Ink, CityColors.Cobalt, 0.18f).WithAlpha(StreetShader.PavedOpacity)), CityHorizon.Streets);
        ShowFar("Mist", FormMist(), CityMist.Of());
        ShowFar("Lava", FormFlat(CraterAxis, Color.Lerp(VolcanoColors.Soot, VolcanoColors.Basalt, 0.5f)), VolcanoHorizon.Lake);
        ShowFar("Charged floor", FormFlat(PylonsAxis, Color.Lerp(ElectroColors.Pitch, ElectroColors.Slate, 0.45f)), ChargedFloorShader.Of(ElectroColors.Volt));
        var core = new MeshBuilder().Paint(VolcanoColors.Soot).Cylinder(new(0, -2, 0), new(0, Height + 0.2f, 0), CoreRadius, 40).Build("Core");
        AddGlow(Show("Core", core, VolcanoHorizon.Lake), new Vector3(0, 20, 0), VolcanoColors.Lava.Lit(2.4f), 160);
        var spine = FormSpine();
        foreach (float seam in Seams)
            spine.Build(turn: seam);
    }

    /// <summary>Light that falls on what stands around.</summary>
    public static void AddGlow(GameObject on, Vector3 place, Color color, float range)
    {
        var light = new GameObject("Glow", on) { LocalPosition = place }.Add<Light>();
        light.Kind = LightKind.Glow;
        light.Color = color;
        light.Range = range;
    }

    private static Mesh FormFlat(float axis, Color color) => new MeshBuilder().Paint(color).Face(
        new(0, Height, 0), Compass.At(axis - HalfSlice, Edge, Height), Compass.At(axis, Edge, Height), Compass.At(axis + HalfSlice, Edge, Height))
        .Build("Slice");

    private static Mesh FormDunes()
    {
        const int Rings = 24;
        const int Steps = 8;
        // Rings lie the farther apart the farther they are.
        return FormFan(ArchesAxis, Rings, Steps, static ring => ring == 0 ? 0 : DunesFrom * MathF.Pow(Edge / DunesFrom, (ring - 1) / (Rings - 1f)), static place =>
        {
            float share = Maths.SmoothStep(0, 1, Maths.InverseLerp(DunesFrom, DunesFrom + 250, place.Length()));
            return Maths.Lerp(Height, DesertHorizon.Height(place), share);
        }).Shade(static (at, _, _) => DesertHorizon.Paint(at)).Build("Dunes");
    }

    // It thins out where the canyon ends, on all its sides.
    private static Mesh FormMist()
    {
        const float From = 90;
        const float To = 900;
        const int Rings = 22;
        return FormFan(CanyonAxis, Rings, 12, static ring => From + (To - From) * MathF.Pow(ring / (float)Rings, 1.4f), static _ => CityMist.Height)
            .Shade(static (at, _, _) =>
            {
                float aside = MathF.Abs(Vector3.Dot(at, Compass.At(CanyonAxis + 90, 1))) - at.Length() * MathF.Sin(HalfSlice * Maths.DegreesToRadians);
                float away = at.Length();
                return Color.White.WithAlpha(Math.Clamp((away - From) / 90, 0, 1) * Math.Clamp(-aside / 16, 0, 1));
            }).Build("Mist");
    }

    private static MeshBuilder FormFan(float axis, int rings, int steps, Func<int, float> away, Func<Vector2, float> height)
    {
        var mesh = new MeshBuilder();
        for (int ring = 0; ring < rings; ring++)
        {
            for (int step = 0; step < steps; step++)
            {
                var (a, b, c, d) = (At(ring, step), At(ring + 1, step), At(ring + 1, step + 1), At(ring, step + 1));
                // Turning every other diagonal hides the rows.
                if ((ring + step) % 2 == 0)
                    mesh.Face(a, b, c).Face(a, c, d);
                else
                    mesh.Face(a, b, d).Face(b, c, d);
            }
        }
        return mesh;

        Vector3 At(int ring, int step)
        {
            var place = Compass.At(axis - HalfSlice + 2 * HalfSlice * step / steps, away(ring));
            return place with { Y = height(new Vector2(place.X, place.Z)) };
        }
    }

    // A low ridge out to the haze, and on it a higher one that begins as the back of the jetty before it.
    private static Structure FormSpine()
    {
        var chance = new Rng(14);
        var spine = new Structure("Ridge", DarkRock);
        spine.Form.Paint(Color.Lerp(RigColors.Heather, VolcanoColors.Ash, 0.4f));
        spine.Rock([new(0, 0, 250), new(0, 0, 350), new(0, 0, 480), new(0, 0, 640)], [46, 40, 32, 26], 9, chance);
        spine.Rock([new(0, 48, 252), new(0, 40, 320), new(0, 28, 400)], [34, 28, 22], 9, chance);
        return spine;
    }

    private static List<(Vector2 Center, float Radius)> Feet()
    {
        var feet = new List<(Vector2, float)>();
        Add(Quarters, 30, 24, 7.8f);
        Add(FlareTower, 17, 17, 5.6f);
        return feet;

        void Add(Vector3 middle, float x, float z, float radius)
        {
            for (int side = 0; side < 4; side++)
                feet.Add((new Vector2(middle.X + (side < 2 ? x : -x), middle.Z + (side % 2 == 0 ? z : -z)), radius));
        }
    }
}
