namespace Vorax.UI;

/// <summary>A level to choose. The lock only shows; whoever owns the button says whether it can be used.</summary>
public sealed class UILevelSelectButton : UIButton
{
    public ITextElement? labelText;

    public bool locked
    {
        get;
        set
        {
            field = value;
            Get<Animator>()?.SetBool(AnimatorHashes.Locked, value);
        }
    } = true;

    /// <summary>The player's own best there; none: nothing to boast of yet.</summary>
    public string topScore { get; private set; } = "";

    public void SetTopScore(long score) => topScore = score > 0 ? NumberFormatUtility.Score(score) : "";

    public void SetLabelText(string text)
    {
        if (labelText is not null)
            labelText.Text = text;
    }
}
