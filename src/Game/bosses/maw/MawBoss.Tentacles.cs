namespace Vorax.Bosses;

public sealed partial class MawBoss
{
    private const float enableTentaclesDelay = 0.5f;

    /// <summary>Seconds after the last has come up: many would shoot them down before they have done anything.</summary>
    private const float ArmourLasts = 6;

    /// <summary>Carries a <see cref="MawBossTentacle"/>.</summary>
    public Template? prefabTentacle;

    /// <summary>A tentacle grows out of each. The first four are those that throw flames.</summary>
    public List<GameObject> tentacleSpawnPositions = [];

    private Routine? enablingTentacles;

    /// <summary>In the order of their places.</summary>
    public List<MawBossTentacle> tentacles { get; } = [];

    private void TakeTentacles()
    {
        tentacles.Clear();
        foreach (var place in tentacleSpawnPositions)
        {
            if (SpawnBelow(prefabTentacle, place)?.Get<MawBossTentacle>() is not { } tentacle)
                continue;
            tentacle.SetOwner(this);
            tentacle.rendererColorManager?.SetGradientMap(true);
            tentacle.weakpointMonitor?.Initialize(() => ShowAsShadow(tentacle, IMatch.Now is { isActive: false }));
            tentacle.OnIncapacitated += MawBossTentacle_OnTentacleIncapacitated;
            tentacles.Add(tentacle);
        }
    }

    // Nobody has shot them down.
    private void LowerTentacles()
    {
        foreach (var tentacle in tentacles)
            tentacle.OnIncapacitated -= MawBossTentacle_OnTentacleIncapacitated;
        DisableTentacles();
    }

    private void GiveBackTentacles()
    {
        LowerTentacles();
        tentacles.ForEach(GiveBack);
        tentacles.Clear();
    }

    /// <summary>Lets them grow, one after the other.</summary>
    public void EnableTentacles()
    {
        if (IsDecidedHere && enablingTentacles is not { IsRunning: true })
            enablingTentacles = StartRoutine(DoEnableTentacles());
    }

    public void DisableTentacles()
    {
        StopRoutine(enablingTentacles);
        foreach (var tentacle in tentacles)
            tentacle.Incapacitate();
    }

    private IEnumerator<Wait> DoEnableTentacles()
    {
        foreach (var tentacle in tentacles)
        {
            yield return Wait.Seconds(enableTentaclesDelay);
            tentacle.Spawn(tentacle.Idle);
            if (BossFrame.isInHub)
                Protect(tentacle, true);
        }
        if (!BossFrame.isInHub)
            yield break;
        yield return Wait.Seconds(ArmourLasts);
        foreach (var tentacle in tentacles)
            Protect(tentacle, false);
    }

    private void MawBossTentacle_OnTentacleIncapacitated(MawBossTentacle tentacle)
    {
        // Those that have yet to grow are not shot down.
        if (enablingTentacles is { IsRunning: true })
            return;
        if (!IsDecidedHere || IMatch.Now is not { isActive: true } || !tentacles.TrueForAll(static one => one.incapacitated))
            return;
        Stop();
        DisableTentacles();
        ClearMinions();
        if (BossFrame.isInHub && HollowKeeper.Instance is { } hollow)
            OpenForAll(hollow);
        else
            CreatePortalZonePortal();
    }

    private static void Protect(MawBossTentacle tentacle, bool isProtected)
    {
        foreach (var point in tentacle.weakpointMonitor?.weakPoints ?? [])
            point.invulnerable = isProtected;
    }

    private static void ShowAsShadow(MawBossTentacle tentacle, bool isShadow)
    {
        tentacle.rendererColorManager?.SetGradientMap(isShadow);
        foreach (var point in tentacle.weakpointMonitor?.weakPoints ?? [])
            point.rendererColorManager?.SetGradientMap(isShadow);
    }
}
