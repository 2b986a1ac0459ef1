/*
 * Plays the first level on Easy, ends it as complete and runs the slow-motion unlock, then drops
 * the player three times. Each pass waits until hooks work and the flight has not begun, launches
 * him, counts the enemies after Flight seconds and sets his height to -5 to bring on the next
 * attempt. The comparisons go through SecondVisit, which keeps what differs.
 */
namespace Vorax.Scenarios;

/// <summary>The lesson on slow motion on Easy: whoever falls has a second attempt that is worth as much as the first.</summary>
internal sealed class FallsAgain : SecondVisit
{
    private const float News = 4.5f;
    private const float Flight = 3;

    public override string Name => "falls";

    private GrapplePlayer Rig => Guest.Rig;

    public override IEnumerator<Wait> Try()
    {
        var usual = LevelSettings.difficulty;
        LevelSettings.difficulty = LevelSettings.Difficulty.Easy;
        yield return Wait.Run(Guest.Enter(LevelManager.Instance.adventureLevels.levelList[0]));
        yield return Wait.Run(Guest.GetReady());
        Rig.StartPlayerWithVelocity(Vector3.Zero);
        Guest.Match.EndGame(GameManager.GameCompleteCondition.LevelComplete);
        yield return Wait.Run(Guest.WaitForReview());
        var registry = UnlockManager.Instance!;
        registry.StartRoutine(registry.slowmoUnlock!.DoUnlock());
        yield return Wait.RealSeconds(News);
        int first = 0;
        for (int attempt = 1; attempt <= 3; attempt++)
        {
            yield return Wait.Run(Await(() => Rig is { grapplingEnabled: true, isStarted: false }));
            // Await returns after 30 unscaled seconds even if nothing came, so the state is asked
            // again to make a timeout count.
            Compare("he waits for his first hook", true, Rig is { grapplingEnabled: true, isStarted: false });
            Rig.StartPlayerWithVelocity(new Vector3(0, 30, 0));
            yield return Wait.Seconds(Flight);
            int enemies = EntityManager.Instance!.enemies.Count;
            // Attempt 1 sets the measure: 4 enemies then and 3 in attempt 2 is noted as 4 against
            // 3.
            first = attempt == 1 ? enemies : first;
            Compare("enemies", first, enemies);
            Compare("there is something to shoot at", true, enemies > 0);
            Rig.Position = Rig.Position with { Y = -5 };
            yield return Wait.Seconds(0.5f);
        }
        yield return Wait.Run(Await(() => Rig is { grapplingEnabled: true, isStarted: false }));
        Player.Tap(PlayerAction.Pause);
        yield return Wait.Run(Await(() => Guest.IsReviewed));
        // Difficulty is set for the whole program, so Easy would stay on for later visits.
        LevelSettings.difficulty = usual;
        yield return Wait.Run(Guest.BackToMenu());
    }
}
