namespace Vorax.Places;

/// <summary>What a pickup shows: one of several forms, drawn anew for each life. It blinks before it is gone.</summary>
public sealed class PickupLook
{
    private const float BlinkTime = 4;
    private const float BlinkPeriod = 0.3f;

    public List<GameObject> meshObjects = [];
    public GameObject? meshObjectsParent;

    internal void ShowOne()
    {
        meshObjectsParent?.SetActive(true);
        int chosen = World.Current.Random.Range(0, meshObjects.Count);
        for (int i = 0; i < meshObjects.Count; i++)
            meshObjects[i].SetActive(i == chosen);
    }

    internal void Hide()
    {
        foreach (var form in meshObjects)
            form.SetActive(false);
    }

    internal void Blink(Pickup pickup)
    {
        bool isEnding = pickup.isExpiring && pickup.remainingLifetime < BlinkTime;
        meshObjectsParent?.SetActive(!isEnding || pickup.Clock.UnscaledTime % BlinkPeriod > BlinkPeriod / 2);
    }
}
