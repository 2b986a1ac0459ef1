namespace Vorax.Toolbox;

/// <summary>The burst where a blink ends. It plays anew each time it is spawned, and its animation sends it home.</summary>
public sealed class BlinkImpactVFX : Component
{
    public Animator? animator;

    protected override void OnEnable() => animator?.Rebind();

    public void Despawn() => SimplePool.Despawn(Object);
}
