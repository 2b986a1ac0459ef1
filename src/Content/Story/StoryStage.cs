using Vorax.Content.Enemies;
using Vorax.Content.Sounds;

namespace Vorax.Content.Story;

/// <summary>
/// Puts a picture together. All places and sizes are units of the picture, 20 of them from its lower to its upper edge, however
/// deep a thing stands.
/// </summary>
internal sealed class StoryStage(StoryPicture picture)
{
    private const float SkyDepth = 420;
    private const float Side = 44;

    private static readonly Mesh Backdrop = new MeshBuilder()
        .Face(new(-Side, -24, 0), new(-Side, 24, 0), new(Side, 24, 0), new(Side, -24, 0))
        .Build("Story sky");

    private static readonly Mesh GlowSheet = new MeshBuilder()
        .Face([new(-1, -1, 0), new(-1, 1, 0), new(1, 1, 0), new(1, -1, 0)], [new(0, 0), new(0, 1), new(1, 1), new(1, 0)])
        .Build("Story glow");

    /// <summary>Soft at both sides and at its far end.</summary>
    private static readonly Mesh RaySheet = new MeshBuilder()
        .Face([new(-0.5f, 0, 0), new(-1, 1, 0), new(1, 1, 0), new(0.5f, 0, 0)], [new(0, 0), new(0, 1), new(1, 1), new(1, 0)])
        .Build("Story ray");

    private static readonly Mesh Crystal = new MeshBuilder()
        .Paint(EnemyMeshes.Shining(HookColors.Light)).Crystal(new(0, -0.5f, 0), new(0, 0.5f, 0), 0.24f, 6)
        .Paint(PlayerColors.Metal).Torus(Vector3.Zero, Vector3.UnitY, 0.5f, 0.035f, 20, 4)
        .Around(Vector3.UnitY, 3, static arm => arm.Cone(new(0, 0, 0.5f), new(0, 0.6f, 0.3f), 0.045f, 0.01f, 4))
        .Build("Story lantern");

    private static readonly Mesh Dead = new MeshBuilder()
        .Paint(PlayerColors.DarkMetal).Crystal(new(0, -0.5f, 0), new(0, 0.5f, 0), 0.24f, 6)
        .Torus(Vector3.Zero, Vector3.UnitY, 0.5f, 0.035f, 20, 4)
        .Build("Dead lantern");

    private static readonly Material Metal = Paper.Of(Color.Hex("#10142A"), Color.Black, -30, -29, HookColors.Light * 0.25f, 1);

    public StoryPicture Picture { get; } = picture;

    public StoryStage Sky(SkyLook look)
    {
        Add(SkyDepth, Backdrop, Paper.OfSky(look), Vector2.Zero);
        return this;
    }

    /// <summary>Sounds for as long as the picture is seen; one of <see cref="StorySounds"/>.</summary>
    public StoryStage Hear(string sound)
    {
        var heard = Picture.Stage.Add<SoundEvent>();
        heard.eventName = sound;
        heard.triggerOnEnable = true;
        heard.stopOnDisable = true;
        return this;
    }

    public StoryStage Eye(Vector3 from, Vector3 to)
    {
        Picture.EyeWay = (from, to);
        return this;
    }

    public StoryStage LitFrom(float x, float y)
    {
        Picture.Lamp = new Vector2(x, y);
        return this;
    }

    /// <param name="depth">Metres behind the plane of the picture; below 0 nearer to the eye.</param>
    public GameObject Add(float depth, Mesh mesh, Material material, Vector2 place, float size = 1, Quaternion? turn = null)
    {
        var added = Hold(depth, place, size);
        added.LocalRotation = turn ?? Quaternion.Identity;
        added.Add<MeshRenderer>().Show(mesh, material).CastsShadow = false;
        return added;
    }

    /// <summary>Lets parts of the picture fly to their places one after the other, from the left and from the right in turns.</summary>
    public void Bring(params ReadOnlySpan<GameObject> parts)
    {
        var group = Picture.Object.Add<StoryPanelGroup>();
        group.transitionDuration = 1.4f;
        foreach (var part in parts)
        {
            var way = new GameObject("Way", Picture.Stage) { LocalPosition = part.LocalPosition };
            part.SetParent(way);
            group.storyPanelElements.Add(new StoryPanelGroup.StoryPanelElement
            {
                transform = way,
                transition = (StoryPanelGroup.StoryPanelElement.Transition)(group.storyPanelElements.Count % 2),
                holdDuration = 0.5f,
            });
        }
    }

