namespace Vorax.Bosses;

/// <summary>Shows on all screens whether the mouth of a maw takes visitors, who of the lanterns about its brain is charged, and when it throws all out.</summary>
public sealed class SharedMaw : EntityMirror<MawBoss>
{
    private readonly Synced<bool> isGateOpen;
    private readonly Synced<bool> isVisited;
    private readonly Synced<byte> bursts;
    private readonly Synced<ushort> charged;

    public SharedMaw()
    {
        isGateOpen = Sync<bool>();
        isVisited = Sync<bool>();
        bursts = Sync<byte>();
        charged = Sync<ushort>();
    }

    protected override void CopyFrom(MawBoss boss)
    {
        isGateOpen.Set(boss.isGateOpen);
        isVisited.Set(boss.isPlayerInPortalZone);
        bursts.Set(boss.bursts);
        charged.Set(boss.chargedLanterns);
    }

    protected override void CopyTo(MawBoss boss, bool isNews) => boss.SeeVisits(isGateOpen, isVisited, bursts, charged, isNews);
}
