/*
 * Ties an achievement to the manager of the current scene. Enable and SceneLoaded both attach;
 * Disable detaches and forgets the manager.
 */
namespace Vorax.Campaign;

/// <summary>Listens to a manager of which each scene has its own.</summary>
public abstract class SceneAchievement<T> : AchievementBase where T : Component
{
    private T? manager;

    protected abstract T? Current { get; }

    protected abstract void Listen(T manager);

    protected abstract void StopListening(T manager);

    protected override void Enable()
    {
        Attach();
        base.Enable();
    }

    public override void Disable()
    {
        if (manager.Exists())
            StopListening(manager);
        manager = null;
        base.Disable();
    }

    public override void SceneLoaded() => Attach();

    private void Attach()
    {
        // A manager that still exists is kept, so Listen does not subscribe twice; one that went
        // with its scene is replaced.
        if (manager.Exists() || Current is not { } current)
            return;
        manager = current;
        Listen(current);
    }
}
