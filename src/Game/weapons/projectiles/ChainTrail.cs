namespace Vorax.Weapons;

/// <summary>
/// A bolt of lightning between two points. Between the same two ends it always has the same form, however often it is
/// placed anew.
/// </summary>
public sealed class ChainTrail : Component, IPoolable
{
    private const int SeededSlots = 2;

    private static readonly ValueName Seed = "_Seed";

    /// <summary>Width of the bolts.</summary>
    public float scale = 1;

    /// <summary>Bolts one link apart show one step apart. With as many overlapping as there are groups, none goes out.</summary>
    public int chainDepthFlickerGroups = 5;
    public int chainDepthOverlap = 3;

    /// <summary>Seconds of one step.</summary>
    public float chainDepthFlickerRate = 0.05f;

    /// <summary>Bolts that are 5, 10, 25 and 50 metres long before they are stretched.</summary>
    public readonly List<MeshRenderer> length5Bolts = [];
    public readonly List<MeshRenderer> length10Bolts = [];
    public readonly List<MeshRenderer> length25Bolts = [];
    public readonly List<MeshRenderer> length50Bolts = [];

    /// <summary>Sparks at the far end.</summary>
    public readonly List<GameObject> spikyBallTransforms = [];

    /// <summary>Holds the bolts.</summary>
    public GameObject? arcRendererParent;

    /// <summary>How many links lie between this one and the first.</summary>
    public int chainDepth;

    public GameObject? soundObject;
    public string startSound = "";
    public string stopSound = "";

    private readonly ValueBlock values = new();
    private readonly Rng looks = new(0);

    public void Initialize() => Post(startSound);

    public void Cleanup() => Post(stopSound);

    public void Unload() { }

    /// <param name="startInstanceID">Tells the thing at this end from others; 0 for a free end.</param>
    /// <param name="endInstanceID">As for the start.</param>
    public void SetStartEnd(Vector3 start, Vector3 end, float startInstanceID, float endInstanceID)
    {
        Object.SetPose(start, Maths.LookRotation(end - start));
        float length = Vector3.Distance(start, end);
        var (bolts, nominal) = length switch
        {
            < 5 => (length5Bolts, 5),
            < 10 => (length10Bolts, 10),
            < 25 => (length25Bolts, 25),
            _ => (length50Bolts, 50),
        };
        Choose(length5Bolts, bolts);
        Choose(length10Bolts, bolts);
        Choose(length25Bolts, bolts);
        Choose(length50Bolts, bolts);
        for (int i = 0; i < bolts.Count; i++)
        {
            bolts[i].Object.LocalScale = new Vector3(scale, scale, length / nominal);
            InitializeLightningMaterials(bolts[i], startInstanceID + endInstanceID + i);
        }
        foreach (var ball in spikyBallTransforms)
            ball.SetPose(end, looks.Rotation);
    }

    public void InitializeLightningMaterials(MeshRenderer meshRenderer, float randomSeed)
    {
        values.Set(Seed, randomSeed);
        for (int slot = 0; slot < SeededSlots; slot++)
            meshRenderer.Push(values, slot);
    }

    protected override void OnLateFrame() => arcRendererParent?.SetActive(ShowsAt(Clock.Time));

    private bool ShowsAt(double time)
    {
        if (chainDepthOverlap >= chainDepthFlickerGroups)
            return true;
        int step = (int)((long)(time / chainDepthFlickerRate) % chainDepthFlickerGroups);
        int since = (step - chainDepth % chainDepthFlickerGroups + chainDepthFlickerGroups) % chainDepthFlickerGroups;
        return since < chainDepthOverlap;
    }

    private static void Choose(List<MeshRenderer> candidates, List<MeshRenderer> chosen)
    {
        foreach (var bolt in candidates)
            bolt.Object.SetActive(candidates == chosen);
    }

    private void Post(string sound)
    {
        if (soundObject is not null && sound.Length > 0)
            World.Sound.Post(sound, soundObject);
    }
}
