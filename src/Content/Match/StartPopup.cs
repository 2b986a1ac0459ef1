using Vorax.Content.Menus;
using Vorax.Content.Zones;

namespace Vorax.Content.Match;

/// <summary>The board before a level.</summary>
public static class StartPopup
{
    public static readonly Template Template = new("Level start popup", Build);

    private static void Build(GameObject root)
    {
        root.Add<FitToView>().Distance = LevelScene.BoardPlace.Z;
        var board = Board.Add(root, "Board", new Vector2(2.5f, 1.35f), MenuColors.Light);
        var popup = root.Add<LevelStartPopup>();
        popup.difficultyText = Board.WriteText(board, "", new Vector2(0, 0.42f), new TextStyle(0.075f, MenuColors.Light) { Align = TextAlign.Center, Tracking = 0.25f });
        popup.titleText = Board.Write(board, "Title", new Vector2(0, 0.22f), new TextStyle(0.2f, MenuColors.Ink) { Align = TextAlign.Center, Weight = TextWeight.Light, Tracking = 0.04f });
        popup.instructionText = Board.WriteText(board, "", new Vector2(0, -0.02f), new TextStyle(0.09f, MenuColors.Faint) { Align = TextAlign.Center, WrapWidth = 2.1f });
        popup.tipsController = Tips.Add(root, -0.86f);
        popup.levelObjectivesMenuController = ObjectivesPane.Add(root, new Vector2(2.2f, 0), new Vector2(1.75f, 1.35f));
        var ready = Board.AddButton(board, "level_intro_ready", new Vector2(0, -0.36f), 0.9f);
        ready.onPressed.Add(popup.HidePopup);
        popup.onShow.Add(_ => Open(board, ready));
        root.Add<ClosedByHook>();
    }

    private static void Open(GameObject board, UIButton ready)
    {
        board.Get<Animator>()!.SetBool(AnimatorHashes.IsActive, true);
        ready.SetFocused(true);
    }
    /// <summary>Whoever already reaches for a lantern has read enough. Held, the key throws the hook as soon as it may fly.</summary>
    private sealed class ClosedByHook : Component
    {
        protected override void OnFrame()
        {
            if (World.Actions[PlayerAction.HookLeft].Held || World.Actions[PlayerAction.HookRight].Held)
                Get<LevelStartPopup>()!.HidePopup();
        }
    }
}
