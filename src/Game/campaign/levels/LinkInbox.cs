namespace Vorax.Campaign;

/// <summary>
/// Takes the player to where a link leads that he has opened while the game runs. The copy of the program that the system
/// started for it leaves the link here and goes.
/// </summary>
public sealed class LinkInbox : Component
{
    private const string FileName = "Link.json";
    private const float Interval = 0.5f;

    public static void Leave(Storage storage, LaunchDetails link) => storage.Save(FileName, link);

    // What somebody left for an earlier run leads nowhere now.
    protected override void OnStart()
    {
        World.Storage.Delete(FileName);
        StartRoutine(Watch());
    }

    private IEnumerator<Wait> Watch()
    {
        while (true)
        {
            yield return Wait.RealSeconds(Interval);
            if (SceneLoader.Instance is { loadingScene: false } && World.Storage.Read(FileName) is not null)
                Take();
        }
    }

    private void Take()
    {
        var link = World.Storage.Load(FileName, static () => new LaunchDetails());
        World.Storage.Delete(FileName);
        if (link is not null)
            LevelManager.Instance.LoadSceneFromDeeplink(link);
    }
}
