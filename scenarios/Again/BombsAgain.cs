/*
 * Plays the same endless level twice and lets off one bomb each time amid a crowd that it placed
 * itself. Gather sets up the crowd, Play lets the bot fly for a while, and LookAtCrowd turns the
 * view to where most of them are before the pictures. Each round ends in the main menu, where the
 * next one starts. What is compared is the stock before the bomb and the number alive after it.
 */
using Vorax.Content.Endless;
using Vorax.Content.Enemies;

namespace Vorax.Scenarios;

/// <summary>A level without an end, twice: one finds the same bombs, and one key clears a full sky.</summary>
internal sealed class BombsAgain : SecondVisit
{
    /// <summary>
    /// The same seed for both rounds, so that they ask for the same level.
    /// </summary>
    private const int Seed = 11;
    private const int Crowd = 36;
    private const float Nearest = 30;
    private const float Farthest = 260;

    private static readonly Template[] Kinds = [GruntTemplates.Grunt, ScorcherTemplate.Template, WarheadTemplate.Template, StingerTemplate.Template];
    /// <summary>
    /// Seconds since the key was pressed. The loop waits only for the differences: 0.15, 0.2, 0.25
    /// and 0.35.
    /// </summary>
    private static readonly float[] Moments = [0.15f, 0.35f, 0.6f, 0.95f];

    public override string Name => "bombs";

    public override IEnumerator<Wait> Try()
    {
        (int Stock, int Alive)? atFirst = null;
        for (int time = 0; time < 2; time++)
        {
            yield return Wait.Run(Guest.Enter(EndlessCatalogue.Build().GenerateLevelData(Seed)));
            yield return Wait.Run(Guest.GetReady());
            var bot = new FightBot(Guest.Rig, Player);
            yield return Wait.Run(Guest.Begin(bot));
            // First no new ones, then none of the old: whoever is counted later comes from Gather.
            SpawnManager.Instance!.StopSpawning();
            EntityManager.Instance!.DespawnAllEnemies(silent: true);
            Guest.Rig.invulnerable = Guest.Rig.immuneToFallThreshold = true;
            Gather();
            yield return Wait.Run(Play(bot, 3));
            // Read before the key is pressed, so it is the stock one starts with.
            int stock = BombAbility.Instance!.bombCount;
            Guest.Rig.health = 3;
            yield return Wait.Run(Play(bot, 0.5f));
            bot.Stop();
            Guest.Rig.StartPlayerWithVelocity(new Vector3(0, 20, 0));
            LookAtCrowd();
            yield return Wait.Seconds(0.1f);
            Mark("before the bomb");
            Player.Tap(PlayerAction.Bomb);
            float passed = 0;
            foreach (float moment in Moments)
            {
                yield return Wait.Seconds(moment - passed);
                passed = moment;
                Mark($"bomb after {moment:0.00} s");
            }
            yield return Wait.Run(Play(bot, 2.5f));
            var now = (stock, EntityManager.Instance.enemies.Count(static enemy => enemy.isAlive));
            // Set in the first round only; the second is measured against it.
            atFirst ??= now;
            Compare("stock, and who is left after the bomb", atFirst, now);
            bot.Stop();
            Guest.Rig.invulnerable = Guest.Rig.immuneToFallThreshold = false;
            Guest.Match.EndGame(GameManager.GameCompleteCondition.Incomplete);
            yield return Wait.Run(Guest.WaitForReview());
            yield return Wait.Run(Guest.BackToMenu());
        }
        Compare("two at the start, and an empty sky", (2, 0), atFirst!.Value);
    }

    private void Gather()
    {
        var ground = SpawnManager.Instance!.ground;
        for (int i = 0; i < Crowd; i++)
        {
            // Steps of 7 degrees that wrap within 80: -40, -33 and so on to 37, then -36.
            // Distances grow evenly from about 36 to 260 metres, and the four kinds take turns,
            // nine of each.
            var way = Vector3.Transform(Guest.Rig.hmdTransform.Forward with { Y = 0.2f }, Maths.Euler(0, i * 7 % 80 - 40, 0));
            ground.Spawn(Kinds[i % Kinds.Length], Guest.Rig.Position + way * Maths.Lerp(Nearest, Farthest, (i + 1f) / Crowd), Quaternion.Identity);
        }
    }

    private void LookAtCrowd()
    {
        var head = Guest.Rig.hmdTransform;
        var ways = EntityManager.Instance!.enemies.Select(enemy => Maths.NormalizeSafely(enemy.Position - head.Position)).ToList();
        // The enemy with the most others within about 26 degrees of its direction, which is where
        // the cosine is 0.9. There has to be at least one enemy, as MaxBy throws on an empty list
        // of vectors.
        var middle = ways.MaxBy(way => ways.Count(other => Vector3.Dot(way, other) > 0.9f));
        var now = Maths.ToEuler(head.Rotation);
        var wanted = Maths.ToEuler(Maths.LookRotation(middle));
        // The pitch is passed the other way round than the yaw: from wanted to now.
        Player.Turn(Maths.DeltaAngle(now.Y, wanted.Y), Maths.DeltaAngle(wanted.X, now.X));
    }

    private IEnumerator<Wait> Play(FightBot bot, float seconds)
    {
        for (double end = World.Clock.Time + seconds; World.Clock.Time < end;)
        {
            bot.Play();
            yield return Wait.Frame;
        }
    }
}
