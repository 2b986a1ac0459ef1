namespace Vorax.Player;

/// <summary>Gives the player's hands the skin that he chose. They share one material, so one controller serves both.</summary>
public sealed class PlayerHandMaterialController : Component
{
    private static readonly ValueName BaseMap = "_BaseMap";

    public Material? handMaterial;

    /// <summary>One for each tone of skin.</summary>
    public Texture[] diffuseTextures = [];

    protected override void OnStart()
    {
        GameSettingsManager.OnSkinToneChanged += Apply;
        Apply(GameSettingsManager.skinTone);
    }

    protected override void OnDestroy() => GameSettingsManager.OnSkinToneChanged -= Apply;

    private void Apply(int skinTone)
    {
        if ((uint)skinTone < (uint)diffuseTextures.Length)
            handMaterial?.Values.Set(BaseMap, diffuseTextures[skinTone]);
    }
}
