/*
 * Drives the announcer and two text signs in a small world and checks what they post and show.
 * Build puts up the managers, a running match, a camera, the subtitles and a title, then searches
 * the code for text ids missing from the table. Script runs its four trials in turn on these same
 * objects. The handler set in Build records each posted sound in posted, from which Queue reads
 * what the announcer said.
 */
using System.Text.RegularExpressions;
using Vorax.Content.Sounds;
using Vorax.Content.Sounds.Voices;
using Vorax.Content.Texts;
using static Vorax.AudioManager;

namespace Vorax.Scenarios;

/// <summary>The announcer's queue and its rules, subtitles, and a language that changes while a text is on show.</summary>
public sealed partial class VoicesScenario : Scenario
{
    /// <summary>
    /// Names of all posted sounds in order, not only the announcer's; Queue picks his by their
    /// prefix.
    /// </summary>
    private readonly List<string> posted = [];
    private TextRenderer subtitles = null!;
    private TextRenderer title = null!;
    /// <summary>
    /// Shared by the announcer's own lines and by LongLine, which hands it to PlayAudio, so both
    /// write to the same subtitles.
    /// </summary>
    private SubtitlesTriggerSoundEvent trigger = null!;

    public override string Name => "voices";

    public override string About => "the announcer queues its lines, subtitles follow, texts change their language";

    public override float Seconds => 60;

    private static AudioManager Announcer => AudioManager.Instance!;

    public override void Build()
    {
        // Subscribed before the managers exist, so that nothing they post is missed.
        World.Sound.Posted += (name, _) => posted.Add(name);
        GameSettingsManager.language = LocalizationManager.Language.English;
        var managers = new GameObject("Managers");
        SoundManagers.AddTo(managers);
        managers.Enter();
        World.Create("Match").Add<RunningMatch>();

        World.Create("Camera").Add<Camera>();

        var screen = SignAt("Subtitles", -1.4f, 0.24f);
        subtitles = screen.Get<TextRenderer>()!;
        // The trigger gets its display and the announcer gets the trigger before the sign enters
        // the world.
        trigger = screen.Add<SubtitlesTriggerSoundEvent>();
        trigger.displayController = screen.Add<SubtitlesDisplayController>();
        Announcer.announcerSubtitles = trigger;
        screen.Enter();

        var sign = SignAt("Title", 0.6f, 0.42f);
        title = sign.Get<TextRenderer>()!;
        sign.Add<TextLocalizationController>().localizableString = new LocalizableString("level_intro_instruction_annihilation");
        sign.Enter();
        FindMissingTexts();
    }

    // Code may put an id together from pieces: each piece must at least stand in some id.
    private void FindMissingTexts()
    {
        string[] ids = [.. LocalizationTable.Rows(TextTable.Load()).Select(static row => row[0])];
        // What is only reported, or asked of a service, is not shown to anybody.
        string[] reported = [.. ((Type[])[typeof(AnalyticsManager), typeof(AnalyticsService), typeof(CrashReportManager), typeof(AgonesGameServer)]).SelectMany(PostedNames.Texts)];
        // A text is missing if it has the form of an id, is not merely reported, and stands in no
        // id of the table. Containment is enough: "level_intro_" passes if the table has
        // "level_intro_instruction_annihilation".
        string[] missing =
        [
            .. PostedNames.Texts(typeof(AudioManager).Assembly).Concat(PostedNames.Texts(typeof(TextTable).Assembly))
                .Where(text => TextId().IsMatch(text) && !reported.Contains(text) && !ids.Any(id => id.Contains(text))),
        ];
        Check("no_text_is_missing", missing.Length == 0, string.Join(", ", missing));
    }

    /// <summary>
    /// Returns a sign that has not entered the world yet, so that the caller can add and set up
    /// components first and then call Enter.
    /// </summary>
    private static GameObject SignAt(string name, float height, float size)
    {
        var sign = new GameObject(name) { LocalPosition = new Vector3(0, height, 5) };
        sign.Add<TextRenderer>().Style = new TextStyle(size) { Align = TextAlign.Center, Anchor = TextAnchor.Middle };
        return sign;
    }

    /// <summary>
    /// Queue must come first: it compares all announcer lines posted so far with an exact list, and
    /// a line from another trial would spoil it.
    /// </summary>
    public override IEnumerator<Wait> Script()
    {
        yield return Wait.Run(Queue());
        yield return Wait.Run(Spacing());
        yield return Wait.Run(Languages());
        yield return Wait.Run(LongLine());
    }

