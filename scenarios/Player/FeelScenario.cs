using Vorax.Content.Arenas;
using Vorax.Content.Enemies;

namespace Vorax.Scenarios;

/// <summary>Measures how soon sound, rumble and picture answer what a player does or suffers.</summary>
public sealed class FeelScenario : Scenario
{
    /// <summary>Later than this an answer no longer seems to belong to what was done.</summary>
    private const int LatestFrames = 5;
    private const int PicturesEach = 8;
    private const float BetweenPictures = 0.07f;

    private static readonly Vector3 Place = new(0, 190, -60);

    private readonly List<string> heard = [];
    private GrapplePlayer player = null!;

    public override string Name => "feel";

    public override string About => "how soon hook, pull, shot, kill, zip, blink, ram and harm are answered by sound and rumble";

    public override float Seconds => 60;

    public override void Build()
    {
        FreeArena.Load(World, OilRig.Arena);
        World.Sound.Posted += (name, _) => heard.Add(name);
    }

    public override IEnumerator<Wait> Script()
    {
        yield return Wait.Seconds(1);
        player = EntityManager.Instance!.player!;
        player.ResetAbilities();

        yield return Wait.Run(Stand(Place));
        LookAt(NearestHook());
        yield return Wait.Frame;
        yield return Wait.Run(Answer("hook", "Grapple_Whip", () => Player.Hold(PlayerAction.HookRight)));
        yield return Wait.Run(Answer("pull", "Rope_Click", () => Player.Hold(PlayerAction.Pull)));
        yield return Wait.Seconds(0.3f);
        yield return Wait.Run(Answer("let_go", "Grapple_Release", Player.ReleaseAll));

        yield return Wait.Run(Stand(Place));
        LookAt(NearestHook());
        yield return Wait.Frame;
        yield return Wait.Run(Answer("zip", "Zip_Use", () => Player.Tap(PlayerAction.Zip)));

        yield return Wait.Run(Shoot());
        yield return Wait.Run(Blink());
        yield return Wait.Run(Ram());

        yield return Wait.Run(Stand(Place));
        var attacker = Send(new Vector3(-40, 10, 20));
        yield return Wait.Run(Answer("hurt", "Take_Damage", () => player.Damage(attacker, DamageTypes.Projectile, 1, false)));
        yield return Wait.Run(Answer("slow_motion", "Activate_Slow_Motion", () => Player.Hold(PlayerAction.SlowMotion)));
        Player.ReleaseAll();
        yield return Wait.Run(Bounce());
    }

    private IEnumerator<Wait> Shoot()
    {
        yield return Wait.Run(Stand(Place));
        var target = Send(new Vector3(3, 2, 32));
        while (!target.isAlive)
            yield return Wait.Frame;
        LookAt(target.Position);
        yield return Wait.Frame;
        // One hand alone: he would not live through the shots of both.
        yield return Wait.Run(Answer("shot", "Pistol_Shot", () => Player.Tap(PlayerAction.FireRight)));
        yield return Wait.Seconds(0.3f);
        LookAt(target.Position);
        target.health = 1;
        yield return Wait.Frame;
        yield return Wait.Run(Answer("kill", "Small_Enemy_Destroy", () => Player.Tap(PlayerAction.Fire)));
    }

    private IEnumerator<Wait> Blink()
    {
        yield return Wait.Run(Stand(Place));
        player.ResetZips();
        var target = Send(new Vector3(0, 2, 60));
        target.canBeBlinkedTo = true;
        while (!target.isAlive)
            yield return Wait.Frame;
        LookAt(target.Position);
        yield return Wait.Frame;
        yield return Wait.Run(Answer("blink", "UI_Blink", () => Player.Tap(PlayerAction.Zip)));
        yield return Wait.Seconds(1);
    }

    private IEnumerator<Wait> Ram()
    {
        const float speed = 90;
        yield return Wait.Run(Stand(Place));
        var target = Send(new Vector3(0.5f, 1.5f, 9));
        while (!target.isAlive)
            yield return Wait.Frame;
        ((EnemyAI)target).Stop();
        target.Position = Place + new Vector3(0.5f, 1.5f, 9);
        LookAt(target.Position);
        yield return Wait.Frame;
        yield return Wait.Run(Answer("ram", "Melee_Collide", () => player.StartPlayerWithVelocity(new Vector3(0, 0, speed))));
        Check("ram_leads_on", player.rigidbody!.Velocity.Z > speed / 2, $"{player.rigidbody.Velocity} is left of {speed} m/s");
    }

    private IEnumerator<Wait> Bounce()
    {
        SimplePool.Spawn(LevelManager.Instance.adventureLevels.levelList[0].arenaPrefab);
        yield return Wait.Run(Stand(new Vector3(-60, 26, -160)));
        player.StartPlayerWithVelocity(new Vector3(10, -35, 20));
        while (player.rigidbody!.Velocity.Y < 0)
            yield return Wait.Frame;
        yield return Wait.Run(Show("bounce"));
    }

    private static GrappleEnemy Send(Vector3 ahead) =>
        SimplePool.Spawn(GruntTemplates.Grunt, Place + ahead, Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI)).Get<GrappleEnemy>()!;

    /// <summary>Does it, and counts the frames until it is heard and felt.</summary>
    private IEnumerator<Wait> Answer(string deed, string sound, Action act)
    {
        heard.Clear();
        Calm(World.Headset.Left);
        Calm(World.Headset.Right);
        act();
        int heardAfter = 0;
        int feltAfter = 0;
        for (int frame = 1; frame <= 10 && (heardAfter == 0 || feltAfter == 0); frame++)
        {
            yield return Wait.Frame;
            if (heardAfter == 0 && heard.Exists(name => name.Contains(sound)))
                heardAfter = frame;
            if (feltAfter == 0 && World.Headset.Left.VibrationAmplitude + World.Headset.Right.VibrationAmplitude > 0)
                feltAfter = frame;
        }
        Figure($"{deed}_heard_after", heardAfter, "frames");
        Figure($"{deed}_felt_after", feltAfter, "frames");
        Check($"{deed}_heard", heardAfter is > 0 and <= LatestFrames, $"after {heardAfter} frames; there was {string.Join(", ", heard)}");
        Check($"{deed}_felt", feltAfter is > 0 and <= LatestFrames, $"after {feltAfter} frames");
        yield return Wait.Run(Show(deed));
    }

    private static void Calm(HeadsetHand hand) => hand.Vibrate(0, 0);

    private IEnumerator<Wait> Show(string deed)
    {
        if (Measures)
            yield break;
        for (int i = 1; i <= PicturesEach; i++)
        {
            Mark($"{deed} {i}");
            yield return Wait.RealSeconds(BetweenPictures);
        }
    }

    private IEnumerator<Wait> Stand(Vector3 place)
    {
        Player.ReleaseAll();
        yield return Wait.Frame;
        player.Reset();
        player.StopPlayerImmediate(unhookGrapples: true);
        player.Position = place;
        player.LookInDirection(Vector3.UnitZ);
        yield return Wait.Seconds(0.2f);
    }

    private Vector3 NearestHook() =>
        EntityManager.Instance!.hookPoints.Select(static point => point.Position)
            .Where(point => point.Z > player.Position.Z + 20).MinBy(point => Vector3.Distance(point, player.Position));

    private void LookAt(Vector3 point)
    {
        var (right, up) = new Gaze(player, Player, 0).To(point);
        Player.Turn(right, up);
    }
}
