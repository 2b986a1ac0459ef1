using System.Diagnostics;

namespace Vorax.Engine;

/// <summary>
/// Scenes by name. A scene is a function that builds objects; given as steps it is built a step a frame, while the old
/// scene goes on. What enters the world meanwhile waits for the activation.
/// </summary>
public sealed class Scenes
{
    /// <summary>Behind a closed fade nobody counts frames, and the more it closes the fewer are missed.</summary>
    private const double MoreWhileCovered = 6;

    private readonly World world;
    private readonly Dictionary<string, Func<IEnumerable<float>>> known = [];
    private List<GameObject> staged = [];
    private List<GameObject> arriving = [];
    private IEnumerator<float>? slices;
    private SceneLoad? load;
    private bool isBuilding;

    internal Scenes(World world) => this.world = world;

    public string ActiveName { get; private set; } = "";

    /// <summary>How many scenes have come up so far.</summary>
    public int Changes { get; private set; }

    /// <summary>Raised with the old and the new name, before the new objects live.</summary>
    public event Action<string, string>? ActiveChanged;

    /// <summary>Raised when the objects of the new scene live, before any of them starts.</summary>
    public event Action<string>? Loaded;

    /// <summary>
    /// Milliseconds of a frame that building may take; each frame builds at least one slice. At 0 just one, so that a run
    /// takes the same frames on every machine.
    /// </summary>
    public double BuildingTime
    {
        get
        {
            double cover = Math.Clamp(world.Drawing.Screen.Fade.A, 0, 1);
            return field * (1 + (MoreWhileCovered - 1) * cover * cover);
        }
        set;
    }

    /// <summary>A run takes the same frames on every machine: nothing may depend on how much time there is.</summary>
    public bool CountsFrames => BuildingTime == 0;

    public bool Has(string name) => known.ContainsKey(name);

    public void Register(string name, Action build) => known[name] = () => BuildAtOnce(build);

    /// <summary>Each step builds a part and yields the progress, 0 to 1.</summary>
    public void Register(string name, Func<IEnumerable<float>> build) => known[name] = () => BuildInSlices(build);

    /// <summary>Begins to load. A load that is still under way is given up.</summary>
    public SceneLoad LoadAsync(string name)
    {
        GiveUpPresentLoad();
        var asked = load = new SceneLoad(name);
        if (known.TryGetValue(name, out var build))
            slices = build().GetEnumerator();
        else
            Fail($"There is no scene named {name}.");
        return asked;
    }

    /// <summary>Builds the whole scene and lets it replace the present one at the start of the next frame.</summary>
    public SceneLoad Load(string name)
    {
        var whole = LoadAsync(name);
        while (slices is not null)
            BuildSlice(whole);
        return whole;
    }

    private static IEnumerable<float> BuildAtOnce(Action build)
    {
        build();
        yield return 1;
    }

    // Nothing of the builder runs before the first slice is asked for, whichever way it was written.
    private static IEnumerable<float> BuildInSlices(Func<IEnumerable<float>> build)
    {
        foreach (float progress in build())
            yield return progress;
    }

    /// <summary>Keeps the object for the scene that is being built, if one is.</summary>
    internal bool Stage(GameObject root)
    {
        if (isBuilding)
            staged.Add(root);
        return isBuilding;
    }

    internal void Advance()
    {
        if (load is not { IsDone: false } present)
            return;
        if (slices is not null)
            BuildSlices(present);
        else if (present.AllowActivation)
            Activate(present);
    }

    private void BuildSlices(SceneLoad present)
    {
        long start = Stopwatch.GetTimestamp();
        do
            BuildSlice(present);
        while (slices is not null && Stopwatch.GetElapsedTime(start).TotalMilliseconds < BuildingTime);
    }

    private void BuildSlice(SceneLoad present)
    {
        using var turn = world.Enter();
        isBuilding = true;
        try
        {
            if (slices!.MoveNext())
            {
                present.Progress = Math.Clamp(slices.Current, 0, 1) * SceneLoad.Built;
            }
            else
            {
                slices = null;
                present.Progress = SceneLoad.Built;
            }
        }
        catch (Exception fault)
        {
            Log.Error(fault.ToString());
            Fail($"The scene {present.Name} cannot be built: {fault.Message}");
        }
        finally
        {
            isBuilding = false;
        }
    }

    private void Activate(SceneLoad present)
    {
        // From here on the scene is no load any more: what comes alive may ask for the next one.
        load = null;
        (staged, arriving) = (arriving, staged);
        string old = ActiveName;
        world.DestroyRoots(withKept: false);
        ActiveName = present.Name;
        Changes++;
        world.Clock.MarkSceneLoaded();
        world.Tell(ActiveChanged, listener => listener(old, present.Name));
        world.NumberSceneObjects(arriving);
        GameObject.EnterTogether(world, arriving);
        arriving.Clear();
        present.Progress = 1;
        present.IsDone = true;
        world.Tell(Loaded, listener => listener(present.Name));
    }

    private void Fail(string why)
    {
        Log.Error(why);
        load!.Error = why;
        load.IsDone = true;
        GiveUpPresentLoad();
    }

    private void GiveUpPresentLoad()
    {
        if (load is { IsDone: false })
        {
            load.Error = "Another scene was asked for.";
            load.IsDone = true;
        }
        load = null;
        slices = null;
        foreach (var root in staged)
            root.DestroyNow();
        staged.Clear();
    }
}
