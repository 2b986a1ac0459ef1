namespace Vorax.Enemies;

/// <summary>
/// A snake that others can bring back. Its template binds <see cref="SnakeZombie_OnDeath"/> to its death, and leaves it where
/// it fell.
/// </summary>
public sealed class SnakeZombie : SnakeEnemy, IRevivable
{
    private const float ColorDelay = 0.1f;

    public float timeToRevive = 5;

    /// <summary>Heard as long as it lives: nobody needs to look out for one that lies there.</summary>
    public SoundEvent? presence;

    private readonly List<RendererColorManager> bodyColors = [];
    private readonly OthersInPlay<IReviver> revivers;

    public SnakeZombie() => revivers = new OthersInPlay<IReviver>(this);

    public PlayerEntity playerEntity => this;

    public float reviveDuration => timeToRevive;

    public List<IReviver> reviverEntities => revivers.List;

    public override void Initialize()
    {
        revivers.Begin();
        // It may have lain dead as its last life ended.
        presence?.Enabled = true;
        base.Initialize();
    }

    public override void Cleanup()
    {
        base.Cleanup();
        revivers.End();
    }

    public override void Play()
    {
        base.Play();
        CallLater(ShowAlive, ColorDelay);
    }

    // Elsewhere it does not play.
    protected override void EndSpawnIn()
    {
        base.EndSpawnIn();
        if (!IsDecidedHere)
            CallLater(ShowAlive, ColorDelay);
    }

    public void SnakeZombie_OnDeath() => RequestRevive();

    protected override void ShowDeath()
    {
        base.ShowDeath();
        SetZombieColors(living: false);
    }

    public override void TakeBackDeath()
    {
        base.TakeBackDeath();
        SetZombieColors(living: true);
    }

    public void RequestRevive() => Reviving.Request(this);

    private void ShowAlive()
    {
        // It may have died within that moment.
        if (isAlive)
            SetZombieColors(living: true);
    }

    /// <summary>Dead, the body lies still and silent.</summary>
    public void SetZombieColors(bool living)
    {
        rendererColorManager?.SetZombieDeadColors(!living);
        presence?.Enabled = living;
        if (objectTrail is not { } body)
            return;
        body.Object.GetAllInChildren(bodyColors);
        foreach (var colors in bodyColors)
            colors.SetZombieDeadColors(!living);
        bodyColors.Clear();
        body.isActive = living;
    }
}
