namespace Vorax.Multiplayer;

/// <summary>
/// On a client: the place's own piece plays from arrival on, and a giant's for those who fight him: whom he may hunt, in his bowl or
/// because they strike him from its rim. Whoever merely flies past, or takes part in an event, hears no change.
/// </summary>
public sealed class HubMusic : Component
{
    /// <summary>Nobody needs so long to cross the bowl.</summary>
    private const float SecondsToStay = 12;

    /// <summary>Whoever swings wide, or dies and comes back, is still with him.</summary>
    private const double SecondsAway = 45;

    /// <summary>A beaten giant's piece takes its leave, and the place has its own again at the latest now.</summary>
    private const double LongestFarewell = 18;

    public AudioManager.MusicEvents ownPiece;

    /// <summary>Where giants come; none: nobody ever interrupts the place's piece.</summary>
    public GiantsGround? bowl;

    public IReadOnlyDictionary<Template, AudioManager.MusicEvents> pieces = new Dictionary<Template, AudioManager.MusicEvents>();

    private GrappleEnemy? giant;
    private uint life;
    private uint playing;
    private float stayed;
    private double lastFought;
    private double? beatenAt;

    protected override void OnStart() => Play(ownPiece);

    protected override void OnFrame()
    {
        if (bowl is null || EntityManager.Instance is not { player: { } player } registry)
            return;
        bool isFighting = GameEventManager.Instance is not { localEvent: not null } && bowl.Holds(player);
        stayed = Math.Clamp(stayed + (isFighting ? Clock.UnscaledDeltaTime : -Clock.UnscaledDeltaTime), 0, SecondsToStay);
        if (giant is not null)
            Follow(giant, isFighting);
        else if (stayed >= SecondsToStay && Find(registry) is { } found)
            Greet(found);
    }

    private GrappleEnemy? Find(EntityManager registry)
    {
        foreach (var enemy in registry.enemies)
        {
            if (enemy.Object.Template is { } kind && pieces.ContainsKey(kind) && enemy is { hasAppeared: true, isBeaten: false })
                return enemy;
        }
        return null;
    }

    private void Greet(GrappleEnemy found)
    {
        (giant, life) = (found, LifeOf(found));
        lastFought = Clock.UnscaledTime;
        Play(pieces[found.Object.Template!]);
        // Whoever comes late hears how far the fight has come.
        if (found.lifeCycleState == PlayerEntity.LifeCycleState.Active)
            BossHealthBarHUD.Instance?.TellMusic(found.heart.normalizedHealth);
    }

    private void Follow(GrappleEnemy giant, bool isFighting)
    {
        double now = Clock.UnscaledTime;
        if (isFighting)
            lastFought = now;
        bool isHere = giant.Exists() && giant.lifeCycleState != PlayerEntity.LifeCycleState.Inactive && LifeOf(giant) == life;
        if (beatenAt is null && giant.Exists() && giant.isBeaten)
        {
            beatenAt = now;
            World.Sound.SetState(BossPhase.Group, BossPhase.Fall);
        }
        bool isOver = beatenAt is { } end ? now > end + LongestFarewell || !World.Sound.IsPlaying(playing) : !isHere;
        if (!isOver && now <= lastFought + SecondsAway)
            return;
        (this.giant, beatenAt, stayed) = (null, null, 0);
        Play(ownPiece);
    }

    private void Play(AudioManager.MusicEvents piece) => playing = AudioManager.Instance?.PlayMusic(piece) ?? SoundEngine.Nothing;

    private static uint LifeOf(GrappleEnemy giant) => giant.Get<NetworkIdentity>()?.NetId ?? 0;
}
