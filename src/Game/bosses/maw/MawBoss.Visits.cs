namespace Vorax.Bosses;

// Where many play its gate takes everybody for a while, nobody's visit ends another's, and a burst throws them all out again.
public sealed partial class MawBoss
{
    /// <summary>Seconds for which the gate waits for somebody.</summary>
    private const float GateWaits = 30;

    /// <summary>Seconds for which it takes others after the first.</summary>
    private const float GateTakes = 10;

    /// <summary>Seconds after which a burst has to have thrown out everybody.</summary>
    private const float LongestLeave = 5;

    private Routine? visits;
    private bool isBursting;
    private HookPoint[] lanterns = [];

    /// <summary>The way in as it reaches up from the mouth.</summary>
    public float whirlRadius = 25;
    public float whirlHeight = 160;

    /// <summary>It takes whoever flies into it.</summary>
    public bool isGateOpen { get; private set; }

    /// <summary>How often it has thrown out its visitors.</summary>
    public byte bursts { get; private set; }

    /// <summary>One bit for each lantern about its brain.</summary>
    internal ushort chargedLanterns
    {
        get
        {
            int charged = 0;
            for (int i = 0; i < lanterns.Length; i++)
                charged |= lanterns[i].electrified ? 1 << i : 0;
            return (ushort)charged;
        }
    }

    private void OpenForAll(HollowKeeper hollow)
    {
        FaceArrival();
        brainVorax?.SpawnUnits(force: false, prewarm: true);
        StopRoutine(visits);
        visits = StartRoutine(ReceiveAll(hollow));
    }

    private IEnumerator<Wait> ReceiveAll(HollowKeeper hollow)
    {
        (isGateOpen, isBursting) = (true, false);
        hollow.ground.isOpen = true;
        double closes = Clock.Time + GateWaits;
        double first = closes;
        while (Clock.Time < closes && !isBursting)
        {
            if (hollow.TakeIn(mawBossPortalTransform!.Position, whirlRadius, whirlHeight) && !isPlayerInPortalZone)
            {
                first = Clock.Time;
                closes = first + GateTakes;
                isPlayerInPortalZone = true;
                StartElectrifyHookPoints();
            }
            if (isPlayerInPortalZone && !isBursting && !hollow.expectsOthers)
                WakeBrainOnce();
            yield return Wait.Frame;
        }
        isGateOpen = false;
        if (isPlayerInPortalZone && !isBursting)
            WakeBrainOnce();
        while (isPlayerInPortalZone && !isBursting && hollow.visitors > 0 && Clock.Time < first + portalBurstDelay - BurstWarning)
            yield return Wait.Frame;
        if (hollow.visitors > 0)
        {
            bursts++;
            yield return Wait.Seconds(BurstWarning);
        }
        hollow.Close();
        for (double end = Clock.Time + LongestLeave; hollow.visitors > 0 && Clock.Time < end;)
            yield return Wait.Frame;
        EndVisits();
    }

    // Whoever is a little slower still finds it whole.
    private void WakeBrainOnce()
    {
        if (brain is { invulnerable: true })
            WakeBrain();
    }

    private void EndVisits()
    {
        brainVorax?.DespawnVoraxUnits();
        ClearElectrifiedHookPoints();
        brain?.SetVulnerable(false);
        brain?.activeShield.OrNone()?.Kill(this, DamageTypes.Other);
        isPlayerInPortalZone = false;
        EnableTentacles();
        Play();
    }

    // It leaves, or dies: whoever is still inside comes home.
    private void StopVisits()
    {
        StopRoutine(visits);
        isGateOpen = false;
        if (!BossFrame.isInHub)
            return;
        ClosePortalZonePortal();
        if (IsDecidedHere)
            HollowKeeper.Instance?.Close();
    }

    /// <summary>Where others decide: what can be seen of its visitors.</summary>
    internal void SeeVisits(bool isGateOpen, bool isVisited, byte bursts, ushort charged, bool isNews)
    {
        if (isGateOpen != this.isGateOpen)
        {
            this.isGateOpen = isGateOpen;
            if (isGateOpen)
                CreatePortalZonePortal();
            else
                ClosePortalZonePortal();
        }
        if (isVisited != isPlayerInPortalZone)
        {
            isPlayerInPortalZone = isVisited;
            Post(isVisited ? "Boss_Maw_Portal_Entry" : "Boss_Maw_Portal_Exit");
            if (isVisited)
                returnPortal?.OpenPortal();
            else
                returnPortal?.ClosePortal();
        }
        if (bursts != this.bursts && isNews)
            portalBurstParticleSystem?.Play();
        this.bursts = bursts;
        if (charged != chargedLanterns)
            ShowCharged(charged);
    }

    private void ShowCharged(ushort charged)
    {
        ClearArcs();
        for (int i = 0; i < lanterns.Length; i++)
        {
            if ((charged & 1 << i) != 0)
                ElectrifyHookPoint(lanterns[i]);
            else if (lanterns[i].electrified)
                lanterns[i].electrified = false;
        }
    }

    /// <summary>The first draught draws in one's own player; each machine sees to its own.</summary>
    private void DrawInOwnPlayer()
    {
        if (!isBreathingIn || EntityManager.Instance?.player.OrNone() is not { isAside: false } player || ground?.Holds(player) == false)
            return;
        float age = (float)(TimeManager.moment - activity.Start);
        player.Push(VacuumAttackState.PullOf(this, age) * Clock.DeltaTime, PushKind.Impulse);
    }
}
