namespace Vorax.Enemies;

/// <summary>What an enemy leaves where it dies: a burst and the points that the kill was worth.</summary>
public sealed class EnemyDeath : Component, IPoolable
{
    /// <summary>Set by the dying enemy right after it has spawned this. Whoever sets none shows none.</summary>
    public long points;
    public float lifespan = 10;
    public bool despawnSelf = true;

    /// <summary>Shows how far the death kills.</summary>
    public ParticleSystem? damageRadiusParticle;
    public TextRenderer? pointsText;

    public ScoreTextAnimation? pointsTextAnimation;

    public readonly AuthoredEvent onInitialize = new();

    private readonly IEnumerable<Wait> show;
    private bool showsScore = true;

    public EnemyDeath() => show = Show();

    public float killRadius { get; set; }

    public bool scorePopupActive
    {
        get => showsScore;
        set
        {
            showsScore = value;
            pointsTextAnimation?.Object.SetActive(value);
        }
    }

    public void Initialize()
    {
        StartRoutine(show);
        onInitialize.Raise();
    }

    // The next one may be a burst that earns nothing.
    public void Cleanup()
    {
        points = 0;
        killRadius = 0;
        scorePopupActive = true;
    }

    public void Unload() { }

    private void ShowPoints(TextRenderer display)
    {
        if (points == 0)
            display.Text = "";
        else
            NumberFormatUtility.WriteScore(display, points);
    }

    private IEnumerable<Wait> Show()
    {
        yield return Wait.Frame;
        if (pointsText is not null)
            ShowPoints(pointsText);
        if (damageRadiusParticle is not null)
        {
            damageRadiusParticle.Object.LocalScale = new Vector3(killRadius);
            damageRadiusParticle.Play();
        }
        yield return Wait.Seconds(lifespan);
        if (despawnSelf)
            SimplePool.Despawn(Object);
    }
}
