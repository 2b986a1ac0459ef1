namespace Vorax.Enemies;

/// <summary>The mark that a fallen zombie grunt leaves. Its last clip calls <see cref="CompleteRevive"/>.</summary>
public sealed class ReviveVFX : Component
{
    private ZombieGrunt? parentZombieGrunt;

    protected override void OnEnable() => parentZombieGrunt = Object.Parent?.Get<ZombieGrunt>();

    public void CompleteRevive() => parentZombieGrunt?.CompleteRevive();
}
