/*
 * Stages enemies in front of the player for marked moments, then measures how many of their shots
 * a swinging bot escapes. ShowShooters runs the shows one after another; they share Watch, which
 * holds the player at Stand with full health while time passes. DodgeShooters sets the difficulty,
 * puts a ShooterTrial into the world for each shooter and lets Swing fly the bot through it. Swing
 * leaves its garbage reading in usualLitter, which DodgeShooters must pick up before the next run
 * overwrites it.
 */
using Vorax.Content.Enemies;
using Vorax.Content.Match;
using Vorax.Content.Player;

namespace Vorax.Scenarios;

// What shoots back.
public sealed partial class ArsenalScenario
{
    private const float LeastDodged = 0.6f;
    /// <summary>
    /// Both limits count as fair, and dodging too much fails as well: nine hits of 120 leave 0.925
    /// and pass, five leave 0.958 and fail.
    /// </summary>
    private const float MostDodged = 0.95f;

    /// <summary>A share of shots wants many of them; the other difficulties are only told.</summary>
    private const float JudgedSeconds = 360;
    /// <summary>
    /// Also the length for shooters that are not judged, even on Normal.
    /// </summary>
    private const float ToldSeconds = 60;

    /// <summary>
    /// Some hit with nine shots of a hundred and twenty, and in every tenth trial by chance with five or fewer. Whoever seems unfair is
    /// watched for up to so many times as long.
    /// </summary>
    private const int MostTrials = 6;

    /// <summary>
    /// Height below which Swing puts the player back into MiddleOfFight.
    /// </summary>
    private const float Ground = 9;
    /// <summary>
    /// Bytes a frame, held against the worst usualLitter among the judged shooters.
    /// </summary>
    private const int MostLitter = 16;

    private static readonly Vector3 MiddleOfFight = new(0, 60, 0);

    /// <summary>Where a shooter poses, and the room that it has for it.</summary>
    private static readonly Vector3 Pose = Stand + new Vector3(0, 1, 42);

    // Flocks shoot past: their share only makes sense with thirty of them.
    private static readonly (Template Kind, string Name, bool IsJudged)[] Shooters =
    [
        (GruntTemplates.Grunt, "grunt", false),
        (ZombieGruntTemplate.Template, "zombie", false),
        (WarheadTemplate.Template, "warhead", true),
        (InkmasterTemplate.Template, "inkmaster", true),
        (ScorcherTemplate.Template, "scorcher", true),
        (GunPlatformTemplate.Template, "platform", true),
        (ParticleTurretTemplate.Template, "turret", true),
        (SharpshooterTemplate.Template, "sharpshooter", true),
        (BombardierTemplate.Template, "bombardier", true),
    ];

    /// <summary>
    /// Set at the end of Swing, as an iterator has no return value to hand it over. After repeated
    /// runs it holds the last one.
    /// </summary>
    private double usualLitter;

    /// <summary>
    /// The spawn bounds are shared state: they shrink to a box around Pose for all the shows and
    /// get their old value back after the last.
    /// </summary>
    private IEnumerator<Wait> ShowShooters()
    {
        player.hudController?.SetGameHUDState(PlayerHUDController.HUDStates.Enabled);
        var room = SpawnManager.Instance!.spawnBounds;
        SpawnManager.Instance.spawnBounds = new Bounds(Pose, new Vector3(20, 8, 4));
        yield return Wait.Run(ShowForms());
        yield return Wait.Run(ShowScorcher());
        yield return Wait.Run(ShowLauncher(WarheadTemplate.Template, "warhead"));
        yield return Wait.Run(ShowLauncher(InkmasterTemplate.Template, "inkmaster"));
        yield return Wait.Run(ShowGuardian());
        yield return Wait.Run(ShowMine());
        yield return Wait.Run(ShowWeb());
        SpawnManager.Instance.spawnBounds = room;
    }

