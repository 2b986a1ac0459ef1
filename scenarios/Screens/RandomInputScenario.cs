/*
 * Alternates storms of random input with rests, and looks after each rest whether a player could
 * go on. PressAnything feeds the simulated devices that World.Actions reads, and CanGoOn accepts
 * either a player in flight or an enabled element within view. Only two failed rests in a row
 * count as being stuck.
 */
using Vorax.Content;

namespace Vorax.Scenarios;

/// <summary>Presses random keys, in menus and in flight. Whenever it stops, a player must be able to go on.</summary>
public sealed class RandomInputScenario : Scenario
{
    private const int Storms = 30;
    private const int StormFrames = 1800;
    private const float Rest = 4;

    /// <summary>
    /// Repeated entries are drawn more often: the left mouse button holds three of 21 places, so it
    /// comes up once in seven draws.
    /// </summary>
    private static readonly Control[] Keys =
    [
        Control.MouseLeft, Control.MouseLeft, Control.MouseLeft, Control.MouseRight, Control.Q, Control.E, Control.Space, Control.LeftShift,
        Control.C, Control.G, Control.Escape, Control.Enter, Control.Up, Control.Down, Control.Left, Control.Right,
        Control.PadSouth, Control.PadEast, Control.PadUp, Control.PadDown, Control.PadStart,
    ];

    private readonly Devices desk = new();
    private readonly HashSet<string> places = [];

    public override string Name => "random-input";

    public override string About => "whatever keys are pressed, there is always a way on";

    /// <summary>
    /// Allows two rests for each storm although the script takes one, which leaves 120 seconds for
    /// slow moments.
    /// </summary>
    public override float Seconds => Storms * (StormFrames / FrameRate + 2 * Rest);

    public override void Build() => World.Scenes.Load(GameContent.FirstScene);

    public override IEnumerator<Wait> Script()
    {
        World.Actions.source = new DeviceActions(desk);
        // Opens every level.
        GameSettingsManager.gameMode = GameSettingsManager.GameModes.Debug;
        int stuck = 0;
        int longestStuck = 0;
        for (int storm = 0; storm < Storms; storm++)
        {
            for (int frame = 0; frame < StormFrames; frame++)
            {
                PressAnything();
                yield return Wait.Frame;
            }
            // A key left down would go on acting during the rest, and the screen might not settle.
            foreach (var key in Keys)
                desk.Report(key, false);
            yield return Wait.RealSeconds(Rest);
            places.Add(World.Scenes.ActiveName);
            // Counts failures in a row: if rests 3, 4 and 7 fail, it reads 1, 2, 0, 0, 1, and the
            // longest stays 2.
            stuck = CanGoOn() ? 0 : stuck + 1;
            longestStuck = Math.Max(longestStuck, stuck);
        }
        Figure("places", places.Count, "scenes");
        // A first rest may fall into the middle of a change of screens.
        Check("always_a_way_on", longestStuck < 2, $"nothing to use for {longestStuck} rests in a row");
    }

    private void PressAnything()
    {
        var chance = World.Random;
        // One frame in five changes a key, and half of these changes are releases, so keys may
        // stay down for many frames and overlap.
        if (chance.Range(0, 5) == 0)
            desk.Report(Keys[chance.Range(0, Keys.Length)], chance.Range(0, 2) == 0);
        if (chance.Range(0, 20) == 0)
            desk.Pointer = new Vector2(chance.Range(-1f, 1f), chance.Range(-1f, 1f));
        desk.ReportMotion(new Vector2(chance.Range(-100f, 100f), chance.Range(-40f, 40f)));
        // Everything may be pressed but what quits the program.
        foreach (var element in World.Shared<UIElements>().All)
        {
            // Looked for in each frame, because the button may appear or be enabled again at any
            // time.
            if (element is UIButton { Object.Name: "menu_quit", isEnabled: true } quit)
                quit.SetEnabled(false);
        }
    }

    private bool CanGoOn()
    {
        if (World.FindAny<GrapplePlayer>() is { state: GrapplePlayer.PlayerState.Play })
            return true;
        // Without a main camera nothing can be in view, so the answer is no.
        return World.Drawing.MainCamera is { } eye
            && World.Shared<UIElements>().All.Any(element => element.isEnabled && element.canBeHovered && IsInView(eye, element.Position));
    }

    private static bool IsInView(Camera eye, Vector3 place)
    {
        var inView = eye.WorldToViewport(place);
        // X and Y run from 0 to 1 across the picture. Z must be positive, because a point behind
        // the camera can have X and Y within the picture too.
        return inView is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 };
    }
}
