namespace Vorax.Engine;

/// <summary>One material of a renderer with the values that hold for this renderer alone.</summary>
internal sealed class MaterialSlot(Material material)
{
    private ValueBlock? pushed;
    private Vector4[] packed = new Vector4[material.Shader.PackedLength];
    private int packedLength;
    private int packedMaterialVersion = -1;
    private int packedPushVersion;
    private int pushVersion;
    private bool showsNothing;

    public Material Material = material;

    /// <summary>Its mesh follows a <see cref="Spine"/>.</summary>
    public bool IsBent
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            packedMaterialVersion = -1;
            DeviceCopy = null;
        }
    }

    /// <summary>The material is a copy made for this renderer alone.</summary>
    public bool IsOwn;

    /// <summary>What the renderer keeps about this slot; only good for the present material and mesh.</summary>
    public object? DeviceCopy;

    /// <summary>The <see cref="TextureVersion"/> that <see cref="DeviceCopy"/> knows.</summary>
    public int SeenTextures;

    public Shader Shader => IsBent ? Material.Shader.Bent : Material.Shader;

    /// <summary>Where the shader finds the <see cref="Spine"/> in this picture.</summary>
    public Vector4 Spine
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            packedMaterialVersion = -1;
        }
    }

    /// <summary>Replaces everything that an earlier push left here.</summary>
    public void Push(ValueBlock values)
    {
        if (values.IsEmpty && pushed is { IsEmpty: true })
            return;
        pushed ??= new ValueBlock();
        pushed.CopyFrom(values);
        pushVersion++;
    }

    public void Use(Material other)
    {
        Material = other;
        IsOwn = false;
        packedMaterialVersion = -1;
        DeviceCopy = null;
    }

    public Texture? Texture(ValueName name) => pushed?.Texture(name) ?? Material.Values.Texture(name);

    /// <summary>Grows with every change of a texture.</summary>
    public int TextureVersion => Material.Values.TextureVersion + (pushed?.TextureVersion ?? 0);

    /// <summary>False where a value is 0 that the shader cannot do without.</summary>
    public bool ShowsAnything
    {
        get
        {
            Pack();
            return !showsNothing;
        }
    }

    /// <summary>The shader's values in its own order: pushed ones first, then the material's, then the shader's.</summary>
    public ReadOnlySpan<Vector4> Pack()
    {
        if (packedMaterialVersion != Material.Values.Version || packedPushVersion != pushVersion)
            PackAnew();
        return packed.AsSpan(0, packedLength);
    }

    private void PackAnew()
    {
        packedMaterialVersion = Material.Values.Version;
        packedPushVersion = pushVersion;
        var shader = Shader;
        if (packed.Length < shader.PackedLength)
            packed = new Vector4[shader.PackedLength];
        int next = 0;
        showsNothing = false;
        for (int i = 0; i < shader.Values.Count; i++)
        {
            var value = shader.Values[i];
            showsNothing |= value.IsVital && Find(value, 0).X <= 0;
            for (int row = 0; row < value.Rows; row++)
                packed[next++] = Find(value, row);
        }
        packedLength = next;
    }

    private Vector4 Find(in ShaderValue value, int row)
    {
        if (IsBent && value.Name.Equals(Shaders.Spine))
            return Spine;
        if (pushed is not null && pushed.TryGet(value.Name, row, out var found))
            return found;
        return Material.Values.TryGet(value.Name, row, out found) ? found : value.Default;
    }
}