    // Side by side, as one tells them apart.
    private IEnumerator<Wait> ShowForms()
    {
        Template[] forms =
        [
            GruntTemplates.Grunt, WarheadTemplate.Template, ScorcherTemplate.Template, GuardianTemplate.Template, InkmasterTemplate.Template,
            MineTemplate.Template, WarheadMissile.Template, InkMissile.Template, ZombieMissileTemplate.Template,
        ];
        // ToList spawns each form once; a lazy sequence would spawn new ones each time somebody
        // went through it.
        var shown = forms.Select(static form => Spawn(form, Pose)).ToList();
        yield return Wait.Run(Line(shown, 19, seconds: 2));
        Mark("shooters");
        yield return Wait.Frame;
        yield return Wait.Run(Line(shown, 110, seconds: 2));
        Mark("shooters from afar");
        yield return Wait.Frame;
        foreach (var one in shown)
            one.Despawn(silent: true);
    }

    /// <summary>
    /// Sets them in rows of five and poses them anew each frame, so that their own movement cannot
    /// add up. The eighth, i = 7, stands in column 2 of the second row: x = 2 * 7.5 - 15 = 0, y =
    /// 5.5 - 7.5 = -2.
    /// </summary>
    private IEnumerator<Wait> Line(List<GrappleEnemy> shown, float distance, float seconds)
    {
        for (float time = 0; time < seconds; time += World.Clock.DeltaTime)
        {
            for (int i = 0; i < shown.Count; i++)
                shown[i].Object.SetPose(Stand + new Vector3(i % 5 * 7.5f - 15, 5.5f - i / 5 * 7.5f, distance), Maths.Euler(8, 205, 0));
            // So short a time makes Watch last a single frame, provided that a frame takes at
            // least a millisecond.
            yield return Wait.Run(Watch(Stand + new Vector3(0, 2, distance), 0.001f));
        }
    }

    private IEnumerator<Wait> ShowScorcher()
    {
        var scorcher = Spawn(ScorcherTemplate.Template, Pose).Get<LaserEnemy>()!;
        yield return Wait.Run(Watch(Pose, 1.5f));
        scorcher.ChargeLaserWithAnimation(LaserEnemyAttackAnimations.LeftToRight);
        // The marks fall about 0.8, 1.5 and 2.15 seconds after the charge began; they have to move
        // along if the attack changes its timing.
        yield return Wait.Run(Watch(Pose, 0.8f));
        Mark("scorcher charges");
        yield return Wait.Run(Watch(Pose, 0.7f));
        Mark("scorcher fires");
        yield return Wait.Run(Watch(Pose, 0.65f));
        Mark("scorcher sweeps");
        yield return Wait.Frame;
        scorcher.Despawn(silent: true);
    }

    /// <summary>
    /// Follows one missile from the shot to well after its end. The wait for the shot lasts as long
    /// as the enemy takes, and the missile arrives through See, which the gun calls.
    /// </summary>
    private IEnumerator<Wait> ShowLauncher(Template kind, string name)
    {
        var enemy = Spawn(kind, Pose);
        Missile? missile = null;
        enemy.guns[0].OnProjectilesFired += See;
        while (missile is null)
            yield return Wait.Run(Watch(enemy.Position, 0.02f));
        // Without this a second shot would replace the missile that the loops below follow.
        enemy.guns[0].OnProjectilesFired -= See;
        Mark($"{name} fires");
        // Ends 20 from the player, or earlier if the missile dies on its way.
        while (missile.isAlive && Vector3.Distance(missile.Position, player.Position) > 20)
            yield return Wait.Run(Watch(missile.Position, 0.02f));
        Mark($"{name} hunts");
        while (missile.isAlive)
            yield return Wait.Run(Watch(missile.Position, 0.02f));
        // The position is read once at the call, so the view rests on where the missile ended.
        yield return Wait.Run(Watch(missile.Position, 0.3f));
        Mark($"{name} has hit");
        yield return Wait.Run(Watch(Pose, 0.8f));
        Mark($"{name} has hit long ago");
        yield return Wait.Frame;
        enemy.Despawn(silent: true);
        yield return Wait.Run(Watch(Pose, 1));
        Mark($"{name} is being forgotten");
        yield return Wait.Run(Watch(Pose, 1));
        Mark($"{name} is almost forgotten");

        void See(List<GameObject> fired) => missile = fired.FirstOrDefault()?.Get<Missile>();
    }

