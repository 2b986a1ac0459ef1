namespace Vorax;

/// <summary>
/// Loads the sounds of the game and speaks for the announcer: one line at a time, the next ones in a short queue. Also
/// the place to ask for music and for voice lines with subtitles.
/// </summary>
public sealed partial class AudioManager : Singleton<AudioManager>
{
    private const string announcementPrefix = "Player_UI_Announce_";
    private const string multiplayerAnnouncementPrefix = "Play_UI_MP_";
    private const int MAX_QUEUED_ANNOUNCEMENTS_CAMPAIGN = 2;
    private const int MAX_QUEUED_ANNOUNCEMENTS_MUTLIPLAYER = 5;
    private const float SecondsBetweenSpawnLines = 10;

    /// <summary>Whoever has practised is that fast and that high all the time: he reads it each time, and hears it now and then.</summary>
    private const float SecondsBetweenFlightLines = 120;

    /// <summary>Whoever slows time or zips whenever he can also sees how that comes back.</summary>
    private const float SecondsBetweenReadyLines = 60;

    public List<string> globalSoundBanks = [];

    public AudioDataList levelIntroAnnihilationAudioDataList = new();
    public AudioDataList levelIntroCollectionAudioDataList = new();
    public AudioDataList levelIntroSurvivalAudioDataList = new();
    public AudioDataList levelIntroTimedAudioDataList = new();
    public AudioData audioDataTimedTwoMinutesRemain = new();
    public AudioData audioDataTimedOneMinuteRemains = new();
    public AudioData audioDataTimedThirtySecondsRemain = new();

    /// <summary>Shows what the announcer says, if there is a place for it.</summary>
    public SubtitlesTriggerSoundEvent? announcerSubtitles;

    private readonly List<Announcement> announcementQueue = [];
    private readonly List<AnnouncementGroup> announcementGroups = [];
    private Action<uint>? finishPlayingSound;
    private int voices;
    private long lineBegan;

    /// <summary>Of the announcer's last line.</summary>
    private uint lineId;

    /// <summary>True once every global bank has been asked for.</summary>
    public bool loadedSoundBanks { get; private set; }

    /// <summary>Somebody speaks: the announcer, or whoever tells what there is to know.</summary>
    public bool isPlaying => voices > 0;

    /// <summary>The line last started, none when the announcer is silent.</summary>
    public Announcement playingAnnouncement { get; private set; }

    public int max_QUEUED_ANNOUNCEMENTS =>
        Match is { isMultiplayer: true } ? MAX_QUEUED_ANNOUNCEMENTS_MUTLIPLAYER : MAX_QUEUED_ANNOUNCEMENTS_CAMPAIGN;

    private IAnnouncedMatch? Match
    {
        get
        {
            if (!(field as EngineObject).Exists())
                field = World.FindAny<IAnnouncedMatch>();
            return field;
        }
    }

    protected override void Initialize()
    {
        foreach (string bank in globalSoundBanks)
            World.Sound.LoadBank(bank);
        loadedSoundBanks = true;
        finishPlayingSound = FinishPlayingSound;
        InitializeGroups();
    }

    protected override void OnDestroy()
    {
        if (!loadedSoundBanks)
            return;
        foreach (string bank in globalSoundBanks)
            World.Sound.UnloadBank(bank);
    }

    /// <summary>Asks for an announcer line. False: the line does not fit the moment. True does not promise that it is heard.</summary>
    public bool Play(Announcement announcement, Priority priority, Condition condition)
    {
        if (announcement == Announcement.None || !CanPlay(announcement, condition))
            return false;
        switch (priority)
        {
            case Priority.Queue when isPlaying:
                Enqueue(announcement);
                break;
            case Priority.Queue:
                PlaySound(announcement);
                break;
            case Priority.ImmediateIfNotPlaying when isPlaying:
                break;
            // Both hands may ask for the same line.
            case Priority.Immediate when announcement == playingAnnouncement && lineBegan == Clock.FrameNumber:
                break;
            default:
                PlaySound(announcement);
                break;
        }
        return true;
    }

