/*
 * Collect turns a Drawing into runs, once a frame. Renderers are tested against the view and the
 * shadow map, then grouped into batches by shader, mesh, part, queue and textures. Solid instances
 * go into chains of their batch and transparent ones into a sorted list; Arrange then writes both
 * into the shared records and makes the runs that refer to them. Batches outlive the frame: slots
 * remember them, and BatchOf resets their chains at the first use in a frame. Runs, ShadowRuns and
 * Texels hold until the next Collect.
 */
using System.Runtime.InteropServices;

namespace Vorax.Engine.Desktop;

/// <summary>Finds out what there is to draw in a frame and puts together what one call can draw.</summary>
internal sealed partial class DrawList(GpuDevice device)
{
    // Smaller than this, in pixels of a picture 720 high, nothing is worth drawing.
    private const float SmallestRadius = 0.6f;
    private const float PictureHeight = 720;

    // From here on the simpler form of a mesh looks the same.
    private const float DistantRadius = 16;
    private const int FramesUntilForgotten = 1000;

    // The sky's ball must stay within what the camera sees.
    private const float SkyShare = 0.95f;

    private static readonly Mesh SkyBall = new MeshBuilder().Sphere(Vector3.Zero, 1, detail: 1).Build("Sky");

    private readonly InstancedMesh sky = new();
    private readonly Dictionary<BatchKey, Batch> batches = [];
    private readonly List<Batch> solid = [];
    private readonly List<BatchKey> forgotten = [];
    private readonly InstanceChains chains = new();
    private readonly Plane[] planes = new Plane[6];
    private readonly InstanceList records = new();
    private readonly List<Run> runs = [];
    private readonly List<Run> shadowRuns = [];
    private SortedThings sorted = new();
    private ShadowMap? shadow;
    private Vector3 eye;
    private float pixelSize;
    private int mask;
    private bool isCovered;
    /// <summary>
    /// Counts the calls of Collect. A batch with another LastFrame still holds chains of an earlier
    /// frame.
    /// </summary>
    private long frame;

    /// <summary>Calls for the picture, in their order.</summary>
    public List<Run> Runs => runs;

    public List<Run> ShadowRuns => shadowRuns;

    /// <summary>The records of all runs.</summary>
    public ReadOnlySpan<Vector4> Texels => records.Texels;

    /// <param name="sunlight">None when nothing throws shadows.</param>
    public void Collect(Drawing drawing, Camera camera, ShadowMap? sunlight)
    {
        frame++;
        shadow = sunlight;
        eye = camera.Position;
        mask = camera.Mask;
        isCovered = drawing.DrawsCovered;
        camera.GetPlanes(planes);
        // With M22 at 1, a view of 90 degrees from top to bottom, one metre at a distance of one
        // metre covers 360 pixels, so pixelSize is 1/360. A bias of 2 halves that, and things
        // count as small only from twice the distance.
        float pixelsAtOneMetre = PictureHeight / 2 * camera.Projection.M22;
        pixelSize = 1 / pixelsAtOneMetre / Math.Max(drawing.DetailBias, float.Epsilon);
        solid.Clear();
        // Must be empty before the renderers are added, because Lay writes the rows of a body
        // while they are being collected.
        records.Clear();
        chains.Clear();
        sorted.Clear();
        foreach (var renderer in CollectionsMarshal.AsSpan(drawing.Renderers))
            Add(renderer);
        foreach (var many in drawing.Instanced)
            Add(many);
        if (drawing.Sky is { } material)
            AddSky(material, camera);
        Arrange();
        ArrangeFront();
        if (frame % FramesUntilForgotten == 0)
            ForgetUnused();
    }

    /// <summary>Another scene has other models.</summary>
    public void ForgetAll()
    {
        // Slots hold on to their batch, so emptying the dictionary is not enough: the flag makes
        // BatchOf look for a new one.
        foreach (var batch in batches.Values)
            batch.IsDropped = true;
        batches.Clear();
    }

