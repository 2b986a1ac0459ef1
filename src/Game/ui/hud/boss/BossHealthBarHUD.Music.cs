namespace Vorax.Campaign;

// Tells the music how far the fight has come.
public sealed partial class BossHealthBarHUD
{
    private const float ThirdOfHealth = 1 / 3f;

    /// <summary>He rose once more after his health was gone, and does not begin anew.</summary>
    private bool hasRisen;

    private void TellMusic(float health)
    {
        // Whoever has none left falls, or rises: the music waits to hear which.
        if (health > 0)
            World.Sound.SetState(BossPhase.Group, PhaseAt(health));
    }

    private string PhaseAt(float health)
    {
        if (health <= ThirdOfHealth)
            return BossPhase.Last;
        bool isUnhurt = weakPointCount == 0 ? !hasRisen && health > 1 - ThirdOfHealth : remainingWeakPoints > 0;
        return isUnhurt ? BossPhase.Hunt : BossPhase.Wounded;
    }
}
