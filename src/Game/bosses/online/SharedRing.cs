namespace Vorax.Bosses;

/// <summary>Turns the ring of a great eye alike on all screens: whoever shoots at its arms hits them where he sees them.</summary>
public sealed class SharedRing : EntityMirror<LaserBoss>
{
    private readonly Synced<RingMotion> motion;

    public SharedRing() => motion = Sync<RingMotion>();

    protected override void CopyFrom(LaserBoss boss) => motion.Set(boss.ringMotion);

    protected override void CopyTo(LaserBoss boss, bool isNews) => boss.ringMotion = motion;
}
