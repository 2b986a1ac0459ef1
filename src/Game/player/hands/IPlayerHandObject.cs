namespace Vorax.Player;

/// <summary>Something that a hand can hold.</summary>
public interface IPlayerHandObject
{
    void SetVisibility(bool isVisible);

    void SetActive(bool isActive);
}
