namespace Vorax.Enemies;

/// <summary>
/// The round gate through which enemies come and go. One value drives its look: 0 before it opens, 0.5 wide open, 1 closed
/// again.
/// </summary>
public class VoraxPortal : Component, IPoolable
{
    private const float OpenProgress = 0.5f;

    private static readonly ValueName Progress = "_Progress";

    /// <summary>Plays while it opens.</summary>
    public ParticleSystem? portalParticleSystem;

    /// <summary>Plays while it stands open.</summary>
    public ParticleSystem? lightningParticleSystem;
    public MeshRenderer? portalMeshRenderer;
    public MeshRenderer? portalFringeMeshRenderer;

    /// <summary>Seconds to open, and as many to close.</summary>
    public float portalAnimationDuration = 1;
    public bool openOnInitialize = true;

    /// <summary>Closed, it returns to the pool instead of waiting to be opened again.</summary>
    public bool despawnOnClose = true;

    private readonly ValueBlock values = new();
    private Routine? voraxPortalAnimationCoroutine;

    public virtual void Initialize()
    {
        if (openOnInitialize)
            OpenPortal();
    }

    public virtual void Cleanup() => StopPortalAnimation();

    public virtual void Unload() { }

    public void StopPortalAnimation() => StopRoutine(voraxPortalAnimationCoroutine);

    public virtual void OpenPortal()
    {
        StopPortalAnimation();
        Object.SetActive(true);
        voraxPortalAnimationCoroutine = StartRoutine(Open());
    }

    public virtual void ClosePortal()
    {
        StopPortalAnimation();
        voraxPortalAnimationCoroutine = StartRoutine(Close());
    }

    public void SetPortalProgress(float progress)
    {
        values.Set(Progress, progress);
        portalMeshRenderer?.Push(values, slot: 0);
        portalFringeMeshRenderer?.Push(values, slot: 0);
    }

    private IEnumerator<Wait> Open()
    {
        World.Sound.Post("Enemy_Portal_Initialize", Object);
        portalParticleSystem?.Play();
        yield return Wait.Run(Move(0, OpenProgress));
        lightningParticleSystem?.Play();
        SetPortalProgress(OpenProgress);
    }

    private IEnumerator<Wait> Close()
    {
        World.Sound.Post("Enemy_Portal_Close", Object);
        portalParticleSystem?.Stop();
        lightningParticleSystem?.Stop();
        yield return Wait.Run(Move(OpenProgress, 1));
        if (despawnOnClose)
            SimplePool.Despawn(Object);
        else
            Object.SetActive(false);
    }

    private IEnumerator<Wait> Move(float from, float to)
    {
        for (float progress = from; progress < to;)
        {
            progress += Clock.DeltaTime / (2 * portalAnimationDuration);
            SetPortalProgress(Math.Clamp(progress, 0, 1));
            yield return Wait.EndOfFrame;
        }
    }
}
