namespace Vorax.Enemies;

/// <summary>How a boss arrives: it comes through a portal in a single colour and follows a path.</summary>
public sealed class BossSpawnEffect : SpawnEffect
{
    public VoraxPortal? voraxPortal;

    /// <summary>The way in, for those who come along one.</summary>
    public Spline? pathSpline;

    /// <summary>Raised once for each use; whoever listens is forgotten then.</summary>
    public event Action<Spline>? OnPathSplineStarted;

    /// <summary>Whoever comes can be seen.</summary>
    public bool isCleared { get; private set; }

    protected override Color EvaluateOverlayColor(float t) => baseColor.WithAlpha(overlayAlpha);

    protected override Color EvaluateOutlineColor(float t) => Color.Black;

    public void OpenVoraxPortal()
    {
        voraxPortal?.OpenPortal();
        World.Sound.Post("Boss_Intro_Portal_Appear_Intro", Object);
    }

    public void CloseVoraxPortal() => voraxPortal?.ClosePortal();

    public void StartPathSpline()
    {
        if (pathSpline is not null)
            OnPathSplineStarted?.Invoke(pathSpline);
    }

    /// <summary>The boss can be seen: the music of its level begins, or goes on. In a hub it is up to the hub who hears what.</summary>
    public void SilhouetteCleared()
    {
        isCleared = true;
        if (World.Network is null && LevelSettings.activeLevelData is { } level && !World.Sound.IsPlaying(level.music.ToString()))
            AudioManager.Instance?.PlayMusic(level.music);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        OnPathSplineStarted = null;
        isCleared = false;
    }
}
