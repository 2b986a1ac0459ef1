/*
 * Turns a score into the texts, marks and picture of one row. SetScore replaces all of them at
 * once, so a row can be used again for another player, and the picture follows later through a
 * routine. Visibility is kept apart: a hidden row keeps its score.
 */
namespace Vorax.Campaign;

/// <summary>One row of a board: what it says, for whoever draws it.</summary>
public sealed class ScoreboardEntry : Component
{
    private const string Nothing = "-";
    private const string Nobody = "---";

    public Texture? defaultAvatarTexture;

    /// <summary>Leads to the player of this row; only where the platform knows his profile.</summary>
    public UIButton? avatarButton;

    private Animator? animator;
    private Routine? avatarCoroutine;

    public Score? score { get; private set; }

    public bool isVisible { get; private set; }

    public bool isPlayer { get; private set; }

    public bool isDeveloper { get; private set; }

    public string placeText { get; private set; } = Nothing;

    public string nameText { get; private set; } = Nobody;

    public string scoreText { get; private set; } = Nothing;

    public Texture? avatarTexture { get; private set; }

    protected override void OnCreate()
    {
        animator = Get<Animator>();
        // LaunchProfile reads the score when pressed, so one subscription serves whichever player
        // the row shows by then.
        avatarButton?.onPressed.Add(LaunchProfile);
    }

    /// <summary>None leaves the row empty.</summary>
    public void SetScore(Score? score)
    {
        this.score = score;
        isPlayer = score is { isPlayerScore: true };
        isDeveloper = score is not null && PlatformManager.ValidateDeveloperUsername(score.name);
        // A place of 0 or less shows the dash, while a score of 0 is still written as a number;
        // only a missing score gives a dash there.
        placeText = score is { place: > 0 } ? NumberFormatUtility.Rank(score.place) : Nothing;
        nameText = score is { name.Length: > 0 } ? score.name : Nobody;
        scoreText = score is null ? Nothing : NumberFormatUtility.Score(score.score);
        animator?.SetBool(AnimatorHashes.IsHighlighted, isPlayer);
        animator?.SetBool(AnimatorHashes.DeveloperUsername, isDeveloper);
        // An empty address, also used for a row without a score, leads to the default picture
        // without a download.
        ShowAvatar(score?.imageURL ?? "");
    }

    public void SetVisible(bool visible)
    {
        isVisible = visible;
        animator?.SetBool(AnimatorHashes.IsVisible, visible);
        avatarButton?.SetVisible(visible);
    }

    public void LaunchProfile()
    {
        if (score is not null && PlatformManager.Instance is { } platform)
            platform.Ask(platform.services.RequestFriend(score.userID), static _ => { });
    }

    // The picture of the row's last player must not come in late.
    private void ShowAvatar(string address)
    {
        StopRoutine(avatarCoroutine);
        // Set before the download starts, so the former player's picture is gone while the new one
        // is under way.
        avatarTexture = defaultAvatarTexture;
        if (address.Length > 0)
            avatarCoroutine = StartRoutine(LoadAvatar(address));
    }

    private IEnumerator<Wait> LoadAvatar(string address)
    {
        var download = NetworkUtilities.GetRemoteTexture(address);
        // Result is read only after this wait, as reading it earlier would block the thread until
        // the download ends.
        yield return Wait.For(download);
        // The download gives null for an unusable address or a failed request, and the row then
        // keeps the default.
        avatarTexture = download.Result ?? defaultAvatarTexture;
    }
}
