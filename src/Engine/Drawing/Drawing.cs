namespace Vorax.Engine;

/// <summary>
/// All that there is to see in a world. Game code sets it up the same way with and without a window; without one nobody
/// looks and it costs next to nothing.
/// </summary>
public sealed class Drawing
{
    private const float UsualAspect = 16f / 9;

    /// <summary>Renderers that a large fight has.</summary>
    private const int PreparedRenderers = 4096;

    /// <summary>Requests that a fight makes in a frame; more find room, too.</summary>
    private const int PreparedRequests = 64;

    private readonly World world;
    private readonly List<MeshRenderer> renderers = new(PreparedRenderers);
    private readonly List<InstancedMesh> instanced = new(PreparedRequests);
    private int instancedCount;
    private long instancedFrame;

    internal Drawing(World world)
    {
        this.world = world;
        for (int i = 0; i < PreparedRequests; i++)
            instanced.Add(new InstancedMesh());
        Atmosphere = new Atmosphere(Globals);
    }

    /// <summary>Values that every shader can read by name.</summary>
    public ValueBlock Globals { get; } = new();

    public Atmosphere Atmosphere { get; }

    public ScreenLook Screen { get; } = new();

    /// <summary>
    /// Draws the world although a closed fade covers it: what is there for the first time gets ready before anybody sees it.
    /// </summary>
    public bool DrawsCovered { get; set; }

    internal bool IsCovered => Screen.Fade.A >= 1 && !DrawsCovered;

    public ScreenMode Mode { get; } = new();

    /// <summary>Drawn behind everything; none leaves it to the scene's own objects.</summary>
    public Material? Sky { get; set; } = new(Shaders.Sky);

    /// <summary>Samples for each pixel against jagged edges: 0, 2, 4 or 8. The driver may offer fewer.</summary>
    public int Antialiasing { get; set; } = 4;

    /// <summary>Above 1 keeps small things longer in the distance, below 1 drops them sooner.</summary>
    public float DetailBias { get; set; } = 1;

    /// <summary>Pictures a second at most; 0 leaves it to the display.</summary>
    public float FrameCap { get; set; }

    /// <summary>Width of the picture divided by its height.</summary>
    public float Aspect { get; set; } = UsualAspect;

    /// <summary>What draws, as its driver calls it; empty without a window.</summary>
    public string Device { get; set; } = "";

    /// <summary>Pixels across and down of the last picture; none without a window.</summary>
    public (int Width, int Height) Pixels { get; set; }

    /// <summary>What the last picture cost.</summary>
    public DrawCost Cost { get; set; }

    /// <summary>Makes a texture of the bytes of a picture file, on any thread. None without a window, or where it is no sound picture.</summary>
    public Func<byte[], Texture?>? ReadPicture { get; set; }

    /// <summary>Makes a picture file of a texture. None without a window.</summary>
    public Func<Texture, byte[]>? WritePicture { get; set; }

    /// <summary>Whether a letter can be seen at all: for some the system must have a font.</summary>
    public Func<int, bool> HasLetter { get; set; } = static _ => true;

    /// <summary>The camera that makes the picture.</summary>
    public Camera? MainCamera
    {
        get
        {
            Camera? best = null;
            foreach (var camera in Cameras)
            {
                if (best is null || camera.Priority > best.Priority)
                    best = camera;
            }
            return best;
        }
    }

    /// <summary>The first sun that shines.</summary>
    public Light? Sun
    {
        get
        {
            foreach (var light in Lights)
            {
                if (light.Kind == LightKind.Sun)
                    return light;
            }
            return null;
        }
    }

    public List<Camera> Cameras { get; } = [];

    public List<Light> Lights { get; } = [];

    internal List<MeshRenderer> Renderers => renderers;

    internal ReadOnlySpan<InstancedMesh> Instanced =>
        instancedFrame == world.Clock.FrameNumber
            ? System.Runtime.InteropServices.CollectionsMarshal.AsSpan(instanced)[..instancedCount]
            : default;

    /// <summary>Draws a mesh at many places in this frame alone, whether the camera sees them or not.</summary>
    public void DrawInstanced(
        Mesh mesh, Material material, ReadOnlySpan<Matrix4x4> places, int layer = Layers.Default, bool castsShadow = false)
    {
        if (instancedFrame != world.Clock.FrameNumber)
            instancedCount = 0;
        instancedFrame = world.Clock.FrameNumber;
        if (instancedCount == instanced.Count)
            instanced.Add(new InstancedMesh());
        instanced[instancedCount++].Fill(mesh, material, places, layer, castsShadow);
    }

    internal void Add(MeshRenderer renderer)
    {
        renderer.Place = renderers.Count;
        renderers.Add(renderer);
    }

    internal void Remove(MeshRenderer renderer)
    {
        var last = renderers[^1];
        renderers[renderer.Place] = last;
        last.Place = renderer.Place;
        renderers.RemoveAt(renderers.Count - 1);
        renderer.Place = -1;
    }
}