    private void Enqueue(Announcement announcement)
    {
        bool isKnown = announcement == playingAnnouncement || announcementQueue.Contains(announcement);
        if (!isKnown && announcementQueue.Count < max_QUEUED_ANNOUNCEMENTS)
            announcementQueue.Add(announcement);
    }

    /// <summary>Before another scene comes: lines about a fight make no sense in the menu.</summary>
    public void ForgetQueue() => announcementQueue.Clear();

    private bool CanPlay(Announcement announcement, Condition condition)
    {
        bool needsMatch = condition == Condition.GameStateIsValid;
        if (needsMatch && Match is not ({ isActive: true } or { isTutorial: true } or { isSandbox: true }))
            return false;
        bool isEnglishOnly = announcement is Announcement.SlomoFullyCharged or Announcement.ZipFullyCharged;
        if (isEnglishOnly && GameSettingsManager.language != LocalizationManager.Language.English)
            return false;
        foreach (var group in announcementGroups)
        {
            if (group.announcements.Contains(announcement) && group.IsTooEarly(Clock.UnscaledTime))
                return false;
        }
        return true;
    }

    private void PlaySound(Announcement announcement)
    {
        uint id = Say(GetAkSoundName(announcement), Object);
        if (id == SoundEngine.Nothing)
            return;
        // His own words do not cover what is more urgent.
        World.Sound.Stop(lineId);
        lineId = id;
        playingAnnouncement = announcement;
        lineBegan = Clock.FrameNumber;
        if (announcerSubtitles.Exists())
            announcerSubtitles.Follow(id, SubtitlesData.Of(GetTextId(announcement)));
        foreach (var group in announcementGroups)
        {
            if (group.announcements.Contains(announcement))
                group.lastPlayStarted = Clock.UnscaledTime;
        }
    }

    private uint Say(string line, GameObject on)
    {
        uint id = World.Sound.Post(line, on, finishPlayingSound);
        if (id != SoundEngine.Nothing)
            voices++;
        return id;
    }

    private void FinishPlayingSound(uint playingId)
    {
        // Whoever has interrupted it may still speak.
        if (--voices > 0)
            return;
        playingAnnouncement = Announcement.None;
        while (!isPlaying && announcementQueue.Count > 0)
        {
            var next = announcementQueue[0];
            announcementQueue.RemoveAt(0);
            PlaySound(next);
        }
    }

    private void InitializeGroups()
    {
        announcementGroups.Add(new AnnouncementGroup(
            SecondsBetweenSpawnLines,
            Announcement.EnemyWeakness,
            Announcement.MissileVulnerable,
            Announcement.GruntSpawned,
            Announcement.MissileLauncherSpawned,
            Announcement.VoraxIncoming,
            Announcement.BeamerSpawned,
            Announcement.BoomieSpawned,
            Announcement.ChainLightningSpawned,
            Announcement.GrubbSpawned,
            Announcement.SeekboiSpawned));
        announcementGroups.Add(new AnnouncementGroup(SecondsBetweenFlightLines, Announcement.StuntTopSpeed));
        announcementGroups.Add(new AnnouncementGroup(SecondsBetweenFlightLines, Announcement.StuntIcarus));
        announcementGroups.Add(new AnnouncementGroup(SecondsBetweenReadyLines, Announcement.SlomoFullyCharged));
        announcementGroups.Add(new AnnouncementGroup(SecondsBetweenReadyLines, Announcement.ZipFullyCharged));
    }

    /// <summary>Lines that need some time between them, or players get tired of them.</summary>
    private sealed class AnnouncementGroup(float minimumTimeBetweenAnnouncementsStart, params Announcement[] announcements)
    {
        public readonly Announcement[] announcements = announcements;
        public double lastPlayStarted = double.NegativeInfinity;

        public bool IsTooEarly(double now) => now < lastPlayStarted + minimumTimeBetweenAnnouncementsStart;
    }
}
