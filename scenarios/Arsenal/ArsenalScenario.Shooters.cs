using System.Numerics;
using Vorax.Campaign;
using Vorax.Campaign.AI;
using Vorax.Content.Enemies;
using Vorax.Engine;

namespace Vorax.Scenarios;

// What shoots back.
public sealed partial class ArsenalScenario
{
    private const float LeastDodged = 0.6f;
    private const float MostDodged = 0.95f;

    private GameObject camera = null!;

    private IEnumerator<Wait> ShowShooters()
    {
        TakeStand();
        camera = World.Create("Camera");
        camera.Add<Camera>().Priority = 10;
        yield return Wait.Run(ShowForms());
        yield return Wait.Run(ShowAttacks());
        camera.Destroy();
    }

    // Side by side, as one tells them apart.
    private IEnumerator<Wait> ShowForms()
    {
        var middle = Stand + new Vector3(0, 0, 60);
        Template[] forms =
        [
            GruntTemplates.Grunt, WarheadTemplate.Template, ScorcherTemplate.Scorcher, GuardianTemplate.Template,
            InkmasterTemplate.Template, MineTemplate.Template, WarheadMissile.Template, InkMissile.Template, ZombieMissileTemplate.Template,
        ];
        var shown = forms.Select(form => Spawn(form, middle)).ToList();
        for (float time = 0; time < 1.2f; time += World.Clock.DeltaTime)
        {
            Arrange();
            yield return Wait.Frame;
        }
        camera.Position = middle - new Vector3(0, -1, 19);
        camera.LookAt(middle);
        Mark("shooters");
        yield return Wait.Frame;
        Arrange();
        camera.Position = middle - new Vector3(0, -5, 110);
        camera.LookAt(middle);
        Mark("shooters from afar");
        yield return Wait.Frame;
        foreach (var one in shown)
            one.Despawn(silent: true);

        void Arrange()
        {
            for (int i = 0; i < shown.Count; i++)
                shown[i].Object.SetPose(middle + new Vector3(i % 5 * 7.5f - 15, 3.5f - i / 5 * 7.5f, 0), Maths.Euler(8, 205, 0));
        }
    }

    // As the player sees them.
    private IEnumerator<Wait> ShowAttacks()
    {
        camera.SetActive(false);
        var before = Stand + new Vector3(0, 1, 45);
        var scorcher = Spawn(ScorcherTemplate.Scorcher, before).Get<LaserEnemy>()!;
        yield return Wait.Seconds(1.5f);
        LookAt(before);
        scorcher.ChargeLaser();
        yield return Wait.Seconds(1);
        Mark("scorcher charges");
        yield return Wait.Seconds(0.8f);
        Mark("scorcher fires");
        yield return Wait.Frame;
        scorcher.Despawn(silent: true);

        var fence = Spawn(ScorcherTemplate.Fence, before + new Vector3(-25, 0, 5)).Get<LaserEnemy>()!;
        yield return Wait.Seconds(1.5f);
        fence.ChargeLaser();
        yield return Wait.Seconds(1);
        Mark("fence charges");
        yield return Wait.Seconds(1.2f);
        Mark("fence sweeps");
        yield return Wait.Frame;
        fence.Despawn(silent: true);

        foreach (var (form, name) in new[] { (WarheadTemplate.Template, "warhead"), (InkmasterTemplate.Template, "inkmaster") })
            yield return Wait.Run(ShowLauncher(form, name, before));

        var friend = Spawn(GruntTemplates.Grunt, before + new Vector3(10, 0, 0));
        var guardian = Spawn(GuardianTemplate.Template, before - new Vector3(14, 0, 0));
        while (!guardian.Get<ShieldEnemy>()!.rangedAttackController!.isFiring)
            yield return Wait.Frame;
        yield return Wait.Seconds(0.5f);
        LookAt(Vector3.Lerp(friend.Position, guardian.Position, 0.5f));
        yield return Wait.Frame;
        Mark("guardian sends a shield");
        while (friend.shieldAmount == 0)
            yield return Wait.Frame;
        yield return Wait.Seconds(0.15f);
        LookAt(friend.Position);
        yield return Wait.Frame;
        Mark("a friend is shielded");
        yield return Wait.Frame;
        friend.Despawn(silent: true);
        guardian.Despawn(silent: true);

        var mine = Spawn(MineTemplate.Template, before - new Vector3(0, 0, 31));
        yield return Wait.Seconds(3);
        LookAt(mine.Position);
        yield return Wait.Frame;
        Mark("mine");
        player.Position = mine.Position - new Vector3(0, 0, 12);
        yield return Wait.Seconds(0.2f);
        Mark("mine goes off");
        yield return Wait.Seconds(1);
    }

    private IEnumerator<Wait> ShowLauncher(Template form, string name, Vector3 place)
    {
        var enemy = Spawn(form, place);
        Missile? missile = null;
        while (missile is null)
        {
            TakeStand();
            LookAt(enemy.Position);
            yield return Wait.Frame;
            missile = World.FindAny<Missile>();
        }
        yield return Wait.Seconds(0.35f);
        LookAt(enemy.Position);
        yield return Wait.Frame;
        Mark($"{name} fires");
        while (missile.isAlive && Vector3.Distance(missile.Position, player.Position) > 22)
        {
            TakeStand();
            LookAt(missile.Position);
            yield return Wait.Frame;
        }
        Mark($"{name} hunts");
        while (missile.isAlive)
        {
            TakeStand();
            yield return Wait.Frame;
        }
        yield return Wait.Seconds(0.1f);
        Mark($"{name} hits");
        yield return Wait.Frame;
        enemy.Despawn(silent: true);
        yield return Wait.Seconds(1.5f);
    }

    private static GrappleEnemy Spawn(Template template, Vector3 place) =>
        SimplePool.Spawn(template, place, Maths.Euler(0, 180, 0)).Get<GrappleEnemy>()!;

    private IEnumerator<Wait> DodgeShooters()
    {
        const float TrialSeconds = 60;
        (Template Kind, string Name)[] kinds =
        [
            (GruntTemplates.Grunt, "grunt"), (ZombieGruntTemplate.Template, "zombie"), (WarheadTemplate.Template, "warhead"),
            (InkmasterTemplate.Template, "inkmaster"), (ScorcherTemplate.Scorcher, "scorcher"), (ScorcherTemplate.Fence, "fence"),
        ];
        foreach (var difficulty in new[] { LevelSettings.Difficulty.Normal, LevelSettings.Difficulty.Easy, LevelSettings.Difficulty.Hard })
        {
            LevelSettings.difficulty = difficulty;
            foreach (var (kind, name) in kinds)
            {
                var bot = new FightBot(player, Player) { Shoots = false };
                var trial = new GameObject("Trial").Add<ShooterTrial>();
                (trial.Kind, trial.Player) = (kind, player);
                trial.Object.Enter();
                for (double end = World.Clock.Time + TrialSeconds; World.Clock.Time < end;)
                {
                    bot.Play();
                    yield return Wait.Frame;
                }
                bot.Stop();
                trial.Object.DestroyNow();
                Figure($"{name}_shots_{difficulty}", trial.Shots, "");
                Figure($"{name}_dodged_{difficulty}", trial.Dodged, "of its shots");
                if (difficulty == LevelSettings.Difficulty.Normal)
                    Check($"{name}_dodged", trial.Dodged is >= LeastDodged and <= MostDodged, "who keeps swinging must escape most, not all");
            }
            if (IsShort)
                break;
        }
        LevelSettings.difficulty = LevelSettings.Difficulty.Normal;
    }
}
