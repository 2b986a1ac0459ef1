namespace Vorax.Scenarios;

/// <summary>Somebody with a mouse.</summary>
public sealed class MouseHand(World world, Devices devices) : MenuHand(world, devices)
{
    public override InputDevice Device => InputDevice.KeyboardAndMouse;

    public override Control PauseKey => Bindings.First(PlayerAction.Pause, Device);

    protected override Control UseKey => Bindings.First(PlayerAction.MenuPoint, Device);

    /// <summary>Presses on a control and lets go beside it.</summary>
    public IEnumerator<Wait> PressAndLeave(string name)
    {
        var element = Find(name)!;
        yield return Wait.Run(GoTo(element));
        Devices.Report(UseKey, true);
        yield return Wait.Frame;
        yield return Wait.Frame;
        PointAt(World.Drawing.MainCamera!.ViewportToWorld(new Vector2(0.99f, 0.99f), 2));
        yield return Wait.Frame;
        yield return Wait.Frame;
        Devices.Report(UseKey, false);
        yield return Wait.Frame;
        yield return Wait.Frame;
    }

    public override IEnumerator<Wait> Change(UISlider slider)
    {
        float goal = slider.value > 0.5f ? 0.2f : 0.8f;
        PointAt(slider.Object.TransformPoint(new Vector3((goal - 0.5f) * slider.collider.Size.X, 0, 0)));
        yield return Wait.Frame;
        yield return Wait.Run(Press(UseKey));
    }

    protected override IEnumerator<Wait> GoTo(UIElementBase element)
    {
        PointAt(element.Position);
        yield return Wait.Frame;
        yield return Wait.Frame;
    }
}
