namespace Vorax.Bosses.Maw;

/// <summary>The maw breathes in and draws the player down.</summary>
public sealed class VacuumAttackState(MawBoss owner, Action? onComplete) : BaseBossState(owner, onComplete)
{
    private (float Duration, float Force) Strength => LevelSettings.difficulty.Choose(
        (owner.easyVacuumDuration, owner.easyVacuumForce),
        (owner.vacuumDuration, owner.vacuumForce),
        (owner.hardVacuumDuration, owner.hardVacuumForce));

    protected override IEnumerator<Wait> Attack()
    {
        var (duration, force) = Strength;
        owner.ShowVacuum(true);
        for (float elapsed = 0; elapsed < duration; elapsed += owner.Clock.DeltaTime)
        {
            float pull = owner.vacuumForceCurve.Evaluate(elapsed / duration) * force;
            // As much in a second whatever the frame rate.
            Pull(-Vector3.UnitY * (pull * owner.Clock.DeltaTime));
            yield return Wait.Frame;
        }
        owner.ShowVacuum(false);
        onComplete?.Invoke();
    }

    private void Pull(Vector3 push)
    {
        foreach (var player in EntityManager.Instance?.players ?? [])
        {
            if (owner.ground is not { } ground || ground.Holds(player))
                player.Push(push, PushKind.Impulse);
        }
    }

    public override void Exit()
    {
        base.Exit();
        owner.ShowVacuum(false);
    }
}
