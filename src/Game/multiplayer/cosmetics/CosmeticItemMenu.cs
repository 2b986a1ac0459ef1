namespace Vorax.Multiplayer;

/// <summary>A page of the shop with a button for each thing on it.</summary>
public sealed class CosmeticItemMenu : Component
{
    public CosmeticMenuSettings settings = null!;

    /// <summary>In the order of the page.</summary>
    public UIButtonGroup itemToggleGroup = null!;

    public CosmeticData? selectedItem =>
        itemToggleGroup.toggledButton is { } chosen ? settings.cosmetics[itemToggleGroup.buttons.IndexOf(chosen)] : null;

    public void SetVisible(bool visible) => itemToggleGroup.SetVisible(visible);
}