    /// <summary>An empty place for others to hang on. Below it units are those of the picture.</summary>
    public GameObject Hold(float depth, Vector2 place, float size = 1)
    {
        float scale = ScaleAt(depth);
        return new GameObject("Part", Picture.Stage) { LocalPosition = new Vector3(place * scale, depth), LocalScale = new Vector3(scale * size) };
    }

    public static GameObject On(GameObject parent, Mesh mesh, Material material, Vector3 place = default, Quaternion? turn = null, float size = 1)
    {
        var part = new GameObject("Part", parent) { LocalPosition = place, LocalRotation = turn ?? Quaternion.Identity, LocalScale = new Vector3(size) };
        part.Add<MeshRenderer>().Show(mesh, material).CastsShadow = false;
        return part;
    }

    public GameObject Glow(float depth, float x, float y, float size, Color color) => Add(depth, GlowSheet, Paper.OfGlow(color), new Vector2(x, y), size);

    public static GameObject GlowOn(GameObject parent, float size, Color color, Vector3 place = default) => On(parent, GlowSheet, Paper.OfGlow(color), place, size: size);

    /// <param name="degrees">Which way it shines: 0 up, 90 to the right.</param>
    public GameObject Ray(float depth, float x, float y, float degrees, float length, float width, Color color)
    {
        var ray = Add(depth, RaySheet, Paper.OfRay(color), new Vector2(x, y), 1, Maths.Euler(0, 0, -degrees));
        ray.LocalScale *= new Vector3(width, length, 1);
        return ray;
    }

    /// <summary>Turns slowly, glows, and lights the mist about it like a flame.</summary>
    public GameObject Lantern(float depth, float x, float y, float size = 1, float reach = 9)
    {
        var lantern = Hold(depth, new Vector2(x, y), size);
        LightLantern(lantern, x, reach * ScaleAt(depth));
        return lantern;
    }

    public static void LightLantern(GameObject lantern, float phase, float metres)
    {
        var crystal = On(lantern, Crystal, Metal);
        Live(crystal, (self, time) => self.LocalRotation = Maths.Euler(0, time * 25 + phase * 50, 0));
        GlowOn(lantern, 1.9f, HookColors.Light * 0.9f, new(0, 0, -0.1f));
        var light = new GameObject("Light", lantern).Add<Light>();
        light.Kind = LightKind.Glow;
        light.Color = HookColors.Light * 0.5f;
        light.Range = metres;
        var flame = light.Object.Add<StoryLight>();
        flame.minIntensity = 0.7f;
        flame.maxIntensity = 1.3f;
        flame.rate = 1.7f;
    }

    public GameObject DeadLantern(float depth, float x, float y, float size = 1) => Add(depth, Dead, Metal, new Vector2(x, y), size);

    /// <summary>Dust, embers, snow: whatever drifts through the air.</summary>
    public ParticleSystem Motes(float depth, Color color, float perSecond, Vector3 drift, float size = 0.06f, float life = 7, float thickness = 14)
    {
        float scale = ScaleAt(depth);
        var motes = new GameObject("Motes", Picture.Stage) { LocalPosition = new Vector3(0, 0, depth) }.Add<ParticleSystem>();
        motes.Shape = EmissionShape.Box(new Vector3(44 * scale, 24 * scale, thickness));
        motes.Loops = true;
        motes.WarmUp = life;
        motes.RatePerSecond = perSecond;
        motes.Capacity = (int)(perSecond * life * 1.2f) + 8;
        motes.Life = new Spread(life * 0.6f, life);
        motes.Speed = new Spread(0.02f, 0.25f);
        motes.Size = new Spread(size * 0.4f, size) * scale;
        motes.Gravity = drift * 0.25f;
        motes.Turbulence = drift.Length() * 0.3f + 0.1f;
        motes.Color = color;
        motes.ColorOverLife = new ColorGradient((0, Color.Clear), (0.2f, Color.White), (0.7f, Color.White), (1, Color.Clear));
        return motes;
    }

    public static GameObject Live(GameObject what, Action<GameObject, float> move)
    {
        what.Add<Living>().Move = move;
        return what;
    }

    /// <summary>How much larger a thing at a depth must be to look as large as at the plane of the picture.</summary>
    public static float ScaleAt(float depth) => (StoryPicture.EyeDistance + depth) / StoryPicture.EyeDistance;
}
