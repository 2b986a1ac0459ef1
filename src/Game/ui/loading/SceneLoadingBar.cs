namespace Vorax.UI;

/// <summary>Follows the scene that is being loaded.</summary>
public sealed class SceneLoadingBar : Component
{
    public IFillElement? fillImage;

    protected override void OnFrame()
    {
        if (fillImage is not null && SceneLoader.Instance is { } loader)
            fillImage.fill = loader.loadingProgress;
    }
}
