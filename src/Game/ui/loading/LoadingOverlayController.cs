namespace Vorax.UI;

/// <summary>What stands around the player while a scene is loaded.</summary>
public sealed class LoadingOverlayController : Component
{
    public GameObject? backgroundOverlay;
    public GameObject? loadingBarOverlay;
    public GameObject? overlayCamera;
    public GameObject? overlayCanvas;

    public void SetOverlayActive(bool active)
    {
        backgroundOverlay?.SetActive(active);
        loadingBarOverlay?.SetActive(active);
        overlayCamera?.SetActive(active);
        overlayCanvas?.SetActive(active);
    }

    protected override void OnStart() => SetOverlayActive(false);
}
