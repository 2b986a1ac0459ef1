namespace Vorax.Player;

/// <summary>A hand that holds nothing.</summary>
public sealed class EmptyHand : Component, IPlayerHandObject
{
    public List<GameObject> visibleObjects { get; } = [];

    public void SetVisibility(bool isVisible)
    {
        foreach (var part in visibleObjects)
            part.SetActive(isVisible);
    }

    public void SetActive(bool isActive) { }
}
