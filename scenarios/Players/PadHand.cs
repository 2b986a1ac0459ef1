using Vorax.Content.Menus;

namespace Vorax.Scenarios;

/// <summary>Somebody with nothing but a gamepad. He sees where the focus is and presses his way to where he wants it.</summary>
public sealed class PadHand(World world, Devices devices) : MenuHand(world, devices)
{
    private const int MostSteps = 40;

    private static readonly (PlayerAction Action, Vector2 Way)[] Ways =
    [
        (PlayerAction.MenuUp, Vector2.UnitY),
        (PlayerAction.MenuDown, -Vector2.UnitY),
        (PlayerAction.MenuLeft, -Vector2.UnitX),
        (PlayerAction.MenuRight, Vector2.UnitX),
    ];

    /// <summary>Controls that could not be reached.</summary>
    public List<string> Unreached { get; } = [];

    public override InputDevice Device => InputDevice.Gamepad;

    public override Control PauseKey => KeyOf(PlayerAction.Pause);

    protected override Control UseKey => KeyOf(PlayerAction.MenuConfirm);

    public override IEnumerator<Wait> Change(UISlider slider)
    {
        yield return Wait.Run(GoTo(slider));
        yield return Wait.Run(Press(KeyOf(slider.value > 0.5f ? PlayerAction.MenuLeft : PlayerAction.MenuRight)));
    }

    protected override IEnumerator<Wait> GoTo(UIElementBase element)
    {
        // The first press only shows where the focus is.
        if (Focused is null)
            yield return Wait.Run(Press(KeyOf(PlayerAction.MenuDown)));
        for (int step = 0; Focused != element && step < MostSteps; step++)
        {
            if (Focused is not { } from || (FindWay(from, element) ?? FindWay(from, element, mayChoose: true)) is not { } way)
                break;
            yield return Wait.Run(Press(KeyOf(way)));
        }
        if (Focused != element)
            Unreached.Add($"{element.Object.Name} from {Focused?.Object.Name}");
    }

    // Going through a group chooses; who only wants to leave it goes straight out, where that leads anywhere.
    private static bool ChoosesOnTheWay(UIElementBase here, UIElementBase next, UIElementBase to) =>
        next is UIButton { isEnabled: true, group: { choosesByFocus: true } group }
        && (here as UIButton)?.group == group
        && (to as UIButton)?.group != group;

    // As sliders, lists and the switches of the settings do.
    private static bool TakesForItself(UIElementBase here, Vector2 way) =>
        here is UISlider ? way.X != 0 : here is UIScrollList ? way.Y != 0 : way.X > 0 && here.Object.Get<SwitchButton>() is not null;

    private UIElementBase? Focused =>
        World.Shared<UIElements>().All.FirstOrDefault(static element => element.activeRaycasters.Count > 0);

    private Control KeyOf(PlayerAction action) => World.Actions.settings.bindings.First(action, InputDevice.Gamepad);

    /// <summary>The first press of the shortest way there, by the same map that the menu uses.</summary>
    private PlayerAction? FindWay(UIElementBase from, UIElementBase to, bool mayChoose = false)
    {
        var eye = World.Drawing.MainCamera!;
        var elements = World.Shared<UIElements>().All;
        var first = new Dictionary<UIElementBase, PlayerAction?> { [from] = null };
        var open = new Queue<UIElementBase>([from]);
        while (open.TryDequeue(out var here))
        {
            foreach (var (action, way) in Ways)
            {
                if (TakesForItself(here, way) || FocusMap.Next(eye, elements, here, way) is not { } next)
                    continue;
                next = UIRaycaster.WhereToEnter(here, next);
                if (!mayChoose && ChoosesOnTheWay(here, next, to))
                    continue;
                if (!first.TryAdd(next, first[here] ?? action))
                    continue;
                if (next == to)
                    return first[next];
                open.Enqueue(next);
            }
        }
        return null;
    }
}
