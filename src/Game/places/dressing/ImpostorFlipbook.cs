namespace Vorax.Places;

/// <summary>Plays pictures of a distant thing on a flat board, with the shapes that belong to them.</summary>
public sealed class ImpostorFlipbook : Component
{
    private static readonly ValueName BaseTexture = "_ImposterBaseTex";
    private static readonly ValueName NormalTexture = "_ImposterWorldNormalDepthTex";

    public List<Texture> baseTextures = [];

    /// <summary>As many as the others, in the opposite order.</summary>
    public List<Texture> normalTextures = [];

    /// <summary>Pictures a second.</summary>
    public float animationSpeed = 12;

    private MeshRenderer? meshRenderer;
    private int currentFrame;
    private double nextFrameTime;

    protected override void OnStart() => meshRenderer = Get<MeshRenderer>();

    protected override void OnFrame()
    {
        // The last picture is the first one again: a round leaves it out.
        int round = Math.Min(baseTextures.Count, normalTextures.Count) - 1;
        if (meshRenderer is null || round < 1 || Clock.Time <= nextFrameTime)
            return;
        currentFrame = (currentFrame + 1) % round;
        nextFrameTime = Clock.Time + 1 / animationSpeed;
        meshRenderer.OwnMaterial()
            .With(BaseTexture, baseTextures[currentFrame])
            .With(NormalTexture, normalTextures[^(currentFrame + 1)]);
    }
}
