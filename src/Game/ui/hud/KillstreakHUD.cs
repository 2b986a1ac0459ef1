namespace Vorax.UI;

/// <summary>
/// Two rows of pips on the pistol that tell how long a kill streak still lasts. They come up one after another whenever the
/// pistol is drawn, and go down from the outer end as the streak runs out.
/// </summary>
public sealed class KillstreakHUD : Component
{
    private const float ComingUp = 1;

    /// <summary>Share of the way to the true fill that is left after a second.</summary>
    private const float WayLeft = 0.005f;

    /// <summary>The rows are full as long as the streak lasts at least this many seconds.</summary>
    private const float FullFrom = 2;

    /// <summary>How many pips go down at once.</summary>
    private const float PipsInMotion = 1.5f;
    private const float LeastMotion = 0.00001f;

    // Where the pips sit behind the first one, which is a little smaller.
    private const float FirstSize = 0.4116477f;
    private const float Size = 0.4280571f;
    private const float Height = 0.0065994f;
    private const float SecondPlace = -0.0228996f;
    private const float Spacing = -0.0195007f;

    // From the inner end outwards.
    public GameObject[] autofirePipTransformsLeft = [];
    public GameObject[] autofirePipTransformsRight = [];

    // A pip is away at 0, up at 0.5 and away again at 1.
    public Curve positionAnimationCurve = Curve.Constant(0);
    public Curve scaleAnimationCurve = Curve.Constant(1);
    public float pipAnimationDuration = 0.1f;
    public float pipAnimationOffset = 0.05f;

    /// <summary>Where a pip goes: up and forward.</summary>
    public Vector2 pipAnimationDirection;

    private GrapplePlayer? player;
    private double animationStartTime;
    private float pipAnimationPosition;

    private float Fill => LevelSettings.mods.unlimitedRapidFire
        ? 1
        : Math.Clamp((player?.killStreakRemainingTime ?? 0) / FullFrom, 0, 1);

    protected override void OnCreate() => player = Object.GetInParents<GrapplePlayer>(includeInactive: true);

    protected override void OnEnable()
    {
        animationStartTime = Clock.Time;
        pipAnimationPosition = 1;
    }

    protected override void OnFrame()
    {
        float elapsed = (float)(Clock.Time - animationStartTime);
        bool isComingUp = elapsed <= ComingUp;
        if (!isComingUp && !FollowStreak())
            return;
        int count = autofirePipTransformsLeft.Length;
        for (int pip = 0; pip < count; pip++)
        {
            float up = (elapsed - pipAnimationOffset * pip) / pipAnimationDuration;
            float down = ((1 - pipAnimationPosition) * count - (count - 1 - pip)) / PipsInMotion;
            Place(pip, isComingUp ? Math.Clamp(up, 0, 1) / 2 : (1 + Math.Clamp(down, 0, 1)) / 2);
        }
    }

    /// <returns>Whether anything moves.</returns>
    private bool FollowStreak()
    {
        float before = pipAnimationPosition;
        pipAnimationPosition = Maths.Ease(before, Fill, WayLeft, Clock.DeltaTime);
        return MathF.Abs(pipAnimationPosition - before) > LeastMotion;
    }

    private void Place(int pip, float progress)
    {
        float size = pip == 0 ? FirstSize : Size;
        var place = pip == 0 ? Vector3.Zero : new Vector3(0, Height, SecondPlace + Spacing * (pip - 1));
        var way = pipAnimationDirection * positionAnimationCurve.Evaluate(progress);
        place += new Vector3(0, way.X, way.Y);
        var scale = new Vector3(size * scaleAnimationCurve.Evaluate(progress), size, size);
        Place(autofirePipTransformsLeft[pip], place, scale);
        Place(autofirePipTransformsRight[pip], place, scale);
    }

    private static void Place(GameObject pip, Vector3 place, Vector3 scale)
    {
        pip.LocalPosition = place;
        pip.LocalScale = scale;
    }
}
