namespace Vorax;

/// <summary>How much work a frame may be: its pace, smooth edges, fine shapes, particles.</summary>
public sealed class GraphicsManager : ManagedObject
{
    public const int ParticleSystemScaleCapDefault = 16;

    // Pictures have no limit of their own then: the host keeps to the display.
    private const int Unlimited = 0;

    private GameSettings.DisplayRefreshRate refreshRate;
    private GameSettings.MSAALevel samples = GameSettings.MSAALevel.MSAA4X;
    private bool switchesDetail = true;
    private bool capsParticles = true;
    private int explosionCap = ParticleSystemScaleCapDefault;
    private float streamScale = 1;
    private (int Foveation, int Processor, int Graphics) headsetLevels = (0, 4, 4);
    private readonly List<Component> explosions = [];
    private Curve particleShare = Curve.Linear(0, 1, 1, 0.25f);

    /// <summary>Frames a second at most. Physics keeps its pace: ropes are tuned to it.</summary>
    public static GameSettings.DisplayRefreshRate displayRefreshRate
    {
        get => Now.refreshRate;
        set => (Now.refreshRate, World.Current.Drawing.FrameCap) = value switch
        {
            GameSettings.DisplayRefreshRate.HZ_90 => (value, 90),
            GameSettings.DisplayRefreshRate.HZ_120 => (value, 120),
            GameSettings.DisplayRefreshRate.Display => (value, Unlimited),
            _ => (GameSettings.DisplayRefreshRate.HZ_72, 72),
        };
    }

    public static GameSettings.MSAALevel msaa
    {
        get => Now.samples;
        set => World.Current.Drawing.Antialiasing = (int)(Now.samples = value);
    }

    /// <summary>Off: everything keeps its finest shape at any distance.</summary>
    public static bool lods
    {
        get => Now.switchesDetail;
        set
        {
            Now.switchesDetail = value;
            World.Current.Drawing.DetailBias = value ? 1 : float.MaxValue;
        }
    }

    /// <summary>The more explosions there are at once, the fewer particles each one has.</summary>
    public static bool limitParticles
    {
        get => Now.capsParticles;
        set
        {
            Now.capsParticles = value;
            particleSystemScaleCap = value ? ParticleSystemScaleCapDefault : int.MaxValue;
        }
    }

    /// <summary>Number of explosions at which each one has as few particles as it can get.</summary>
    public static int particleSystemScaleCap
    {
        get => Now.explosionCap;
        set => Now.explosionCap = value;
    }

    /// <summary>Share of its particles that an explosion shows, from no explosion (0) to as many as the cap (1).</summary>
    public static Curve particleCountScaleCurve
    {
        get => Now.particleShare;
        set => Now.particleShare = value;
    }

    /// <summary>What an explosion that starts now multiplies its number of particles by.</summary>
    public static float particleCountMultiplier =>
        particleCountScaleCurve.Evaluate(Math.Min(1, activeExplosions.Count / (float)particleSystemScaleCap));

    /// <summary>Explosions of dying enemies; each adds itself when it starts and removes itself when it ends.</summary>
    public static List<Component> activeExplosions => Now.explosions;

    /// <summary>Scales how many units a stream of enemies sends.</summary>
    public static float voraxCountMultiplier
    {
        get => Now.streamScale;
        set => Now.streamScale = value;
    }

    /// <summary>How coarsely a headset draws the rim of the view. A screen has no use for it.</summary>
    public static int ffr
    {
        get => Now.headsetLevels.Foveation;
        set => Now.headsetLevels.Foveation = value;
    }

    /// <summary>Like <see cref="gpuLevel"/> a wish to a headset's processor that a desktop machine does not hear.</summary>
    public static int cpuLevel
    {
        get => Now.headsetLevels.Processor;
        set => Now.headsetLevels.Processor = value;
    }

    public static int gpuLevel
    {
        get => Now.headsetLevels.Graphics;
        set => Now.headsetLevels.Graphics = value;
    }

    private static GraphicsManager Now => Get<GraphicsManager>();

    /// <summary>Back to what the player chose.</summary>
    public static void ResetRefreshRates() => displayRefreshRate = GameSettingsManager.displayRefreshRate;
}
