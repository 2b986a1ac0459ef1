using System.Numerics;
using Vorax.Campaign;
using Vorax.Content.Boot;
using Vorax.Content.Match;
using Vorax.Content.Training;
using Vorax.Engine;

namespace Vorax.Content.Levels;

/// <summary>The levels to choose from, on one board.</summary>
internal static class LevelChoice
{
    public const string Scene = "Level choice";

    private const float RowHeight = 0.25f;

    public static void Build()
    {
        LastingSystems.Ensure(TrainingGround.Start);
        TrainingGround.BuildPlace();
        var root = new GameObject("Level choice") { LocalPosition = TrainingGround.Start };
        root.Add<MenuPlace>();
        var board = Board.Add(root, "Board", new Vector2(2.2f, 1.7f), Board.Accent);
        board.LocalPosition = new Vector3(0, 1.36f, 2.6f);
        Board.Write(board, "Title", new Vector2(0, 0.52f), new TextStyle(0.26f, Board.Ink)
        {
            Align = TextAlign.Center,
            Weight = TextWeight.Light,
            Tracking = 0.3f,
        }).Text = "VORAX";
        var levels = LevelManager.Instance.adventureLevels.levelList;
        for (int i = 0; i < levels.Count; i++)
        {
            var level = levels[i];
            AddRow(board, i + 1, level.levelDisplayName).onPressed.Add(() => LevelManager.Instance.LoadLevel(level));
        }
        var training = AddRow(board, 0, "training_ground");
        training.onPressed.Add(static () => SceneLoader.Instance?.LoadScene(
            new SceneReference(TrainingGround.Scene), useLoadingScene: false, stopAudio: true, showLoadingOverlay: true, fadeIn: true, fadeOut: true));
        root.Enter();
    }

    private static UIButton AddRow(GameObject board, int row, string textId) =>
        BoardButton.Add(board, textId, new Vector2(0, 0.23f - row * RowHeight), 1.5f);

    /// <summary>Puts the player before the board.</summary>
    private sealed class MenuPlace : Component
    {
        protected override void OnStart()
        {
            if (World.FindAny<GrapplePlayer>() is not { } player)
                return;
            player.Object.SetPose(Position, Quaternion.Identity);
            player.RecenterPlayer(resetPosition: false);
        }
    }
}