    private void Add(MeshRenderer renderer)
    {
        if (renderer.Mesh is not { } mesh || !Layers.Has(mask, renderer.Object.Layer))
            return;
        if (renderer.Front is not null)
        {
            frontModels.Add(renderer);
            return;
        }
        ref readonly var place = ref renderer.Object.LocalToWorld;
        // The box of a spine is placed by the identity, so Read must give it in the coordinates of
        // the world.
        var box = renderer.Spine is { } spine
            ? new PlacedBox(spine.Read(mesh), Matrix4x4.Identity)
            : new PlacedBox(mesh.Bounds, place);
        // Behind a closed fade is the time to hand over what the player will see when he turns round.
        bool isSeen = renderer.IsPrepared || IsSeen(box) || (isCovered && mesh.DeviceCopy is null);
        // What is out of view still has to go into the shadow map when its shadow may fall into
        // view. What counts as seen needs no such test.
        bool isCasting = renderer.CastsShadow && shadow is not null && shadow.Reaches(box) && (isSeen || ThrowsIntoView(box, shadow.Sunlight));
        if (!isSeen && !isCasting)
            return;
        // The box stays that of the full mesh, so culling and distance do not depend on which form
        // is drawn.
        if (mesh.Distant is { } simpler && IsSmall(box, DistantRadius))
            mesh = simpler;
        var slots = CollectionsMarshal.AsSpan(renderer.Slots);
        if (renderer.Spine is not null)
            Lay(renderer.Spine, mesh, slots);
        for (int i = 0; i < slots.Length; i++)
        {
            var slot = slots[i];
            var batch = BatchOf(slot, mesh, i);
            if (!batch.Program.Works || !slot.ShowsAnything)
                continue;
            if (isCasting && batch.Program.Shader.CastsShadow)
                chains.Add(ref batch.Casting, slot, place);
            if (!isSeen)
                continue;
            // Transparent things must be drawn by distance and cannot wait for their batch, so
            // each goes into the sorted list with its own distance.
            if (batch.Key.Queue >= DrawOrder.Transparent)
            {
                sorted.Add(batch, slot, place, renderer.Order, Vector3.DistanceSquared(box.Center, eye));
                continue;
            }
            chains.Add(ref batch.Seen, slot, place);
            batch.Nearest = Math.Min(batch.Nearest, Vector3.DistanceSquared(box.Center, eye));
        }
    }

    // All materials of a body read the same rows.
    private void Lay(Spine spine, Mesh mesh, ReadOnlySpan<MaterialSlot> slots)
    {
        // The length is read before the rows are added, so Describe learns the position at which
        // they will begin.
        var place = spine.Describe(mesh, records.Length);
        records.Add(spine.Rows);
        foreach (var slot in slots)
            slot.Spine = place;
    }

    /// <summary>
    /// Layer and program are checked once for all places. Nearest is left alone, so a batch with
    /// nothing but such instances keeps float.MaxValue and comes after the measured ones of its
    /// queue.
    /// </summary>
    private void Add(InstancedMesh many)
    {
        if (!Layers.Has(mask, many.Layer))
            return;
        var slot = many.Slot!;
        var batch = BatchOf(slot, many.Mesh, 0);
        if (!batch.Program.Works)
            return;
        bool isCasting = many.CastsShadow && shadow is not null;
        foreach (ref readonly var place in many.Places)
        {
            if (isCasting)
                chains.Add(ref batch.Casting, slot, place);
            if (batch.Key.Queue < DrawOrder.Transparent)
                chains.Add(ref batch.Seen, slot, place);
            else
                sorted.Add(batch, slot, place, 0, Vector3.DistanceSquared(place.Translation, eye));
        }
    }

    private void AddSky(Material material, Camera camera)
    {
        // Scaled about its own centre first, then moved to the eye, so the ball follows the
        // camera. With Far at 1000 its radius is 950, and the far plane does not cut it.
        var place = Matrix4x4.CreateScale(camera.Far * SkyShare) * Matrix4x4.CreateTranslation(eye);
        sky.Fill(SkyBall, material, [place], Layers.Default, castsShadow: false);
        Add(sky);
    }

