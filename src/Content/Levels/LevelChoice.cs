using System.Numerics;
using Vorax.Campaign;
using Vorax.Content.Boot;
using Vorax.Content.Match;
using Vorax.Engine;

namespace Vorax.Content.Levels;

/// <summary>The levels to choose from, on one board.</summary>
internal static class LevelChoice
{
    public const string Scene = "Level choice";

    private const float RowHeight = 0.27f;

    public static void Build()
    {
        LastingSystems.Ensure();
        var root = new GameObject("Level choice");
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
            var button = BoardButton.Add(board, level.levelDisplayName, new Vector2(0, 0.15f - i * RowHeight), 1.5f);
            button.onPressed.Add(() => LevelManager.Instance.LoadLevel(level));
        }
        root.Enter();
    }

    /// <summary>Puts the player before the board.</summary>
    private sealed class MenuPlace : Component
    {
        protected override void OnStart() => World.FindAny<GrapplePlayer>()?.Object.SetPose(Vector3.Zero, Quaternion.Identity);
    }
}
