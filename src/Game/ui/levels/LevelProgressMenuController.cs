using System.Globalization;

namespace Vorax.UI;

/// <summary>How many stars the player has.</summary>
public sealed class LevelProgressMenuController : LevelPanel
{
    public ITextElement? starCountText;

    public void SetStarCount(int starCount)
    {
        if (starCountText is not null)
            starCountText.Text = starCount.ToString(CultureInfo.InvariantCulture);
    }
}
