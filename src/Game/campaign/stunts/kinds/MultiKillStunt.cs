using Announcement = Vorax.AudioManager.Announcement;

namespace Vorax.Campaign;

/// <summary>Five enemies or more in one burst. Streams do not count: they die by the dozen.</summary>
public sealed class MultiKillStunt : StuntBase
{
    public enum KillType
    {
        OverKill = 0,
        MegaKill = 1,
        UltraKill = 2,
        MonsterKill = 3,
        LudicrousKill = 4,
    }

    private const int LeastKills = 5;
    private const string TextPrefix = "hud_overlay_notification_stunt_multi_kill_";

    /// <summary>Seconds without a kill that end a burst.</summary>
    private const float BurstPause = 0.5f;
    private const float PauseBetweenBursts = 3;

    private static readonly Tier[] tiers =
    [
        new(TextPrefix + "over_kill", Announcement.OverKill, 500),
        new(TextPrefix + "mega_kill", Announcement.MegaKill, 1000),
        new(TextPrefix + "ultra_kill", Announcement.UltraKill, 1500),
        new(TextPrefix + "monster_kill", Announcement.MonsterKill, 2000),
        new(TextPrefix + "ludicrous_kill", Announcement.LudicrousKill, 2500),
    ];

    private float timeSinceLastKill;
    private float timeSinceLastTriggerStunt;
    private int killCount;
    private int lastAnnouncedKillCount;

    public override Announcement announcement => GetAnnouncement(killCount);

    public override LocalizableString hudOverlayNotificationString => GetStuntDisplayText(killCount);

    public override LocalizableString reviewName
    {
        get
        {
            var kills = (MultiKillReport)report;
            int best = kills.ludicrousKills > 0 ? 4 : kills.monsterKills > 0 ? 3 : kills.ultraKills > 0 ? 2 : kills.megaKills > 0 ? 1 : 0;
            return Named(tiers[best].TextId, 0);
        }
    }

    public string stuntNameId => TierOf(killCount)?.TextId ?? "";

    public int multiKillPoints => GetBasePoints(killCount);

    private static Tier? TierOf(int killCount) => killCount < LeastKills ? null : tiers[Math.Min(killCount - LeastKills, tiers.Length - 1)];

    public static LocalizableString GetStuntNameByKillCount(int killCount) => new(TierOf(killCount)?.TextId ?? "");

    public static Announcement GetAnnouncement(int killCount) => TierOf(killCount)?.Announcement ?? Announcement.None;

    public static int GetBasePoints(int killCount) => TierOf(killCount)?.Points ?? 0;

    public static long GetFinalPoints(int killCount) => CalculateEarnedLevelpoints(GetBasePoints(killCount));

    public static LocalizableString GetStuntDisplayText(int killCount) => Named(TierOf(killCount)?.TextId ?? "", GetFinalPoints(killCount));

    public MultiKillReport? GetReport() => report as MultiKillReport;

    public override void Enter()
    {
        timeSinceLastTriggerStunt = PauseBetweenBursts;
        report = new MultiKillReport();
        if (EntityManager.Instance is { } registry)
            registry.OnKillReported += EntityManager_OnKillReported;
    }

    public override void Exit()
    {
        killCount = 0;
        if (EntityManager.Instance is { } registry)
            registry.OnKillReported -= EntityManager_OnKillReported;
    }

    private void EntityManager_OnKillReported(PlayerEntity? killer, PlayerEntity killed, DamageTypes damageType, float timeScale)
    {
        if (!gameActive || player is null || damageType == DamageTypes.System)
            return;
        if (killed is not GrappleEnemy or Weakpoint or Grenade or VoraxEnemy or VoraxUnit)
            return;
        timeSinceLastKill = 0;
        killCount++;
    }

    public override void Execute()
    {
        if (!gameActive || player is null)
            return;
        timeSinceLastKill += FrameTime;
        timeSinceLastTriggerStunt += FrameTime;
        if (timeSinceLastKill < BurstPause)
            return;
        if (killCount >= LeastKills && killCount != lastAnnouncedKillCount && timeSinceLastTriggerStunt > PauseBetweenBursts)
            TriggerStunt();
        killCount = 0;
        lastAnnouncedKillCount = 0;
    }

    public override void TriggerStunt()
    {
        base.TriggerStunt();
        EarnLevelPoints(multiKillPoints);
        timeSinceLastTriggerStunt = 0;
        lastAnnouncedKillCount = killCount;
        Count((MultiKillReport)report);
    }

    private void Count(MultiKillReport kills)
    {
        switch ((KillType)Math.Min(killCount - LeastKills, tiers.Length - 1))
        {
            case KillType.OverKill:
                kills.overKills++;
                break;
            case KillType.MegaKill:
                kills.megaKills++;
                break;
            case KillType.UltraKill:
                kills.ultraKills++;
                break;
            case KillType.MonsterKill:
                kills.monsterKills++;
                break;
            case KillType.LudicrousKill:
                kills.ludicrousKills++;
                break;
        }
    }

    private sealed record Tier(string TextId, Announcement Announcement, int Points);
}
