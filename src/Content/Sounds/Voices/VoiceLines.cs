using static Vorax.AudioManager;

namespace Vorax.Content.Sounds.Voices;

/// <summary>
/// Everything that is spoken. The words stand in the table of texts and serve as subtitles. Tips have two events, one that
/// starts them and one that cuts them off.
/// </summary>
public static class VoiceLines
{
    private const int TipsForMode = 2;

    /// <summary>Seconds that a subtitle stays after the last word: reading in flight takes longer than hearing.</summary>
    internal const float ReadsOn = 0.8f;

    // The lines below enter theirs as they are made, so this comes first.
    private static readonly List<SoundCue> Cues =
    [
        new("Voice_Pause_All", Groups.Voice) { Does = static (sounds, _) => sounds.Pause(Groups.Voice, true) },
        new("Voice_Resume_All", Groups.Voice) { Does = static (sounds, _) => sounds.Pause(Groups.Voice, false) },
    ];

    public static readonly AudioDataList IntroAnnihilation = Intros("Annihilation", 3);
    public static readonly AudioDataList IntroCollection = Intros("Collection", 2);
    public static readonly AudioDataList IntroSurvival = Intros("Survival", 2);
    public static readonly AudioDataList IntroTimed = Intros("Timed", 2);

    public static readonly AudioData TwoMinutes = Line("Player_UI_Timer_Two_Minutes_Remain", "timer_two_minutes");
    public static readonly AudioData OneMinute = Line("Player_UI_Timer_One_Minute_Remains", "timer_one_minute");
    public static readonly AudioData ThirtySeconds = Line("Player_UI_Timer_Thirty_Seconds_Remain", "timer_thirty_seconds");

    /// <summary>For the codex, in the order of its weapons.</summary>
    public static readonly AudioData[] Weapons = Numbered("Tip_VO_Weapons", "tip_weapons", 6);

    /// <summary>For the codex, in the order of the enemy kinds from the tracer to the guardian.</summary>
    public static readonly AudioData[] NewEnemies = Numbered("Tip_VO_New_Enemy", "tip_new_enemy", 12);

    public static readonly AudioData[] InGameTips = Numbered("Tip_VO_In_Game_Tip", "tip_in_game", 3);
    public static readonly AudioData KillStreakTip = Tip("Tip_VO_Kill_Streak", "tip_kill_streak");

    public static readonly AudioData Basilisk = BossTip("Basilisk", "tip_boss_basilisk");
    public static readonly AudioData HiveMind = BossTip("Hive_Mind", "tip_boss_hive_mind");
    public static readonly AudioData EnterThePortal = BossTip("Hive_Mind_2", "tip_boss_hive_mind_2");
    public static readonly AudioData EnterThePortalAgain = BossTip("Hive_Mind_3", "tip_boss_hive_mind_3");
    public static readonly AudioData LiveWire = BossTip("Live_Wire", "tip_boss_live_wire");
    public static readonly AudioData Scattershot = BossTip("Scattershot", "tip_boss_scattershot");
    public static readonly AudioData ScorcherKing = BossTip("Scorcher_King", "tip_boss_scorcher_king");

    public static readonly AudioData TutorialWelcome = Line("Player_UI_Tutorial_Welcome", "tutorial_welcome");
    public static readonly AudioData TutorialZip = Line("Player_UI_Tutorial_Zip", "tutorial_zip");
    public static readonly AudioData TutorialBlink = Line("Player_UI_Tutorial_Blink", "tutorial_blink");
    public static readonly AudioData TutorialGrapple = Line("Player_UI_Tutorial_Grapple", "tutorial_grapple");
    public static readonly AudioData TutorialTension = Line("Player_UI_Tutorial_Tension", "tutorial_tension");
    public static readonly AudioData TutorialFastGrappling = Line("Player_UI_Tutorial_Fast_Grappling", "tutorial_fast_grappling");
    public static readonly AudioData TutorialSwingingAndShooting = Line("Player_UI_Tutorial_Swinging_And_Shooting", "tutorial_swinging_and_shooting");

    /// <summary>Kills that top one another climb the scale.</summary>
    private static readonly Dictionary<Announcement, float> AnnouncerNotes = new()
    {
        [Announcement.OverKill] = Notes.A2,
        [Announcement.MegaKill] = Notes.C3,
        [Announcement.UltraKill] = Notes.D3,
        [Announcement.MonsterKill] = Notes.E3,
        [Announcement.LudicrousKill] = Notes.G3,
        [Announcement.CompleteKill] = Notes.C3,
        [Announcement.KillStreak] = Notes.C3,
        [Announcement.GameOver] = Notes.E2,
    };

    internal static readonly IReadOnlyList<SoundCue> All =
        [.. Cues, .. Enum.GetValues<Announcement>().Where(static line => line != Announcement.None).Select(Announcer)];

    private static SoundCue Announcer(Announcement line) =>
        Spoken(GetAkSoundName(line), new SpokenLine(GetTextId(line), AnnouncerNotes.GetValueOrDefault(line, Notes.A2)));

    private static AudioData Line(string eventName, string textId)
    {
        var clip = new SpokenLine(textId);
        Cues.Add(Spoken(eventName, clip));
        return new AudioData { soundEventName = eventName, subtitlesData = SubtitlesData.Of(textId, clip.Seconds + ReadsOn) };
    }

    private static AudioData Tip(string name, string textId)
    {
        Cues.Add(SoundCue.StopAnywhere($"Stop_{name}", Groups.Voice, $"Play_{name}"));
        return Line($"Play_{name}", textId);
    }

    private static AudioData BossTip(string boss, string textId)
    {
        Cues.Add(SoundCue.StopAnywhere($"Boss_Tip_Stop_{boss}", Groups.Voice, $"Boss_Tip_Play_{boss}"));
        return Line($"Boss_Tip_Play_{boss}", textId);
    }

    private static AudioData[] Numbered(string name, string textId, int count) =>
        [.. Enumerable.Range(1, count).Select(number => Tip($"{name}_{number}", $"{textId}_{number}"))];

    // A greeting or a tip for the mode may open a match; one event ends whichever it was.
    private static AudioDataList Intros(string mode, int greetings)
    {
        string id = mode.ToLowerInvariant();
        string[] textIds =
        [
            .. Enumerable.Range(1, greetings).Select(number => $"intro_{id}_{number}"),
            .. Enumerable.Range(1, TipsForMode).Select(number => $"tip_{id}_{number}"),
        ];
        string[] names = [.. textIds.Select((_, at) => $"Play_Tip_VO_{mode}_{at + 1}")];
        Cues.Add(SoundCue.StopAnywhere($"Stop_Tip_VO_{mode}_Random", Groups.Voice, names));
        return new AudioDataList { audioDataItems = [.. textIds.Select((textId, at) => Line(names[at], textId))] };
    }

    internal static SoundCue Spoken(string name, SoundClip clip) => new(name, Groups.Voice)
    {
        Clips = [clip],
        Waits = true,
        FadeOut = 0.08f,
        Importance = 50,
    };
}
