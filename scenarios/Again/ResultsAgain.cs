namespace Vorax.Scenarios;

/// <summary>
/// The boards after a match that was won and one that was lost, and the menu after each: all buttons have their frames, and nothing is lit
/// or used before the player has moved his mouse.
/// </summary>
internal sealed class ResultsAgain : SecondVisit
{
    /// <summary>Until all parts of a screen have come.</summary>
    private const float Arrival = 1.3f;

    private static readonly GameManager.GameCompleteCondition[] Endings =
        [GameManager.GameCompleteCondition.LevelComplete, GameManager.GameCompleteCondition.PlayerKilled];

    private readonly Devices desk = new();

    public override string Name => "results";

    public override IEnumerator<Wait> Try()
    {
        foreach (var ending in Endings)
        {
            yield return Wait.Run(Guest.Enter(LevelManager.Instance.adventureLevels.levelList[0]));
            yield return Wait.Run(Guest.GetReady());
            Guest.Rig.StartPlayerWithVelocity(new Vector3(0, 30, 40));
            yield return Wait.Run(Await(() => Guest.Match.isActive));
            yield return Wait.Seconds(1);
            World.Actions.source = new DeviceActions(desk);
            Guest.Match.EndGame(ending);
            yield return Wait.Run(Await(() => Guest.IsReviewed));
            yield return Wait.Run(LookAtOpening($"result of {ending}"));
            World.Actions.source = Player;
            yield return Wait.Run(Mouse.Click("level_review_menu"));
            World.Actions.source = new DeviceActions(desk);
            yield return Wait.Run(Await(static () => MainMenuManager.Instance is not null && SceneLoader.Instance is { loadingScene: false }));
            yield return Wait.Run(LookAtOpening($"menu after {ending}"));
            World.Actions.source = Player;
        }
    }

    // The mouse steered the view until now: its pointer is put somewhere by the program, and the player may still be firing.
    private IEnumerator<Wait> LookAtOpening(string menu)
    {
        yield return Wait.RealSeconds(Arrival);
        Covered.AddRange(CoveredPanels.In(World).Select(what => $"{menu}: {what}"));
        Mark(menu);
        foreach (var button in World.Shared<UIElements>().All.Where(static element => element.canBeHovered).ToArray())
        {
            desk.Pointer = Mouse.PlaceOf(button);
            yield return Wait.Frame;
            yield return Wait.Frame;
            Compare($"lit in the {menu}", null, World.Shared<UIElements>().hovered?.Object.Name);
        }
        string scene = World.Scenes.ActiveName;
        foreach (bool isDown in (bool[])[true, false])
        {
            desk.Report(Control.MouseLeft, isDown);
            yield return Wait.Frame;
            yield return Wait.Frame;
        }
        yield return Wait.RealSeconds(Arrival);
        Compare($"scene after a press in the {menu}", scene, World.Scenes.ActiveName);
    }
}
