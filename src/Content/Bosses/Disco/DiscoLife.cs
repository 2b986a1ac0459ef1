namespace Vorax.Content.Bosses;

/// <summary>
/// The dance. It keeps time with the music, and each attack has a pose of its own: whoever knows it sees a second earlier what is
/// coming. The ball throws light in the colour of that attack, and for each third of its health the dancer loses a hoop. He waits
/// for his lamps before he begins, and dies in a last pirouette.
/// </summary>
internal sealed class DiscoLife : Component
{
    /// <summary>Sways a second: half as many as its music has beats.</summary>
    internal const float Tempo = 156 / 60f / 2;

    /// <summary>Sways for which one arm points up before the other does.</summary>
    private const float SwaysAnArm = 4;
    private const float Pirouette = 75;
    private const float LastPirouette = 620;

    /// <summary>Seconds in which the last one gets to its full speed.</summary>
    private const float SpinUp = 3;
    private const float RaysSpeed = 26;
    private const float HoopSpeed = 95;
    private const float CrownOpen = 58;
    private const float JawOpen = 20;

    /// <summary>Share of a change that is left after a second.</summary>
    private const float Left = 0.02f;

    private static readonly Vector3 ArmDown = new(0, 0, 44);
    private static readonly Vector3 HandOnHip = new(0, 0, -92);
    private static readonly Vector3 ArmUp = new(-14, 0, 142);
    private static readonly Vector3 ArmOverHead = new(0, 0, 152);
    private static readonly Vector3 ArmBack = new(48, 0, 58);
    private static readonly Vector3 ArmOut = new(0, 22, 84);
    private static readonly Vector3 ArmWound = new(44, 30, 104);
    private static readonly Vector3 ArmThrown = new(-96, -30, 38);

    private readonly ValueBlock light = new();
    private DiscoBoss boss = null!;
    private float spin;
    private float pirouette;
    private float dying;
    private double poseTime;
    private Color glow;

    public GameObject Frame = null!;
    public DiscoJoint Hips = null!;
    public DiscoJoint Torso = null!;
    public DiscoJoint[] Shoulders = [];
    public DiscoJoint[] Elbows = [];
    public DiscoJoint[] Thighs = [];
    public DiscoJoint[] Knees = [];
    public GameObject Crown = null!;
    public GameObject Jaw = null!;
    public GameObject Throat = null!;
    public GameObject Heart = null!;
    public GameObject HeartGlow = null!;
    public MeshRenderer Rays = null!;

    /// <summary>From the innermost to the first that breaks.</summary>
    public GameObject[] Hoops = [];
    public Template? HoopBreaks;
    public Template? Gift;

    // Moved by the clips of the animator.
    public float Gape;
    public float Charge;
    public float LeftThrow;
    public float RightThrow;

    private Color LightNow => boss.discoBossState switch
    {
        _ when IsWaiting => Color.Black,
        _ when boss.isBeaten => EnemyPalette.White.Lit(1 + 3 * dying),
        _ when boss.invulnerable => EnemyPalette.Violet,
        DiscoBossStates.LaserBurst => EnemyPalette.Rose,
        DiscoBossStates.StingerVorax => EnemyPalette.Lemon,
        DiscoBossStates.DiskLaunch => EnemyPalette.Azure,
        _ => EnemyPalette.Electric,
    };

    private bool IsHiding => boss.activeShield is not null || boss.isBeaten;

    private bool IsWaiting => boss.lifeCycleState == PlayerEntity.LifeCycleState.Activating;

    protected override void OnCreate() => boss = Get<DiscoBoss>()!;

    protected override void OnEnable()
    {
        (poseTime, dying) = (0, 0);
        foreach (var hoop in Hoops)
        {
            hoop.SetActive(true);
            hoop.LocalScale = Vector3.One;
        }
    }

    protected override void OnLateFrame()
    {
        float seconds = Clock.DeltaTime;
        if (seconds <= 0)
            return;
        dying = boss.isBeaten ? Math.Min(1, dying + seconds / SpinUp) : 0;
        bool isNew = poseTime == 0;
        poseTime = IsWaiting ? 0 : Clock.Time;
        float sways = (float)(poseTime * Tempo);
        float sway = MathF.Sin(sways * MathF.PI);
        Dance(sway, seconds);
        for (int i = 0; i < 2; i++)
            MoveArm(i, sways, sway, seconds);
        TurnHoops(sway, seconds);
        ShowMouth();
        ShowLight(seconds);
        // Those that he still has burn with him.
        if (!boss.isBeaten)
            LoseHoops(isSeen: !isNew);
    }

