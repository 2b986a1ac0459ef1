/*
 * Switches all candidates off on creation, then on each enabling hides the last pick and shows a
 * random one. The draw does not leave out the last pick, so one object can come up twice running.
 */
namespace Vorax.Toolbox;

/// <summary>Shows one of several objects, another one each time.</summary>
public sealed class EnableRandomOnEnable : Component
{
    public List<GameObject> gameObjectsToEnable = [];

    private GameObject? enabledGameobject;

    protected override void OnCreate()
    {
        foreach (var candidate in gameObjectsToEnable)
            candidate.SetActive(false);
    }

    protected override void OnEnable()
    {
        enabledGameobject?.SetActive(false);
        if (gameObjectsToEnable.Count > 0)
            enabledGameobject = gameObjectsToEnable[World.Random.Range(0, gameObjectsToEnable.Count)];
        enabledGameobject?.SetActive(true);
    }
}
