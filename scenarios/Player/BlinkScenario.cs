using Vorax.Content.Enemies;
using Vorax.Content.Training;

namespace Vorax.Scenarios;

/// <summary>Whatever is offered as the target of a blink dies of it, however fast the pictures follow each other.</summary>
public sealed class BlinkScenario : Scenario
{
    private const int Tries = 17;
    private const int ShortTries = 2;
    private const float Nearest = 20;
    private const float Farthest = 84;

    /// <summary>Until its guards fly around it.</summary>
    private const float Settling = 1;
    private const float Patience = 4;

    private static readonly Vector3 Sky = new(0, 900, 0);

    private GrapplePlayer player = null!;
    private RopeTrials trials = null!;

    public override string Name => "blink";

    public override string About => "every kind that is offered as the target of a blink dies of it";

    public override float Seconds => 20_000;

    public override IReadOnlyList<float> OtherFrameRates => [30, 144];

    public override void Build() => FreeArena.Load(World, Straits.Arena with { Walls = new Bounds(Vector3.Zero, new Vector3(5000)) });

    public override IEnumerator<Wait> Script()
    {
        yield return Wait.Seconds(0.2f);
        player = World.FindAny<GrapplePlayer>()!;
        trials = new RopeTrials(World, player, Player);
        var forms = EnemyCatalogue.All.SelectMany(static kind => kind.Forms).DistinctBy(static form => form.Name)
            .Where(form => Only is null || form.Name.Contains(Only, StringComparison.OrdinalIgnoreCase));
        int offered = 0;
        var alive = new List<string>();
        foreach (var form in forms)
        {
            int died = 0;
            int blinks = 0;
            for (int i = 0; i < (IsShort ? ShortTries : Tries); i++)
            {
                var target = SimplePool.Spawn(form, Sky, Quaternion.Identity).GetInChildren<GrappleEnemy>();
                yield return Wait.Run(BlinkTo(target, i));
                blinks += player.blinkActive ? 1 : 0;
                for (double end = World.Clock.Time + Patience; player.blinkActive && World.Clock.Time < end;)
                    yield return Wait.Frame;
                // One that circles about it may have been nearer to the aim.
                died += player.blinkPrey.OrNone() is not { isAlive: true } ? 1 : 0;
                EntityManager.Instance!.DespawnAllEnemies(silent: true);
                yield return Wait.Frame;
                if (blinks == 0)
                    break;
            }
            if (blinks == 0)
                continue;
            offered++;
            if (died < blinks)
                alive.Add($"{form.Name} {died} of {blinks}");
        }
        Figure("offered", offered, "kinds");
        Check("all_die", offered > 0 && alive.Count == 0, $"not always: {string.Join(", ", alive)}");
    }

    /// <summary>From another side and another distance each time. Where it is not offered nothing happens.</summary>
    private IEnumerator<Wait> BlinkTo(GrappleEnemy? target, int number)
    {
        for (double end = World.Clock.Time + Patience; target.OrNone() is { isAlive: false } && World.Clock.Time < end;)
            yield return Wait.Frame;
        yield return Wait.Seconds(Settling);
        if (target.OrNone() is not { } prey || !prey.IsValidBlinkTarget())
            yield break;
        float away = Maths.Lerp(Nearest, Farthest, number / (Tries - 1f));
        var (sin, cos) = MathF.SinCos(number * 2.4f);
        yield return Wait.Run(trials.StandAt(prey.Position + new Vector3(sin, -0.2f, cos) * away, prey.Object));
        for (double end = World.Clock.Time + Patience; !player.blinkActive && prey.isAlive && World.Clock.Time < end;)
        {
            trials.LookAt(prey.Position);
            Player.Tap(PlayerAction.Zip);
            yield return Wait.Frame;
            yield return Wait.Frame;
        }
    }
}
