namespace Vorax.Engine;

/// <summary>
/// Many small things that are born here, fly, change and fade. The same seed gives the same particles; they draw from a
/// chance of their own, so that effects never change the course of the game. The object's scale enlarges the whole effect.
/// </summary>
public sealed partial class ParticleSystem : Component
{
    private const int UsualRoom = 64;

    private readonly Rng chance = new(0);
    private Particle[] particles = [];
    private Vector3 lastPosition;
    private float roundTime;
    private float emissionDue;
    private float distanceDue;
    private float wait;
    private float secondsToPretend;

    public ParticleSystem() => Prepare();

    /// <summary>Seconds in which one round of emission passes.</summary>
    public float Duration { get; set; } = 1;

    /// <summary>Begins the next round at once.</summary>
    public bool Loops { get; set; }

    /// <summary>Plays whenever the object comes to life, as effects from a pool do.</summary>
    public bool PlaysWhenEnabled { get; set; } = true;

    /// <summary>Seconds between playing and the first round.</summary>
    public float Delay { get; set; }

    /// <summary>Seconds that have passed already when it begins to play: a fire that burns when one arrives.</summary>
    public float WarmUp { get; set; }

    /// <summary>Goes on while game time stands still.</summary>
    public bool UsesRealTime { get; set; }

    /// <summary>Gives the same particles at every play; at 0 each play differs, and the whole run is still the same every time.</summary>
    public int Seed { get; set; }

    /// <summary>How many live at once at most; births beyond are dropped.</summary>
    public int Capacity
    {
        get;
        set
        {
            field = value;
            Prepare();
        }
    } = 1000;

    /// <summary>How many there is room for before the first is born. Beyond, the system grows in the middle of the fight.</summary>
    public int PreparedRoom
    {
        get;
        set
        {
            field = value;
            Prepare();
        }
    } = UsualRoom;

    public float RatePerSecond { get; set; }

    public float RatePerMetre { get; set; }

    public List<ParticleBurst> Bursts { get; } = [];

    public EmissionShape Shape { get; set; }

    /// <summary>True while it emits, or waits to.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>True until the last particle is gone after it stopped.</summary>
    public bool IsAlive => IsPlaying || Count > 0 || secondsToPretend > 0;

    public int Count { get; private set; }

    public ReadOnlySpan<Particle> Particles => particles.AsSpan(0, Count);

    /// <summary>Raised once, when it has stopped and the last particle is gone.</summary>
    public AuthoredEvent Finished { get; } = new();

    /// <summary>Begins anew; particles in the air fly on.</summary>
    public void Play()
    {
        IsPlaying = true;
        wait = Delay;
        roundTime = 0;
        emissionDue = 0;
        distanceDue = 0;
        lastPosition = Position;
        if (Seed != 0)
            chance.Seed(Seed);
        for (float passed = 0; passed < WarmUp; passed += WarmUpStep)
            Advance(Math.Min(WarmUpStep, WarmUp - passed));
    }

    /// <summary>Ends the births; what flies lives on.</summary>
    public void Stop() => IsPlaying = false;

    /// <summary>Removes every particle.</summary>
    public void Clear()
    {
        Count = 0;
        secondsToPretend = 0;
    }

    // On a server nobody looks. Whatever strikes nothing there only takes its time, as others wait for its end.
    private bool IsForNobody => Collided.Count == 0 && World.Network is { IsServer: true };

    protected override void OnCreate() => chance.Seed(Object.Id);

    // Effects wait in pools, some of them switched off: what they need for their first show is there before the fight.
    private void Prepare()
    {
        int room = Math.Min(Capacity, PreparedRoom);
        if (Count == 0 && particles.Length != room)
            particles = new Particle[room];
    }

    protected override void OnEnable()
    {
        lastPosition = Position;
        if (PlaysWhenEnabled)
            Play();
        World.Effects.Particles.Add(this);
    }

    protected override void OnDisable()
    {
        World.Effects.Particles.Remove(this);
        IsPlaying = false;
        Clear();
    }

    protected override void OnLateFrame()
    {
        if (!IsAlive)
            return;
        Advance(UsesRealTime ? Clock.UnscaledDeltaTime : Clock.DeltaTime);
        TellCollisions();
        DrawMeshes();
        if (!IsAlive && ActiveAndEnabled)
            Finished.Raise();
    }
}
