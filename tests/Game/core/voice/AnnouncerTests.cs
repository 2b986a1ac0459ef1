using Vorax.Content.Sounds;
using Vorax.Content.Sounds.Voices;
using static Vorax.AudioManager;

namespace Vorax.Tests;

public sealed class AnnouncerTests : IDisposable
{
    private readonly World world = new();
    private readonly List<string> posted = [];
    private readonly AudioManager announcer;

    public AnnouncerTests()
    {
        SoundBanks.Register(world);
        world.Sound.Posted += (name, _) => posted.Add(name);
        GameSettingsManager.language = LocalizationManager.Language.English;
        announcer = world.Create("Managers").Add<AudioManager>();
    }

    public void Dispose() => world.Dispose();

    private void Run(float seconds)
    {
        for (float t = 0; t < seconds; t += 0.05f)
            world.Frame(0.05f);
    }

    private bool Play(Announcement line, Priority priority = Priority.Queue, Condition condition = Condition.None) =>
        announcer.Play(line, priority, condition);

    private Match StartMatch(bool isActive = false, bool isTutorial = false, bool isSandbox = false, bool isMultiplayer = false)
    {
        var match = world.Create("Match").Add<Match>();
        (match.isActive, match.isTutorial, match.isSandbox, match.isMultiplayer) = (isActive, isTutorial, isSandbox, isMultiplayer);
        return match;
    }

    [Theory]
    [InlineData(false, 3)]
    [InlineData(true, 6)]
    public void Only_so_many_lines_wait(bool isMultiplayer, int heard)
    {
        StartMatch(isActive: true, isMultiplayer: isMultiplayer);
        for (var line = Announcement.StuntBlastRadius; line <= Announcement.StuntFireWalker + 4; line++)
            Assert.True(Play(line));
        Run(15);
        Assert.Equal(heard, posted.Count);
    }

    [Fact]
    public void A_line_is_not_said_twice_in_a_row()
    {
        Play(Announcement.OverKill);
        Play(Announcement.OverKill);
        Play(Announcement.MegaKill);
        Play(Announcement.MegaKill);
        Run(6);
        Assert.Equal(["Player_UI_Announce_Over_Kill", "Player_UI_Announce_Mega_Kill"], posted);
    }

    [Fact]
    public void Both_hands_can_bring_the_same_news_and_it_is_said_once()
    {
        Play(Announcement.KillStreak, Priority.Immediate);
        Play(Announcement.KillStreak, Priority.Immediate);
        Assert.Single(posted);
    }

    [Fact]
    public void Urgent_lines_interrupt_and_casual_ones_yield()
    {
        Play(Announcement.OverKill);
        Play(Announcement.StuntIcarus, Priority.ImmediateIfNotPlaying);
        Run(0.1f);
        Play(Announcement.GameOver, Priority.Immediate);
        Run(0.1f);
        Assert.Equal(["Player_UI_Announce_Over_Kill", "Player_UI_Announce_Game_Over"], posted);
        Assert.Equal([false, true], posted.Select(world.Sound.IsPlaying));
    }

    [Fact]
    public void The_announcer_does_not_chat_while_somebody_tells_something()
    {
        announcer.PlayAudio(VoiceLines.TwoMinutes);
        Play(Announcement.StuntIcarus, Priority.ImmediateIfNotPlaying);
        Run(3);
        Play(Announcement.OverKill, Priority.ImmediateIfNotPlaying);
        Assert.Equal(["Player_UI_Timer_Two_Minutes_Remain", "Player_UI_Announce_Over_Kill"], posted);
    }

    [Fact]
    public void The_word_that_begins_a_fight_is_heard_out_also_when_it_cuts_a_tip_off()
    {
        uint tip = announcer.PlayAudio(VoiceLines.TwoMinutes);
        Run(0.1f);
        world.Sound.Stop(tip);
        Play(Announcement.Start, Priority.Immediate);
        Run(0.1f);
        Play(Announcement.StuntIcarus, Priority.ImmediateIfNotPlaying);
        Assert.Equal(["Player_UI_Timer_Two_Minutes_Remain", "Player_UI_Announce_Start"], posted);
    }

    [Theory]
    [InlineData(false, false, false, false, false)]
    [InlineData(true, false, false, false, false)]
    [InlineData(true, true, false, false, true)]
    [InlineData(true, false, true, false, true)]
    [InlineData(true, false, false, true, true)]
    public void Some_lines_need_a_running_match(bool exists, bool isActive, bool isTutorial, bool isSandbox, bool allowed)
    {
        if (exists)
            StartMatch(isActive, isTutorial, isSandbox);
        Assert.Equal(allowed, Play(Announcement.Start, condition: Condition.GameStateIsValid));
        Assert.True(Play(Announcement.Start));
    }

    [Fact]
    public void What_a_practised_player_does_all_the_time_is_told_now_and_then()
    {
        for (int i = 0; i < 18; i++)
        {
            Play(Announcement.StuntTopSpeed, Priority.ImmediateIfNotPlaying);
            Run(5);
            Play(Announcement.StuntIcarus, Priority.ImmediateIfNotPlaying);
            Run(5);
            Play(Announcement.SlomoFullyCharged, Priority.Immediate);
            Play(Announcement.ZipFullyCharged, Priority.Immediate);
        }
        Assert.Equal(2, posted.Count(static line => line == "Player_UI_Announce_Stunt_Top_Speed"));
        Assert.Equal(2, posted.Count(static line => line == "Player_UI_Announce_Stunt_Icarus"));
        Assert.Equal(3, posted.Count(static line => line == "Player_UI_Announce_Slomo_Fully_Charged"));
        Assert.Equal(3, posted.Count(static line => line == "Player_UI_Announce_Zip_Fully_Charged"));
    }

    [Fact]
    public void Enemy_lines_keep_their_distance_in_real_time()
    {
        world.Clock.Scale = 0.5f;
        Assert.True(Play(Announcement.BeamerSpawned));
        Run(9.8f);
        Assert.False(Play(Announcement.GruntSpawned));
        Run(0.3f);
        Assert.True(Play(Announcement.GruntSpawned));
    }

    [Fact]
    public void News_of_a_scene_that_is_left_is_not_told_in_the_next()
    {
        world.Scenes.Register("Next", static () => { });
        var loader = announcer.Object.Add<SceneLoader>();
        announcer.Object.KeepAcrossScenes();
        Run(0.1f);
        Play(Announcement.OverKill);
        Play(Announcement.MegaKill);
        loader.LoadScene(new SceneReference("Next"), stopAudio: true, showLoadingOverlay: false, fadeIn: false, fadeOut: false);
        Run(5);
        Assert.Equal("Next", world.Scenes.ActiveName);
        Assert.Equal(["Player_UI_Announce_Over_Kill", "UI_STOP_EVERYTHING"], posted);
    }

    [Fact]
    public void Two_lines_exist_only_in_English()
    {
        GameSettingsManager.language = LocalizationManager.Language.French;
        Assert.False(Play(Announcement.SlomoFullyCharged, Priority.Immediate));
        Assert.True(Play(Announcement.UltraKill, Priority.Immediate));
    }

    private sealed class Match : Component, IAnnouncedMatch
    {
        public bool isActive { get; set; }

        public bool isTutorial { get; set; }

        public bool isSandbox { get; set; }

        public bool isMultiplayer { get; set; }
    }
}
