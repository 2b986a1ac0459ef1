namespace Vorax;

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

    public void SetLabelText(string text)
    {
        if (labelText is not null)
            labelText.Text = text;
    }
}
