namespace Vorax.Enemies;

/// <summary>Plays while something vanishes in one place and appears in another; who teleports copies its size.</summary>
public sealed class TeleportEffect : Component, IPoolable
{
    private static readonly int In = Animator.Hash("In");
    private static readonly int Out = Animator.Hash("Out");

    /// <summary>Moved by the clips.</summary>
    public Vector3 scale = Vector3.One;

    private Animator? animator;

    /// <summary>Raised once for each use; whoever listens is forgotten then.</summary>
    public event Action? OnDespawn;

    public event Action? OnEffectComplete;

    protected override void OnCreate() => animator = Get<Animator>();

    public void TriggerIn() => Trigger(In);

    public void TriggerOut() => Trigger(Out);

    private void Trigger(int which)
    {
        animator?.SetTrigger(which);
        animator?.Advance(0);
    }

    public void EffectComplete() => OnEffectComplete?.Invoke();

    public void AnimationComplete() => StartRoutine(ReturnAtFrameEnd());

    private IEnumerator<Wait> ReturnAtFrameEnd()
    {
        yield return Wait.EndOfFrame;
        SimplePool.Despawn(Object);
    }

    protected override void OnDisable() => Cleanup();

    public void Initialize() { }

    public void Cleanup()
    {
        animator?.ResetTrigger(In);
        animator?.ResetTrigger(Out);
        OnEffectComplete = null;
        var listeners = OnDespawn;
        OnDespawn = null;
        listeners?.Invoke();
    }

    public void Unload() { }
}
