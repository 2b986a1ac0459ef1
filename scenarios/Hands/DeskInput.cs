namespace Vorax.Scenarios;

/// <summary>Presses the keys and moves the mouse for what a script wants, so that the game's own input code is played too.</summary>
internal sealed class DeskInput(ScriptedActions wishes, Devices desk) : IActionSource
{
    private const float DegreesPerCount = 0.06f;

    private static readonly PlayerAction[] All = Enum.GetValues<PlayerAction>();

    private readonly PlayerActions wanted = new(new Devices());
    private readonly DeviceActions usual = new(desk);
    private readonly HashSet<Control> down = [];

    public void Fill(PlayerActions actions, float seconds)
    {
        wishes.Fill(wanted, seconds);
        // One key may stand for several things.
        down.Clear();
        foreach (var action in All)
        {
            if (wanted[action].Held)
                down.Add(KeyOf(actions, action));
        }
        foreach (var action in All)
        {
            var key = KeyOf(actions, action);
            if (key != Control.None)
                desk.Report(key, down.Contains(key));
        }
        desk.ReportMotion(wanted.look with { Y = -wanted.look.Y } / (DegreesPerCount * actions.settings.mouseSpeed));
        if (wanted.isPointing)
            desk.ReportMotion(Vector2.UnitX);
        desk.Pointer = wanted.pointer;
        usual.Fill(actions, seconds);
    }

    private static Control KeyOf(PlayerActions actions, PlayerAction action) =>
        actions.settings.bindings.First(action, InputDevice.KeyboardAndMouse);
}
