using Vorax.Engine;

namespace Vorax.Campaign;

/// <summary>How a boss arrives: it comes through a portal in a single colour and follows a path.</summary>
public sealed class BossSpawnEffect : SpawnEffect
{
    public VoraxPortal? voraxPortal;

    protected override Color EvaluateOverlayColor(float t) => baseColor.WithAlpha(overlayAlpha);

    protected override Color EvaluateOutlineColor(float t) => Color.Black;

    public void OpenVoraxPortal()
    {
        voraxPortal?.OpenPortal();
        World.Sound.Post("Boss_Intro_Portal_Appear_Intro", Object);
    }

    public void CloseVoraxPortal() => voraxPortal?.ClosePortal();

    /// <summary>The boss can be seen: the music of its level begins.</summary>
    public void SilhouetteCleared()
    {
        if (LevelSettings.activeLevelData is { } level)
            AudioManager.Instance?.PlayMusic(level.music);
    }
}
