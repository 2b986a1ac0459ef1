namespace Vorax.Toolbox;

/// <summary>Keeps things of one kind from moving in step.</summary>
public sealed class AnimationRandomOffset : Component
{
    protected override void OnStart() => Get<Animator>()?.SetFloat(AnimatorHashes.Offset, World.Random.Value);
}
