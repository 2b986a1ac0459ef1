namespace Vorax.Bosses;

// Its brain charges some of the hook points about it, and others a little later.
public sealed partial class MawBoss
{
    private const int easyElectrifiedHookPointCount = 3;
    private const int normalElectrifiedHookPointCount = 6;
    private const int hardElectrifiedHookPointCount = 8;

    private const float ArcsShown = 6;
    private const float ChargedAfterArcs = 4;
    private const float Calm = 2;
    private const float BrainRadius = 17.5f;

    public List<HookPoint> portalZoneHookPoints = [];

    /// <summary>Carries a <see cref="ChainTrail"/>.</summary>
    public Template? hookPointLightningPrefab;

    private readonly List<GameObject> hookPointLightningArcs = [];
    private int electrifiedHookPointCount = normalElectrifiedHookPointCount;
    private Routine? electrifyingHookPoints;

    public void StartElectrifyHookPoints()
    {
        StopRoutine(electrifyingHookPoints);
        electrifyingHookPoints = StartRoutine(DoElectrifyHookPoints());
    }

    public void ClearElectrifiedHookPoints()
    {
        StopRoutine(electrifyingHookPoints);
        DischargeHookPoints();
        ClearArcs();
    }

    private IEnumerator<Wait> DoElectrifyHookPoints()
    {
        while (true)
        {
            portalZoneHookPoints.Shuffle();
            for (int i = 0; i < Math.Min(electrifiedHookPointCount, portalZoneHookPoints.Count); i++)
                ElectrifyHookPoint(portalZoneHookPoints[i]);
            yield return Wait.Seconds(ArcsShown);
            ClearArcs();
            yield return Wait.Seconds(ChargedAfterArcs);
            DischargeHookPoints();
            yield return Wait.Seconds(Calm);
        }
    }

    public void ElectrifyHookPoint(HookPoint hookPoint)
    {
        hookPoint.electrified = true;
        if (brain is null || SimplePool.Spawn(hookPointLightningPrefab, brain.Position, Quaternion.Identity) is not { } arc)
            return;
        var way = Maths.NormalizeSafely(hookPoint.Position - brain.Position);
        arc.Get<ChainTrail>()?.SetStartEnd(brain.Position + way * BrainRadius, hookPoint.Position, 0, 0);
        hookPointLightningArcs.Add(arc);
    }

    private void DischargeHookPoints()
    {
        foreach (var point in portalZoneHookPoints)
        {
            if (point.Exists())
                point.electrified = false;
        }
    }

    private void ClearArcs()
    {
        foreach (var arc in hookPointLightningArcs)
            SimplePool.Despawn(arc);
        hookPointLightningArcs.Clear();
    }
}
