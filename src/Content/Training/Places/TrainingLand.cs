namespace Vorax.Content.Training;

/// <summary>Puts the forms of the training places where they stand.</summary>
internal static class TrainingLand
{
    private static readonly Material Rock = new(Shaders.Lit, "Rock");
    public static readonly Material Lamps = new Material(Shaders.Unlit, "Lamps").With(Shaders.BaseColor, TrainingColors.Gold.Lit(2.2f));

    public static void PutIslands(GameObject? parent, int seed, params ReadOnlySpan<(Vector3 Place, float Width)> islands)
    {
        foreach (var (place, width) in islands)
            Put(TrainingForms.Island(seed++), place, new Vector3(width, width * 0.9f, width), turn: seed * 67, parent);
    }

    public static void PutTower(Vector3 place, float height, float radius, GameObject? parent = null)
    {
        var tower = Put(TrainingForms.Tower(height, radius), place, Vector3.One, parent: parent);
        new GameObject("Lights", tower).Add<MeshRenderer>().Show(TrainingForms.TowerLights(height, radius), Lamps);
    }

    public static void PutRing(Vector3 place, float radius, GameObject? parent = null)
    {
        var ring = Put(TrainingForms.Ring(radius, 24), place, Vector3.One, parent: parent);
        new GameObject("Light", ring).Add<MeshRenderer>().Show(TrainingForms.RingLight(radius - 4.6f), Lamps);
    }

    /// <summary>Two rows of small lights on the water, towards the sun.</summary>
    public static void PutFairway(float from, float length)
    {
        var fairway = new GameObject("Fairway") { LocalPosition = new Vector3(0, 0, from) };
        fairway.Add<MeshRenderer>().Show(TrainingForms.Fairway(length, 44, 52), Lamps);
        fairway.Enter();
    }

    /// <summary>Comes alive at once where it has no parent.</summary>
    public static GameObject Put(Mesh mesh, Vector3 place, Vector3 scale, float turn = 0, GameObject? parent = null)
    {
        var made = new GameObject(mesh.Name, parent) { Layer = Layers.Environment, LocalScale = scale };
        made.SetLocalPose(place, Maths.Euler(0, turn, 0));
        made.Add<MeshRenderer>().Show(mesh, Rock);
        made.Add<MeshCollider>().Mesh = mesh;
        made.Answers(Impacts.Stone);
        return parent is null ? made.Enter() : made;
    }
}