    /// <summary>
    /// Needs a friend that starts without a shield: the first loop waits until a shield missile
    /// exists anywhere in the world, the second until the friend's shieldAmount is no longer zero.
    /// </summary>
    private IEnumerator<Wait> ShowGuardian()
    {
        var friend = Spawn(TrainingTargetTemplate.Template, Pose + new Vector3(12, 0, 0));
        var guardian = Spawn(GuardianTemplate.Template, Pose - new Vector3(12, 0, 0));
        while (World.FindAny<ShieldMissile>() is null)
            yield return Wait.Run(Watch(Pose, 0.02f));
        yield return Wait.Run(Watch(Pose, 0.6f));
        Mark("guardian sends a shield");
        while (friend.shieldAmount == 0)
            yield return Wait.Run(Watch(Pose, 0.02f));
        yield return Wait.Run(Watch(Pose, 0.15f));
        Mark("friend has a shield");
        yield return Wait.Frame;
        friend.Despawn(silent: true);
        guardian.Despawn(silent: true);
    }

    private IEnumerator<Wait> ShowMine()
    {
        // 26 ahead of Stand, where Watch keeps the player while the mine is shown; later he is put
        // at half that distance.
        var place = Stand + new Vector3(0, 0, 26);
        var mine = Spawn(MineTemplate.Template, place);
        yield return Wait.Run(Watch(place, 4));
        Mark("mine");
        // The marked frame passes before the player jumps closer.
        yield return Wait.Frame;
        player.Position = place - new Vector3(0, 0, 13);
        // Plain frames instead of Watch, which would carry the player back to Stand and away from
        // the mine.
        while (mine.isAlive)
            yield return Wait.Frame;
        yield return Wait.Seconds(0.2f);
        Mark("mine goes off");
        yield return Wait.Run(Watch(place, 2));
    }

    private IEnumerator<Wait> ShowWeb()
    {
        var place = Stand + new Vector3(0, 0, 32);
        var web = Spawn(WebTemplate.Template, place);
        yield return Wait.Run(Watch(place, 1.5f));
        Mark("web");
        yield return Wait.Frame;
        web.Despawn(silent: true);
    }

    /// <summary>Hangs in the air and looks at something for a while.</summary>
    private IEnumerator<Wait> Watch(Vector3 point, float seconds)
    {
        // The end is fixed on the world's clock beforehand, so any positive time yields at least
        // one frame.
        for (double end = World.Clock.Time + seconds; World.Clock.Time < end;)
        {
            // Comes before LookAt, which works out its turn from where the player is.
            TakeStand();
            LookAt(point);
            // Refilled each frame, as the enemies on show do hit him.
            player.health = player.healthMax;
            yield return Wait.Frame;
        }
    }

    /// <summary>
    /// The half turn makes it face back along Z, towards Stand. The template must carry a
    /// GrappleEnemy, as nobody checks for null.
    /// </summary>
    private static GrappleEnemy Spawn(Template template, Vector3 place) =>
        SimplePool.Spawn(template, place, Maths.Euler(0, 180, 0)).Get<GrappleEnemy>()!;

