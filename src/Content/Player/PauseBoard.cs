using System.Numerics;
using Vorax.Campaign;
using Vorax.Content.Match;
using Vorax.Engine;

namespace Vorax.Content.Player;

/// <summary>What stands before the player while the game is held: on, or back to the menu.</summary>
internal sealed class PauseBoard : Component
{
    private const float Distance = 2.6f;

    private static readonly Vector2 Size = new(1.4f, 0.95f);

    private GrapplePlayer player = null!;
    private PauseMenuController pause = null!;
    private GameObject board = null!;

    /// <summary>To be added to the rig when its layers are set: buttons have one of their own.</summary>
    public static void AddTo(GameObject rig) => new GameObject("Pause board", rig).Add<PauseBoard>();

    protected override void OnCreate()
    {
        player = Object.GetInParents<GrapplePlayer>(includeInactive: true)!;
        pause = player.Object.GetInChildren<PauseMenuController>(includeInactive: true)!;
        board = Board.Add(Object, "Board", Size, Board.Accent);
        BoardButton.Add(board, "pause_menu_resume", new Vector2(0, 0.17f), 1).onPressed.Add(pause.Resume);
        BoardButton.Add(board, "level_review_menu", new Vector2(0, -0.17f), 1).onPressed.Add(static () => LevelManager.Instance.LoadMainMenu());
        board.SetActive(false);
        pause.OnPaused += Show;
    }

    protected override void OnDestroy() => pause.OnPaused -= Show;

    private void Show(bool isPaused)
    {
        var eye = player.hmdTransform;
        Object.SetPose(eye.Position + eye.Forward * Distance, eye.Rotation);
        board.SetActive(isPaused);
        if (isPaused)
            board.Get<Animator>()!.SetBool(AnimatorHashes.IsActive, true);
    }
}
