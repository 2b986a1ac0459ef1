namespace Vorax.Bosses;

/// <summary>Burnt out. It hangs its head, and everything hurts it.</summary>
public sealed class Weakened(LaserBoss owner) : BaseLaserBossState(owner)
{
    private const float weakenedLength = 7;
    private const float Droop = 20;

    private float time;

    protected override IEnumerator<Wait> Attack()
    {
        owner.SetVulnerable(true);
        var forward = owner.Object.Forward;
        movementController.LookAtPosition(owner.Position + new Vector3(forward.X * Droop, -Droop, forward.Z * Droop));
        yield break;
    }

    public override void Execute()
    {
        time += TimeManager.deltaTime;
        if (time > weakenedLength)
            owner.ConeOfDeath();
    }

    public override void Exit()
    {
        owner.SetVulnerable(false);
        base.Exit();
    }
}