    /// <summary>
    /// Gives each shooter a trial on each difficulty and reports the share dodged. Only those
    /// judged on Normal can fail a check or be given more time; Only narrows the list to one name.
    /// </summary>
    private IEnumerator<Wait> DodgeShooters()
    {
        var walls = new GameObject("Walls");
        OuterWalls.Add(walls, new Bounds(new Vector3(0, 90, 0), new Vector3(320, 200, 320)));
        PlayerRig.Preload(walls.Add<PreloadOnStart>());
        walls.Enter();
        double mostLitter = 0;
        // Normal has to come first, because a short run stops after the first difficulty.
        foreach (var difficulty in new[] { LevelSettings.Difficulty.Normal, LevelSettings.Difficulty.Easy, LevelSettings.Difficulty.Hard })
        {
            LevelSettings.difficulty = difficulty;
            bool isNormal = difficulty == LevelSettings.Difficulty.Normal;
            foreach (var (kind, name, isJudged) in Shooters.Where(shooter => Only is null || shooter.Name == Only))
            {
                var trial = new GameObject("Trial").Add<ShooterTrial>();
                (trial.Kind, trial.Player) = (kind, player);
                trial.Object.Enter();
                bool isChecked = isNormal && isJudged;
                // Counts the unfair runs. The same trial stays in the world through all of them,
                // and the loop ends with the first fair verdict or after six runs, which makes 6 *
                // 360 = 2160 seconds at most.
                int trials = 0;
                do
                {
                    // The next ones stand elsewhere.
                    EntityManager.Instance!.DespawnAllEnemies(silent: true);
                    yield return Wait.Run(Swing(isChecked ? JudgedSeconds : ToldSeconds));
                }
                while (isChecked && !IsFair(trial) && ++trials < MostTrials);
                trial.Object.DestroyNow();
                Figure($"{name}_dodged_{difficulty}".ToLowerInvariant(), trial.Dodged, $"of {trial.Shots} shots");
                // Takes the reading of the last Swing; shooters that are not judged stay out of
                // the garbage check.
                if (isJudged)
                    mostLitter = Math.Max(mostLitter, usualLitter);
                if (isChecked)
                    Check($"{name}_dodged", IsFair(trial), "who keeps swinging must escape most, not all");
            }
            if (IsShort)
                break;
        }
        // The setting is static and would otherwise stay on the last difficulty for whatever runs
        // next.
        LevelSettings.difficulty = LevelSettings.Difficulty.Normal;
        walls.DestroyNow();
        Figure("shooters_garbage", mostLitter, "bytes a frame");
        Check("shooters_garbage", mostLitter <= MostLitter, $"{mostLitter:0.0} bytes a frame");
    }

    private static bool IsFair(ShooterTrial trial) => trial.Dodged is >= LeastDodged and <= MostDodged;

    /// <summary>
    /// Lets the bot fly without shooting and measures garbage in six equal parts, 60 seconds each
    /// for a judged run and 10 for a told one.
    /// </summary>
    private IEnumerator<Wait> Swing(float seconds)
    {
        TakeStand();
        player.Position = MiddleOfFight;
        var bot = new FightBot(player, Player) { Shoots = false };
        var litter = new double[6];
        for (int part = 0; part < litter.Length; part++)
        {
            // A new meter for each part, so that one burst of allocation spoils one reading and
            // not the whole.
            var meter = Measure();
            for (double end = World.Clock.Time + seconds / litter.Length; World.Clock.Time < end;)
            {
                // Or he would go and look for more.
                player.health = player.healthMax;
                bot.Play();
                yield return Wait.Frame;
                // Checked after the frame has moved him, so a fall costs some height but does not
                // end the run.
                if (player.Position.Y < Ground)
                    player.Position = MiddleOfFight;
            }
            litter[part] = meter.Read().Bytes;
        }
        bot.Stop();
        // A list that grows once in a match is no litter.
        Array.Sort(litter);
        // The upper of the two middle values: 0, 0, 0, 2, 8, 500 gives 2, and the 500 has no say.
        usualLitter = litter[litter.Length / 2];
    }
}