    private void Dance(float sway, float seconds)
    {
        pirouette = IsHiding
            ? Maths.Repeat(pirouette + Maths.Lerp(Pirouette, LastPirouette, dying) * seconds, 360)
            : Maths.Ease(Maths.DeltaAngle(0, pirouette), 0, Left, seconds);
        Frame.SetLocalPose(new Vector3(0, MathF.Abs(sway) * 1.1f - 0.5f, 0), Maths.Euler(0, pirouette, 0));
        float lean = boss.discoBossState switch
        {
            DiscoBossStates.StingerVorax => 24,
            DiscoBossStates.LaserBurst => -8 - 10 * Charge,
            _ => 0,
        };
        Hips.Bend(new Vector3(0, 9 * sway, 8 * sway), seconds);
        Torso.Bend(new Vector3(lean, -14 * sway + 34 * (RightThrow - LeftThrow), -11 * sway), seconds);
        for (int i = 0; i < 2; i++)
        {
            int side = SideOf(i);
            float lifted = Math.Max(0, side * sway);
            Thighs[i].Bend(new Vector3(-26 * lifted, 0, side * 11 - 8 * sway), seconds);
            Knees[i].Bend(new Vector3(44 * lifted, 0, side * -5), seconds);
        }
    }

    // Angles are those of the right arm; the left one is its mirror image.
    private void MoveArm(int number, float sways, float sway, float seconds)
    {
        int side = SideOf(number);
        float thrown = number == 0 ? LeftThrow : RightThrow;
        bool isUp = MathF.Sin(sways * MathF.PI / SwaysAnArm) * side > 0;
        var (shoulder, elbow) = boss.discoBossState switch
        {
            _ when IsHiding => (ArmOverHead, new Vector3(0, 0, 42)),
            DiscoBossStates.StingerVorax => (ArmBack, Vector3.Zero),
            DiscoBossStates.LaserBurst => (ArmOut + new Vector3(0, 0, 30 * Charge), new Vector3(0, 0, 12)),
            _ => isUp ? (ArmUp, Vector3.Zero) : (ArmDown, HandOnHip),
        };
        if (thrown != 0)
            (shoulder, elbow) = (Vector3.Lerp(shoulder, thrown < 0 ? ArmWound : ArmThrown, MathF.Abs(thrown)), Vector3.Zero);
        shoulder.Z += 5 * sway;
        var mirror = new Vector3(1, side, side);
        Shoulders[number].Bend(shoulder * mirror, seconds);
        Elbows[number].Bend(elbow * mirror, seconds);
    }

    private static int SideOf(int number) => number == 0 ? -1 : 1;

    private void TurnHoops(float sway, float seconds)
    {
        spin = Maths.Repeat(spin + HoopSpeed * seconds, 360);
        for (int i = 0; i < Hoops.Length; i++)
        {
            Hoops[i].LocalRotation = HoopTilt(i) * Maths.Euler(3 * sway, i % 2 == 0 ? spin : -spin, 0);
            Hoops[i].LocalScale = new Vector3(1 + dying);
        }
    }

    /// <summary>Towards whoever he looks at, so that they are seen as hoops; each leans to another side.</summary>
    public static Quaternion HoopTilt(int number) => Maths.Euler(-17 - number * 5, 0, number % 2 == 0 ? 9 : -11);

    private void ShowMouth()
    {
        Crown.LocalRotation = Maths.Euler(-CrownOpen * Gape, 0, 0);
        Jaw.LocalRotation = Maths.Euler(JawOpen * Gape, 0, 0);
        Throat.SetActive(Gape > 0.05f);
    }

    private void ShowLight(float seconds)
    {
        float time = (float)Clock.Time;
        glow = Color.Lerp(glow, LightNow, 1 - MathF.Pow(Left, seconds));
        light.Set(Shaders.BaseColor, glow.Lit(1.1f + 0.5f * MathF.Abs(MathF.Sin(time * Tempo * MathF.PI)) + 1.2f * Charge));
        Rays.Push(light);
        Rays.Object.LocalRotation = Maths.Euler(12 * MathF.Sin(time * 0.7f), time * RaysSpeed % 360, 0);
        HeartGlow.SetActive(!boss.invulnerable);
        float beat = boss.invulnerable ? 0.45f : 1 + 0.16f * MathF.Abs(MathF.Sin(time * Tempo * MathF.PI)) + 0.5f * Charge;
        Heart.LocalScale = Maths.Ease(Heart.LocalScale, new Vector3(beat), Left, seconds);
    }

    /// <param name="isSeen">False for what he had lost before he was seen here.</param>
    private void LoseHoops(bool isSeen)
    {
        for (int i = Math.Max(1, boss.GetCycle()); i < Hoops.Length; i++)
        {
            if (!Hoops[i].Active)
                continue;
            Hoops[i].SetActive(false);
            if (isSeen)
                SimplePool.Spawn(HoopBreaks, Position, Rotation);
            // For whoever is near enough. On Hard it is given once.
            if (IsDecidedHere && (LevelSettings.difficulty != LevelSettings.Difficulty.Hard || i == Hoops.Length - 1))
                SimplePool.Spawn(Gift, Position, Quaternion.Identity);
        }
    }
}
