namespace Vorax.UI;

/// <summary>Something beside a level that comes and goes with the screen.</summary>
public abstract class LevelPanel : Component
{
    protected Animator? animator { get; private set; }

    protected override void OnCreate() => animator = Get<Animator>();

    public virtual void SetVisible(bool visible) => animator?.SetBool(AnimatorHashes.Visible, visible);
}
