namespace Vorax.Tests;

public class SoundsTests
{
    private const float Frame = 0.01f;

    private static readonly SoundGroup Game = new("Game") { Bend = 1, Volumes = ["SFX_Volume"] };
    private static readonly SoundGroup Menu = new("Menu");

    private sealed class Silence(float seconds) : SoundClip
    {
        public override float Seconds => seconds;

        protected override Pcm Make() => new(new short[(int)(seconds * Pcm.StandardRate)]);
    }

    private static World WorldWith(params SoundCue[] events)
    {
        var world = new World();
        world.Sound.Register(new SoundBank("Test", events));
        return world;
    }

    private static SoundCue Shot(SoundGroup group) => new("Shot", group) { Clips = [new Silence(1)], Near = 10 };

    private static float SecondsUntil(World world, Func<bool> over)
    {
        float seconds = 0;
        for (; !over() && seconds < 10; seconds += Frame)
            world.Frame(Frame);
        return seconds;
    }

    [Theory]
    [InlineData(100, 10)]
    [InlineData(200, 5)]
    [InlineData(300, 0)]
    public void A_fight_heats_up_the_music_of_those_who_are_near(float distance, float heat)
    {
        using var world = WorldWith(new SoundCue("Kill", Game) { Clips = [new Silence(1)], Excites = 10 });
        world.Sound.Listener = world.Create("Ears");
        var killed = world.Create("Killed");
        killed.Position = new Vector3(0, 0, distance);
        world.Sound.Post("Kill", killed);
        world.Frame(Frame);
        Assert.Equal(heat, world.Sound.Parameter(SoundEngine.Excitement), 0.1f);
    }

    [Fact]
    public void Names_that_nobody_knows_are_harmless()
    {
        using var world = WorldWith();
        Assert.Equal(SoundEngine.Nothing, world.Sound.Post("No_Such_Sound", world.Create("Here")));
        world.Sound.LoadBank("None");
        world.Sound.UnloadBank("None");
        world.Sound.Stop(7);
        Assert.Equal(-1, world.Sound.PositionOf(7));
        Assert.Equal(0, world.Sound.Parameter("None"));
        Assert.Equal("", world.Sound.State("None"));
        world.Frame(Frame);
        Assert.Equal(0, world.Faults);
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(0.5, 2)]
    public void The_end_notice_comes_in_game_time(float scale, float expected)
    {
        using var world = WorldWith(Shot(Game));
        world.Clock.Scale = scale;
        uint ended = 0;
        uint id = world.Sound.Post("Shot", null, who => ended = who);
        Assert.NotEqual(SoundEngine.Nothing, id);
        Assert.Equal(expected, SecondsUntil(world, () => ended == id), 0.05f);
        Assert.Equal(-1, world.Sound.PositionOf(id));
    }

    [Fact]
    public void Slow_motion_leaves_the_interface_alone()
    {
        using var world = WorldWith(Shot(Menu));
        world.Clock.Scale = 0;
        uint id = world.Sound.Post("Shot");
        SecondsUntil(world, () => world.Sound.PositionOf(id) >= 500);
        Assert.InRange(world.Sound.PositionOf(id), 490, 520);
        Assert.Equal(1, SecondsUntil(world, () => !world.Sound.IsPlaying(id)) + 0.5f, 0.05f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_short_sound_outlives_its_object_and_a_loop_does_not(bool onServer)
    {
        using var world = WorldWith(Shot(Game), new SoundCue("Hum", Game) { Clips = [new Silence(1)], Loops = true, Near = 10 });
        if (onServer)
            Serve(world);
        var enemy = world.Create("Enemy");
        uint shot = world.Sound.Post("Shot", enemy);
        uint hum = world.Sound.Post("Hum", enemy);
        for (int i = 0; i < 20; i++)
            world.Frame(Frame);
        Assert.True(world.Sound.IsPlaying(hum));
        enemy.SetActive(false);
        for (int i = 0; i < 20; i++)
            world.Frame(Frame);
        Assert.True(world.Sound.IsPlaying(shot));
        Assert.False(world.Sound.IsPlaying(hum));
        Assert.Equal(0.6f, SecondsUntil(world, () => !world.Sound.IsPlaying(shot)), 0.05f);
    }

    private static void Serve(World world)
    {
        using var turn = world.Enter();
        var manager = world.Create("Network").Add<NetworkManager>();
        manager.NewLink = static () => new MemoryNetwork().Link();
        manager.StartServer();
    }

    [Fact]
    public void Stopping_reaches_one_sound_or_all_of_one_object()
    {
        using var world = WorldWith(
            Shot(Game),
            new SoundCue("Hum", Game) { Clips = [new Silence(1)], Loops = true, Near = 10 },
            SoundCue.Stop("Stop_Hum", Game, "Hum"));
        var a = world.Create("A");
        var b = world.Create("B");
        uint[] ids = [world.Sound.Post("Hum", a), world.Sound.Post("Hum", b), world.Sound.Post("Shot", a), world.Sound.Post("Hum", b)];
        int notices = 0;
        uint last = world.Sound.Post("Hum", b, _ => notices++);
        string Running()
        {
            for (int i = 0; i < 5; i++)
                world.Frame(Frame);
            return string.Concat(ids.Select(id => world.Sound.IsPlaying(id) ? '1' : '0'));
        }

        Assert.Equal("1111", Running());
        world.Sound.Stop(ids[3]);
        Assert.Equal("1110", Running());
        world.Sound.Post("Stop_Hum", a);
        Assert.Equal("0110", Running());
        world.Sound.StopAll(a);
        Assert.Equal("0100", Running());
        Assert.True(world.Sound.IsPlaying(last));
        world.Sound.StopAll();
        Assert.Equal("0000", Running());
        Assert.Equal(1, notices);
    }

    [Fact]
    public void Parameters_hold_everywhere_or_on_one_object()
    {
        using var world = WorldWith();
        var gun = world.Create("Gun");
        world.Sound.SetParameter("Tighten", 20);
        world.Sound.SetParameter("Tighten", 70, gun);
        Assert.Equal(20, world.Sound.Parameter("Tighten"));
        Assert.Equal(70, world.Sound.Parameter("Tighten", gun));
        Assert.Equal(20, world.Sound.Parameter("Tighten", world.Create("Other gun")));
    }

    [Fact]
    public void An_end_notice_may_start_the_next_sound()
    {
        using var world = WorldWith(Shot(Game));
        int played = 0;
        void Next(uint _)
        {
            if (++played < 3)
                world.Sound.Post("Shot", null, Next);
        }

        world.Sound.Post("Shot", null, Next);
        Assert.Equal(3, SecondsUntil(world, () => played == 3), 0.1f);
    }
}
