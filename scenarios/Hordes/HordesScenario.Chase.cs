/*
 * Compares two ways of hunting a stream: flying in its midst and shooting from wherever the bot
 * goes by itself. CompareChases runs Chase once for each way and reads unitsShot after each run,
 * since the next one resets it. CountUnit feeds that number from the kill reports of
 * EntityManager. The check demands that flying along brings more kills.
 */
using Vorax.Content.Enemies;

namespace Vorax.Scenarios;

public sealed partial class HordesScenario
{
    private const float FarthestShot = 110;

    private int unitsShot;

    private int Chases => IsShort ? 2 : 4;

    /// <summary>Somebody with practice flies along with streams, and then shoots at them on rounds of his own.</summary>
    private IEnumerator<Wait> CompareChases()
    {
        // The pilot sits on the same player that FightBot plays, so it rests until both chases are
        // done.
        pilot.Enabled = false;
        EntityManager.Instance!.OnKillReported += CountUnit;
        yield return Wait.Run(Chase(follows: true));
        int along = unitsShot;
        yield return Wait.Run(Chase(follows: false));
        int fromAfar = unitsShot;
        EntityManager.Instance.OnKillReported -= CountUnit;
        pilot.Enabled = true;
        // Four chases send 120 units, so 90 shot make 75 percent.
        Figure("stream_along", 100.0 * along / (Chases * StreamUnits), "percent of the units shot by somebody who flies along");
        Figure("stream_from_afar", 100.0 * fromAfar / (Chases * StreamUnits), "percent shot by somebody who does not");
        Check("stream_chase", along > fromAfar, "to fly along must be the best way");
    }

    private IEnumerator<Wait> Chase(bool follows)
    {
        unitsShot = 0;
        for (int i = 0; i < Chases; i++)
        {
            var bot = new FightBot(player, Player) { IsTarget = IsWorthAShot };
            var stream = Send(StreamTemplates.Round, turn: i * 90);
            // Has no time limit: it ends when the stream does. Health is refilled in each frame so
            // that the player lasts as long.
            while (stream.isAlive)
            {
                player.health = player.healthMax;
                // The pack moves, so its middle is worked out again for each frame; null leaves
                // the bot without a goal.
                bot.Goal = follows ? PlaceInPack(stream) : null;
                bot.Play();
                yield return Wait.Frame;
            }
            bot.Stop();
        }
    }

    // Nobody hits from afar what crosses his view.
    private bool IsWorthAShot(GrappleEnemy enemy) =>
        enemy.canBeTargeted && Vector3.Distance(enemy.Position, player.Position) < FarthestShot;

    /// <summary>
    /// Averages the positions of the active units: two at x = 10 and x = 20 give 15. With none
    /// active it returns null instead of dividing by zero.
    /// </summary>
    private static Vector3? PlaceInPack(VoraxEnemy stream)
    {
        var middle = Vector3.Zero;
        foreach (var unit in stream.activeVoraxUnits)
            middle += unit.Position;
        return stream.voraxUnitsActive == 0 ? null : middle / stream.voraxUnitsActive;
    }

    private void CountUnit(PlayerEntity? killer, PlayerEntity killed, DamageTypes kind, float timeScale) 
    {
        // A unit whose killer is a VoraxEnemy does not count; one with no killer at all does.
        unitsShot += killed is VoraxUnit && killer is not VoraxEnemy ? 1 : 0;
    }
}
