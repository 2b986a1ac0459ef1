namespace Vorax.Bosses;

/// <summary>The maw breathes in and draws the player down.</summary>
public sealed class VacuumAttackState(MawBoss owner, Action? onComplete) : BaseBossState(owner, onComplete)
{
    private static (float Duration, float Force) StrengthOf(MawBoss owner) => LevelSettings.difficulty.Choose(
        (owner.easyVacuumDuration, owner.easyVacuumForce),
        (owner.vacuumDuration, owner.vacuumForce),
        (owner.hardVacuumDuration, owner.hardVacuumForce));

    protected override IEnumerator<Wait> Attack()
    {
        var (duration, force) = StrengthOf(owner);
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

    /// <summary>How strongly it draws in a second, so long after it has begun.</summary>
    internal static Vector3 PullOf(MawBoss owner, float age)
    {
        var (duration, force) = StrengthOf(owner);
        return age < duration ? -Vector3.UnitY * (owner.vacuumForceCurve.Evaluate(age / duration) * force) : Vector3.Zero;
    }

    // Where many play each machine sees to its own player.
    private void Pull(Vector3 push)
    {
        if (owner.World.Network is not null)
            return;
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
