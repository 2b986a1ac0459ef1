namespace Vorax.Weapons;

/// <summary>The ray of a railgun, from its shot until it has faded. One that was never fired shows where a gun aims.</summary>
public sealed class RailgunLaser : Component
{
    public const float Reach = 600;

    /// <summary>So far beside a ray of full strength a target is still struck.</summary>
    public const float Radius = 2.5f;

    /// <summary>Until it is at its full strength.</summary>
    public const float SecondsToGather = 2;

    private const float BladeLength = 2.2f;
    private const float BladeWidth = 0.3f;

    private const double Fading = 0.9;
    private const double Lifetime = 3;

    /// <summary>Width by the seconds since the shot.</summary>
    public Curve fireAnimationCurve = Curve.Linear(0, 1, (float)Fading, 0);

    /// <summary>What is seen of it. It points along z.</summary>
    public GameObject? laserParent;

    private double? fireServerTime;

    /// <summary>The time that all share, where there is one.</summary>
    public static double Now => World.Current.Network?.Time ?? World.Current.Clock.Time;

    /// <summary>0 to 1.</summary>
    public float strength
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    /// <summary>How far it comes before a wall ends it.</summary>
    public static float LengthOf(Vector3 from, Vector3 direction) =>
        World.Current.Physics.Raycast(from, direction, out var wall, Reach, LevelSettings.environmentLayerMask) ? wall.Distance : Reach;

    /// <summary>In somebody else's hand: a blade of light that grows for so many seconds.</summary>
    public void ShowGathering(float seconds)
    {
        float gathered = Math.Clamp(seconds / SecondsToGather, 0, 1);
        Object.LocalScale = new Vector3(1, 1, BladeLength * gathered);
        strength = BladeWidth * gathered;
    }

    public void FireLaser(double fireServerTime, float strength)
    {
        this.fireServerTime = fireServerTime;
        Object.LocalScale = new Vector3(1, 1, LengthOf(Position, Object.Forward));
        this.strength = strength;
    }

    protected override void OnEnable()
    {
        fireServerTime = null;
        strength = 0;
    }

    protected override void OnFrame()
    {
        if (fireServerTime is not { } fired)
            return;
        Show();
        if (Now - fired > Lifetime)
            SimplePool.Despawn(Object);
    }

    private void Show()
    {
        float width = strength;
        if (fireServerTime is { } fired)
            width *= Now - fired < Fading ? fireAnimationCurve.Evaluate((float)Math.Max(0, Now - fired)) : 0;
        laserParent?.SetActive(width > 0);
        laserParent?.LocalScale = new Vector3(width, width, 1);
    }
}
