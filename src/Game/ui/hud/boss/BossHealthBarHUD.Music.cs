namespace Vorax.UI;

// Tells the music how far the fight has come.
public sealed partial class BossHealthBarHUD
{
    private const float ThirdOfHealth = 1 / 3f;

    /// <summary>His health was gone once. If he has some again, he rose for his last fight.</summary>
    private bool hasRisen;

    internal void TellMusic(float health)
    {
        // His body may still lose what is left when the match has been won.
        if (World.Sound.State(BossPhase.Group) != BossPhase.Fall)
            World.Sound.SetState(BossPhase.Group, PhaseAt(health));
        hasRisen |= health <= 0;
    }

    private string PhaseAt(float health)
    {
        if (health <= ThirdOfHealth)
            return BossPhase.Last;
        bool isUnhurt = weakPointCount == 0 ? !hasRisen && health > 1 - ThirdOfHealth : remainingWeakPoints > 0;
        return isUnhurt ? BossPhase.Hunt : BossPhase.Wounded;
    }
}
