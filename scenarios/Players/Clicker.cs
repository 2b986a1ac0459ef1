namespace Vorax.Scenarios;

/// <summary>Uses menus as somebody with a mouse does.</summary>
public sealed class Clicker(World world, ScriptedActions player)
{
    private const float LongestSearch = 10;

    /// <summary>Waits for a button of that name, moves the pointer there, presses and lets go.</summary>
    public IEnumerator<Wait> Click(string name)
    {
        for (double end = world.Clock.UnscaledTime + LongestSearch; Find(name) is null && world.Clock.UnscaledTime < end;)
            yield return Wait.Frame;
        if (Find(name) is not { } button)
            yield break;
        player.pointer = PlaceOf(button);
        yield return Wait.Frame;
        yield return Wait.Frame;
        player.Hold(PlayerAction.MenuPoint);
        yield return Wait.Frame;
        yield return Wait.Frame;
        player.Release(PlayerAction.MenuPoint);
        yield return Wait.Frame;
        yield return Wait.Frame;
    }

    public UIElementBase? Find(string name) =>
        world.Shared<UIElements>().All.FirstOrDefault(element => element.Object.Name == name && element.canBeHovered);

    /// <summary>Where the pointer meets it.</summary>
    public Vector2 PlaceOf(UIElementBase button)
    {
        var inView = world.Drawing.MainCamera!.WorldToViewport(button.Position);
        return new Vector2(inView.X, inView.Y) * 2 - Vector2.One;
    }
}