    /// <summary>
    /// Four lines are asked for at once: the first plays, two wait, and the fourth, MegaKill, must
    /// be dropped. The eight seconds have to outlast the three lines, or the last would be absent
    /// from the list.
    /// </summary>
    private IEnumerator<Wait> Queue()
    {
        foreach (var line in (Announcement[])[Announcement.OverKill, Announcement.StuntPinball, Announcement.StuntIcarus, Announcement.MegaKill])
            Announcer.Play(line, Priority.Queue, Condition.None);
        yield return Wait.Seconds(0.2f);
        Check("announcer_subtitle", subtitles.Text.Contains("Overkill"), $"it shows \"{subtitles.Text}\"");
        yield return Wait.Seconds(8);
        string[] lines = [.. posted.Where(static name => name.StartsWith("Player_UI_Announce_"))];
        string[] expected = ["Player_UI_Announce_Over_Kill", "Player_UI_Announce_Stunt_Pinball", "Player_UI_Announce_Stunt_Icarus"];
        Figure("lines_heard", lines.Length, "lines");
        // SequenceEqual demands the same lines in the same order, so a dropped, doubled or swapped
        // line fails.
        Check("two_queue_third_dropped", lines.SequenceEqual(expected), string.Join(", ", lines));
    }

    /// <summary>
    /// Asks again after 9.8 s, which must be refused, and after 10.1 s, which must succeed. The two
    /// announcements differ, so the gap is shown to hold between enemy lines and not just between
    /// repeats of one. The waits are in real seconds.
    /// </summary>
    private IEnumerator<Wait> Spacing()
    {
        bool first = Announcer.Play(Announcement.BeamerSpawned, Priority.Queue, Condition.GameStateIsValid);
        yield return Wait.RealSeconds(9.8f);
        bool early = Announcer.Play(Announcement.GruntSpawned, Priority.Queue, Condition.GameStateIsValid);
        yield return Wait.RealSeconds(0.3f);
        bool late = Announcer.Play(Announcement.GruntSpawned, Priority.Queue, Condition.GameStateIsValid);
        Check("enemy_lines_keep_10_s", first && !early && late, $"first {first}, early {early}, late {late}");
        yield return Wait.Seconds(2);
    }

    /// <summary>
    /// Walks through the enum from English up to, but not including, Undefined, so each language to
    /// be tested must lie between them.
    /// </summary>
    private IEnumerator<Wait> Languages()
    {
        var seen = new HashSet<string>();
        for (var language = LocalizationManager.Language.English; language < LocalizationManager.Language.Undefined; language++)
        {
            GameSettingsManager.language = language;
            // Read with no wait after the change, so a title that followed a frame late would give
            // the previous language's text and leave the last one out. Equal texts count once in
            // the set, so the title must differ in all languages.
            seen.Add(title.Text);
            Mark(language.ToString());
            yield return Wait.Seconds(0.1f);
        }
        // Back to English, so that LongLine breaks the English text.
        GameSettingsManager.language = LocalizationManager.Language.English;
        Figure("languages", seen.Count, "languages");
        Check("language_switches_live", seen.Count == LocalizationManager.CSV_NUMBER_OF_LANGUAGES, string.Join(" | ", seen));
    }

    /// <summary>
    /// Plays a weapon line directly, without going through Play and its priorities. The text must
    /// hold exactly one line break, and must be empty half a second or so after its first subtitle
    /// times out.
    /// </summary>
    private IEnumerator<Wait> LongLine()
    {
        Announcer.PlayAudio(VoiceLines.Weapons[0], null, trigger);
        yield return Wait.Seconds(0.2f);
        Mark("long line");
        string[] lines = subtitles.Text.Split('\n');
        Check("long_subtitle_breaks", lines.Length == 2, $"it shows \"{subtitles.Text}\"");
        yield return Wait.Seconds(VoiceLines.Weapons[0].subtitlesData!.subtitles[0].timeOut + 0.5f);
        Check("subtitle_goes", subtitles.Text == "", "it stays after the last word");
    }

    /// <summary>
    /// Lower-case pieces or digits joined by underscores, with at least two pieces and perhaps an
    /// underscore at the end: "menu_play" and "level_name_" match, "menu" and "Menu_play" do not.
    /// </summary>
    [GeneratedRegex("^[a-z0-9]+(_[a-z0-9]+)+_?$")]
    private static partial Regex TextId();

    /// <summary>
    /// Reports an active match that is neither tutorial, sandbox nor multiplayer, the state in
    /// which Spacing asks for lines with GameStateIsValid.
    /// </summary>
    private sealed class RunningMatch : Component, IAnnouncedMatch
    {
        public bool isActive => true;

        public bool isTutorial => false;

        public bool isSandbox => false;

        public bool isMultiplayer => false;
    }
}
