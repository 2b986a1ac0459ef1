namespace Vorax.Enemies;

// What all see and hear of it: it opens and gathers light, burns, and closes again.
public partial class LaserEnemy
{
    private static readonly string[] AttackAnimationNames =
        ["", "Left to Right", "Right to Left", "Up to Down", "Down to Up", "Slice Vertical"];

    private static readonly int Open = Animator.Hash("Open");

    public string chargeSound = "Enemy_Eye_Charge_And_Fire";
    public string fireSound = "Enemy_Play_Laser_Shot";
    public string fireEndSound = "";

    /// <summary>Shown while it charges.</summary>
    public GameObject? lockedObject;

    /// <summary>The far end of a long body. It bursts as well.</summary>
    public GameObject? endObject;

    /// <summary>Turns the barrel while the beam burns.</summary>
    public ClipPlayer? attackAnimator;

    private readonly List<Animator> shells = [];
    private readonly HeldProjectiles shownBeam = new();
    private readonly Action<float> silence;
    private uint chargeSoundID;

    // It looks at its target nearly all the time: only the charge is a warning.
    public override AttackSteps warning => activity.What switch
    {
        (byte)LaserEnemyStates.Charge => AttackSteps.Aims,
        (byte)LaserEnemyStates.Fire => AttackSteps.Fires,
        _ => AttackSteps.Flies,
    };

    /// <summary>The clip of an attack that moves the beam, by its value less one.</summary>
    public static string GetAttackAnimationName(int attackIndex) =>
        (uint)attackIndex < (uint)AttackAnimationNames.Length ? AttackAnimationNames[attackIndex] : "";

    protected override void Show(Activity last, float age)
    {
        base.Show(last, age);
        if (!activity.Continues(last))
        {
            End((LaserEnemyStates)last.What, age);
            Begin((LaserEnemyStates)activity.What, age);
        }
        // The step of a beam is the way in which it moves.
        if (activity is { What: (byte)LaserEnemyStates.Fire, Step: > (byte)LaserEnemyAttackAnimations.AimAtPlayer })
            attackAnimator?.Play(GetAttackAnimationName(activity.Step - 1));
    }

    private void End(LaserEnemyStates phase, float age)
    {
        if (phase == LaserEnemyStates.Charge)
        {
            lockedObject?.SetActive(false);
            onDamaged.Remove(silence);
        }
        else if (phase == LaserEnemyStates.Fire)
        {
            attackAnimator?.Play("Idle");
            SetOpen(false);
            if (fireEndSound.Length > 0)
                PostNews(fireEndSound, age);
            shownBeam.Return();
        }
    }

    private void Begin(LaserEnemyStates phase, float age)
    {
        if (phase == LaserEnemyStates.Charge)
        {
            lockedObject?.SetActive(true);
            if (IsNews(age))
                chargeSoundID = World.Sound.Post(chargeSound, Object);
            SetOpen(true);
            onDamaged.Add(silence);
        }
        else if (phase == LaserEnemyStates.Fire)
        {
            PostNews(fireSound, age);
            ShowBeam();
        }
    }

    private void SetOpen(bool isOpen)
    {
        foreach (var shell in shells)
            shell.SetBool(Open, isOpen);
    }

    // Where it is decided, the shot itself is seen. Here it hurts nobody.
    private void ShowBeam()
    {
        if (IsDecidedHere || rangedAttackController is not LauncherController { gun.gunBarrelTransform: { } barrel } launcher)
            return;
        if (SimplePool.Spawn(launcher.projectileSettings.prefab, barrel.Position, barrel.Rotation) is not { } beam)
            return;
        SetLength(beam);
        shownBeam.Take([beam]);
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (IsDecidedHere || activity.What != (byte)LaserEnemyStates.Fire)
            return;
        // Its body is shown as it was a moment ago. So is its beam, or it would burn where it does not seem to be.
        if (activity.Step > (byte)LaserEnemyAttackAnimations.AimAtPlayer)
            attackAnimator?.Seek((float)(shownMoment - activity.Start));
        shownBeam.Follow(rangedAttackController?.gun?.gunBarrelTransform);
    }

    internal void SetLength(GameObject beam)
    {
        if (laserLength > 0)
            beam.Get<LaserProjectile>()?.SetLength(laserLength);
    }
}
