namespace Vorax.Engine;

/// <summary>
/// Draws a mesh where its object is. Each sub-mesh has the material of the same slot; materials beyond the last sub-mesh
/// draw the whole mesh once more, which is how outlines are made.
/// </summary>
public sealed class MeshRenderer : Component
{
    private readonly List<MaterialSlot> slots = [];
    private readonly List<Material> materials = [];
    private Mesh? mesh;
    private Spine? spine;

    internal int Place = -1;

    public Mesh? Mesh
    {
        get => mesh;
        set
        {
            mesh = value;
            foreach (var slot in slots)
                slot.DeviceCopy = null;
        }
    }

    /// <summary>Bends the mesh along a row of objects; none leaves it straight where its own object is.</summary>
    public Spine? Spine
    {
        get => spine;
        set
        {
            spine = value;
            foreach (var slot in slots)
                slot.IsBent = value is not null;
        }
    }

    public IReadOnlyList<Material> Materials => materials;

    /// <summary>The material of the first slot.</summary>
    public Material? Material
    {
        get => materials.Count > 0 ? materials[0] : null;
        set
        {
            if (value is null)
                SetMaterials();
            else
                SetMaterial(0, value);
        }
    }

    /// <summary>Among transparent things of one queue a higher order is drawn later.</summary>
    public int Order { get; set; }

    public bool CastsShadow { get; set; } = true;

    /// <summary>Handed to the graphics card also where nobody can see it: whatever it needs for that is there when somebody does.</summary>
    public bool IsPrepared { get; set; }

    /// <summary>Stands before the panels of that layer instead of in the world. See <see cref="FrontLayer.Hold"/>.</summary>
    public FrontLayer? Front { get; internal set; }

    /// <summary>The box in the world around the whole mesh.</summary>
    public Bounds Bounds => mesh is null
        ? new Bounds(Position, Vector3.Zero)
        : spine?.Read(mesh) ?? mesh.Bounds.Transformed(Object.LocalToWorld);

    internal List<MaterialSlot> Slots => slots;

    /// <summary>Sets mesh and materials in one go.</summary>
    public MeshRenderer Show(Mesh? shown, params ReadOnlySpan<Material> with)
    {
        Mesh = shown;
        SetMaterials(with);
        return this;
    }

    /// <summary>Replaces all materials and with them every value that was pushed.</summary>
    public void SetMaterials(params ReadOnlySpan<Material> all)
    {
        slots.Clear();
        materials.Clear();
        foreach (var material in all)
            AddMaterial(material);
    }

    /// <summary>Puts a material into a slot, or into a new one behind the last. Pushed values stay.</summary>
    public void SetMaterial(int slot, Material material)
    {
        if (slot == slots.Count)
        {
            AddMaterial(material);
            return;
        }
        materials[slot] = material;
        slots[slot].Use(material);
    }

    public void AddMaterial(Material material)
    {
        materials.Add(material);
        slots.Add(new MaterialSlot(material) { IsBent = spine is not null });
    }

    /// <summary>This renderer's own copy of a material, made at the first call.</summary>
    public Material OwnMaterial(int slot = 0)
    {
        var owned = slots[slot];
        if (!owned.IsOwn)
        {
            SetMaterial(slot, new Material(owned.Material));
            owned.IsOwn = true;
        }
        return owned.Material;
    }

    /// <summary>Copies the values onto one slot in place of everything that was pushed there before. A missing slot is no fault.</summary>
    public void Push(ValueBlock values, int slot)
    {
        if ((uint)slot < (uint)slots.Count)
            slots[slot].Push(values);
    }

    /// <summary>Copies the values onto every slot in place of everything that was pushed before.</summary>
    public void Push(ValueBlock values)
    {
        foreach (var slot in slots)
            slot.Push(values);
    }

    protected override void OnEnable() => World.Drawing.Add(this);

    protected override void OnDisable() => World.Drawing.Remove(this);
}