    /// <summary>
    /// The slot keeps its last batch, which saves building and looking up a key for every renderer
    /// in every frame. Another list, mesh, texture version or queue, or a dropped batch, leads to a
    /// new search.
    /// </summary>
    private Batch BatchOf(MaterialSlot slot, Mesh mesh, int part)
    {
        if (slot.DeviceCopy is not Batch batch || batch.Owner != this || batch.IsDropped || batch.Key.Mesh != mesh
            || slot.SeenTextures != slot.TextureVersion || batch.Key.Queue != slot.Material.Queue)
        {
            batch = FindBatch(slot, mesh, part);
            slot.DeviceCopy = batch;
            slot.SeenTextures = slot.TextureVersion;
        }
        // At the first use in a frame the old chains are void, since Collect has cleared their
        // store. The same step enters the batch in solid, so it stands there just once.
        if (batch.LastFrame != frame)
        {
            batch.LastFrame = frame;
            batch.Nearest = float.MaxValue;
            batch.Seen = batch.Casting = default;
            solid.Add(batch);
        }
        return batch;
    }

    private Batch FindBatch(MaterialSlot slot, Mesh mesh, int part)
    {
        var shader = slot.Shader;
        // Parts beyond the last sub-mesh fall together: with 2 sub-meshes, slots 2 and 5 both get
        // part 2. Shaders with fewer than three textures leave the rest of the key null.
        var key = new BatchKey(
            shader, mesh, Math.Min(part, mesh.SubMeshes.Length), slot.Material.Queue, TextureAt(0), TextureAt(1), TextureAt(2));
        if (!batches.TryGetValue(key, out var batch))
            batches[key] = batch = new Batch(this, key, MeshProgram.Of(device, shader));
        return batch;

        Texture? TextureAt(int index) => index < shader.Textures.Count ? slot.Texture(shader.Textures[index]) : null;
    }

    private bool IsSeen(in PlacedBox box)
    {
        if (IsSmall(box, SmallestRadius))
            return false;
        foreach (ref readonly var plane in planes.AsSpan())
        {
            if (box.IsBehind(plane))
                return false;
        }
        return true;
    }

    // Whatever is out of view on a side that the light does not cross has its shadow out of view, too.
    private bool ThrowsIntoView(in PlacedBox box, Vector3 sunlight)
    {
        if (IsSmall(box, SmallestRadius))
            return false;
        foreach (ref readonly var plane in planes.AsSpan())
        {
            // A box behind a plane is dropped only if the light does not lead across it. For a
            // normal of (1, 0, 0), light along (0.6, -0.8, 0) may carry a shadow into view, so the
            // box stays; light along (-0.6, -0.8, 0) takes it further away.
            if (Vector3.Dot(plane.Normal, sunlight) <= 0 && box.IsBehind(plane))
                return false;
        }
        return true;
    }

    /// <summary>
    /// Compares the radius with the length that so many pixels cover at the distance of the box.
    /// With pixelSize at 1/360, a radius of 1 is smaller than 16 pixels beyond a distance of 22.5.
    /// </summary>
    private bool IsSmall(in PlacedBox box, float pixels) => box.Radius < pixels * pixelSize * Vector3.Distance(box.Center, eye);

    private void Arrange()
    {
        runs.Clear();
        shadowRuns.Clear();
        // Near ones first, so that the card skips the pixels that they hide.
        solid.Sort(static (a, b) => a.Key.Queue != b.Key.Queue
            ? a.Key.Queue.CompareTo(b.Key.Queue)
            : a.Nearest.CompareTo(b.Nearest));
        // Batches that were used only for transparent things are in this list too; both their
        // counts are zero, and they give no run here.
        foreach (var batch in solid)
        {
            if (batch.Casting.Count > 0)
                shadowRuns.Add(new Run(batch, chains.Write(batch.Casting, records), batch.Casting.Count));
            if (batch.Seen.Count > 0)
                runs.Add(new Run(batch, chains.Write(batch.Seen, records), batch.Seen.Count));
        }
        // Comes last, so that transparent things are drawn over the solid ones already in the
        // list.
        sorted.Arrange(records, runs);
    }

    /// <summary>
    /// Runs every 1000 frames and drops what was unused for more than 1000, so a batch goes between
    /// 1001 and 2000 frames after its last use. The flag tells slots that still hold it.
    /// </summary>
    private void ForgetUnused()
    {
        forgotten.Clear();
        foreach (var (key, batch) in batches)
        {
            if (frame - batch.LastFrame > FramesUntilForgotten)
                forgotten.Add(key);
        }
        foreach (var key in forgotten)
        {
            batches.Remove(key, out var batch);
            batch!.IsDropped = true;
        }
    }
}
