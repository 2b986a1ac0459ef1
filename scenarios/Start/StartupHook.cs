using System.Diagnostics;
using System.Globalization;
using Vorax;
using Vorax.Campaign;
using Vorax.Engine;
using Vorax.Scenarios;

internal static class StartupHook
{
    public static void Initialize() => new Thread(WaitForWorld) { IsBackground = true }.Start();

    private static void WaitForWorld()
    {
        while (true)
        {
            try
            {
                if (World.Current is { Draw: not null } world)
                {
                    new Guest(world).Begin();
                    return;
                }
            }
            catch (InvalidOperationException) { }
            catch (ArgumentOutOfRangeException) { }
            Thread.Sleep(2);
        }
    }

    private sealed class Guest(World world)
    {
        private readonly ScriptedActions keys = new();
        private readonly Action draw = world.Draw!;
        private bool hasBegun;
        private double last;
        private double lastJit;
        private long lastTick;
        private bool fights;
        private int frame;
        private string scene = "";

        private static double SinceStart => (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;

        public void Begin() => world.Draw = Draw;

        private void Draw()
        {
            if (!hasBegun)
            {
                hasBegun = true;
                Say($"first frame; main {SinceStart:0.000}");
                ProgressManager.SetTutorialProgress(true);
                PersistentData.data.unlocks.ForEach(static unlock => unlock.isUnlocked = true);
                CodexProgressManager.CompleteProgress();
                world.Actions.Source = keys;
                ScriptRunner.Start(world, Script());
                last = ThreadTime.Milliseconds;
                lastTick = Stopwatch.GetTimestamp();
            }
            double now = ThreadTime.Milliseconds;
            double logic = now - last;
            draw();
            double after = ThreadTime.Milliseconds;
            double drawing = after - now;
            last = after;
            frame++;
            double jit = System.Runtime.JitInfo.GetCompilationTime(true).TotalMilliseconds;
            double real = Stopwatch.GetElapsedTime(lastTick).TotalMilliseconds;
            lastTick = Stopwatch.GetTimestamp();
            if (scene != world.Scenes.ActiveName) { scene = world.Scenes.ActiveName; Say("scene " + scene); }
            if (logic > 8 || drawing > 15)
                Say(string.Create(CultureInfo.InvariantCulture, $"frame {frame} logic {logic:0.0} draw {drawing:0.0} real {real:0.0} jit {jit - lastJit:0.0} fade {world.Drawing.Screen.Fade.A:0.0} {(fights ? "fight" : "")}"));
            lastJit = jit;
        }

        private static void Say(string text) => Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{SinceStart:0.000} cpu {Process.GetCurrentProcess().TotalProcessorTime.TotalSeconds:0.00} jitted {System.Runtime.JitInfo.GetCompiledMethodCount(true)} in {System.Runtime.JitInfo.GetCompilationTime(true).TotalMilliseconds:0} {text}"));

        private IEnumerator<Wait> Script()
        {
            var guest = new MatchGuest(world, keys);
            while (!(world.Scenes.ActiveName == LevelManager.Instance.mainMenuScene.scenePath))
                yield return Wait.Frame;
            Say("menu scene is there");
            while (world.Drawing.Screen.Fade.A > 0.5f || SceneLoader.Instance is { loadingScene: true })
                yield return Wait.Frame;
            Say("menu seen");
            yield return Wait.Run(new Clicker(world, keys).Click("menu_play"));
            Say("clicked");
            yield return Wait.RealSeconds(0.5f);
            var before = GameManager.Instance;
            yield return Wait.Run(new Clicker(world, keys).Click("level_name_1_1"));
            yield return Wait.RealSeconds(0.5f);
            yield return Wait.Run(new Clicker(world, keys).Click("menu_fly"));
            Say("asked");
            while (GameManager.Instance is not { } match || match == before)
                yield return Wait.Frame;
            Say("level is there");
            while (SceneLoader.Instance is { loadingScene: true })
                yield return Wait.Frame;
            while (world.Drawing.Screen.Fade.A > 0.5f)
                yield return Wait.Frame;
            Say("level seen");
            yield return Wait.Run(guest.GetReady());
            Say("ready");
            fights = true;
            var bot = new FightBot(guest.Rig, keys) { WantedSpeed = 45 };
            for (double end = world.Clock.UnscaledTime + 20; world.Clock.UnscaledTime < end;)
            {
                bot.Play();
                yield return Wait.Frame;
            }
            Say("done");
            world.Quit();
        }
    }
}
