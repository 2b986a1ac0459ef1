namespace Vorax.UI;

/// <summary>Words that stay until a scene is loaded, and long enough to be read.</summary>
public sealed class LoadingTextController : Component
{
    private const float ShortestTime = 1;

    protected override void OnStart() => StartRoutine(Follow());

    private IEnumerator<Wait> Follow()
    {
        yield return Wait.Frame;
        Get<Animator>()?.SetBool(AnimatorHashes.IsActive, true);
        yield return Wait.RealSeconds(ShortestTime);
        while (SceneLoader.Instance is { loadingProgress: < 1 })
            yield return Wait.Frame;
        Get<Animator>()?.SetBool(AnimatorHashes.IsActive, false);
    }
}
