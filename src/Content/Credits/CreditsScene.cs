using Vorax.Content.Arenas;
using Vorax.Content.Boot;
using Vorax.Content.Menus;

namespace Vorax.Content.Credits;

/// <summary>The scene of the credits, where the story ends: the same screen as in the menu, and then the menu.</summary>
public static class CreditsScene
{
    public const string Scene = "Credits";

    public static IEnumerable<float> Build()
    {
        foreach (float progress in OilRig.Arena.Build())
            yield return progress * MainMenu.ShareOfArena;
        LastingSystems.Ensure();
        var stage = MenuStage.Add(OilRig.Arena.Vantage);
        var manager = stage.Object.Add<CreditsManager>();
        manager.creditsMenuController = CreditsScreen.Add(stage.Screens, manager.LoadMainMenu);
        stage.Object.Enter();
        yield return 1;
    }
}
