namespace Vorax.UI;

/// <summary>One pip of a health bar. Its shadow stays when it goes out.</summary>
public sealed class PlayerHealthBarPip : Component
{
    public GameObject? inner;
    public GameObject? outer;

    public void SetPipActive(bool active)
    {
        inner?.SetActive(active);
        outer?.SetActive(active);
    }
}
