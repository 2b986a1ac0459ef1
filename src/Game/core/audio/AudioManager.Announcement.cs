namespace Vorax;

public sealed partial class AudioManager
{
    private const int FirstMultiplayerAnnouncement = 1000;

    /// <summary>What the announcer can say. From 1000 on the lines are those of the online game.</summary>
    public enum Announcement
    {
        None = 0,
        BeamerSpawned = 1,
        BoomieSpawned = 2,
        ChainLightningSpawned = 3,
        CompleteKill = 4,
        EnemyWeakness = 5,
        GameOver = 6,
        GrubbSpawned = 7,
        GruntSpawned = 8,
        LudicrousKill = 9,
        MegaKill = 10,
        MissileLauncherSpawned = 11,
        MissileVulnerable = 12,
        MonsterKill = 13,
        ObjectiveComplete = 14,
        OverKill = 15,
        SeekboiSpawned = 16,
        Start = 17,
        StuntBlastRadius = 18,
        StuntCloudSurfer = 19,
        StuntCollector = 20,
        StuntDiveBomber = 21,
        StuntFireWalker = 22,
        StuntIcarus = 23,
        StuntTopSpeed = 24,
        StuntNoHands = 25,
        StuntForesight = 26,
        StuntPinball = 27,
        StuntReturnSender = 28,
        StuntTreasureHunter = 29,
        StuntWetFeet = 30,
        StuntWreckingBall = 31,
        VoraxIncoming = 32,
        UltraKill = 33,
        KillStreak = 34,
        SlomoFullyCharged = 35,
        ZipFullyCharged = 36,
        StuntMuadib = 37,
        StuntElectricSlide = 38,

        BlueBanking = 1000,
        BlueCaptured = 1001,
        BlueDropped = 1002,
        BlueFlagReturned = 1003,
        BlueScores = 1004,
        BlueStealing = 1005,
        BlueWinning = 1006,
        BlueWins = 1007,
        BluePickedUpFlag = 1008,
        RedBanking = 1050,
        RedCaptured = 1051,
        RedDropped = 1052,
        RedReturned = 1053,
        RedScore = 1054,
        RedStealing = 1055,
        RedWinning = 1056,
        RedWins = 1057,
        RedPickedUpFlag = 1058,
        EnemyPlayerKilled = 1100,
        TeammateKilled = 1101,
        ShieldRecharged = 1102,
        Tied = 1103,
        GameDraw = 1104,
    }

    public enum Priority
    {
        /// <summary>Now, whatever else is being said.</summary>
        Immediate = 0,

        /// <summary>At once if the announcer is silent, else not at all.</summary>
        ImmediateIfNotPlaying = 1,

        /// <summary>When its turn comes.</summary>
        Queue = 2,
    }

    public enum Condition
    {
        None = 0,

        /// <summary>Only while a match runs.</summary>
        GameStateIsValid = 1,
    }

    /// <summary>The sound event of a line: BeamerSpawned becomes Player_UI_Announce_Beamer_Spawned.</summary>
    public static string GetAkSoundName(Announcement announcement) => lines[announcement].Sound;

    /// <summary>The text of a line: BeamerSpawned becomes announce_beamer_spawned.</summary>
    public static string GetTextId(Announcement announcement) => lines[announcement].Text;

    // Put together before anybody speaks: in a fight there is no time for it.
    private static readonly Dictionary<Announcement, (string Sound, string Text)> lines =
        Enum.GetValues<Announcement>().Distinct().ToDictionary(static line => line, static line =>
        {
            string prefix = (int)line < FirstMultiplayerAnnouncement ? announcementPrefix : multiplayerAnnouncementPrefix;
            string words = string.Concat(line.ToString().Select(static (letter, at) => at > 0 && char.IsUpper(letter) ? $"_{letter}" : $"{letter}"));
            return (prefix + words, "announce_" + words.ToLowerInvariant());
        });
}
