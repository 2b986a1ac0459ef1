namespace Vorax.Toolbox;

/// <summary>Keeps a texture of the mesh on its object in the present language.</summary>
public sealed class MeshRendererTextureLocalizationController : PictureLocalizationBase
{
    public string textureId = "";
    public string materialPropertyTextureName = "_BaseMap";

    /// <summary>Changes the material itself, and so everything that wears it.</summary>
    public bool useSharedMaterial = true;

    private MeshRenderer meshRenderer => field ??= Get<MeshRenderer>() ?? throw new InvalidOperationException($"{Object.Name} has no mesh.");

    protected override string PictureId => textureId;

    protected override Texture? Shown
    {
        get => Values.Texture(materialPropertyTextureName);
        set => Values.Set(materialPropertyTextureName, value);
    }

    private ValueBlock Values => (useSharedMaterial ? meshRenderer.Materials[0] : meshRenderer.OwnMaterial()).Values;

    public void SetTexture(string textureId)
    {
        this.textureId = textureId;
        UpdateValue();
    }

    /// <summary>Takes the texture off this mesh alone.</summary>
    public void ClearValue() => meshRenderer.OwnMaterial().Values.Set(materialPropertyTextureName, (Texture?)null);
}
