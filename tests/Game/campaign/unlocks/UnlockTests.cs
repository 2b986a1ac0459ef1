using Condition = Vorax.Campaign.GameManager.GameCompleteCondition;

namespace Vorax.Tests;

public sealed class UnlockTests : IDisposable
{
    private static readonly Template Page = new("Page", static page => page.Add<Showing>().continueButton = new GameObject("Continue", page).Add<UIButton>());

    private readonly MatchWorld match = new(new LevelData { levelName = UnlockManager.SLOWMO_LEVEL_NAME });
    private readonly UnlockManager unlocks;

    public UnlockTests()
    {
        unlocks = new GameObject("Unlocks").Add<UnlockManager>();
        unlocks.enemyListData.enemyList =
        [
            new() { type = PlayerEntity.PlayerEntityType.Zoid },
            new() { type = PlayerEntity.PlayerEntityType.Mine },
        ];
        unlocks.slowmoUnlockExperience = unlocks.entityCodexUnlockExperience = Page;
        unlocks.Object.Enter();
        foreach (var unlock in unlocks.unlocks)
            unlock.BeginScene();
    }

    public void Dispose() => match.Dispose();

    private GameSessionInfo End(Condition condition)
    {
        match.Match.UpdateGameSessionInfo(condition, saveScore: true);
        return match.Match.gameSessionInfo;
    }

    /// <summary>Only a win earns it, and a review presents it once. Whoever left before that has it all the same.</summary>
    [Theory]
    [InlineData(Condition.LevelComplete, 1)]
    [InlineData(Condition.PlayerKilled, 0)]
    public void A_won_level_brings_its_ability(Condition condition, int count)
    {
        End(condition);
        End(condition);
        Assert.Equal(count, unlocks.levelEndUnlocks.Count);
        Assert.Equal(count > 0, UnlockManager.hasSlowmo);
        SaveDataUtility.ClearAll();
        Assert.False(UnlockManager.hasSlowmo);
    }

    /// <summary>Whoever ends the program while it is shown finds it at the next start.</summary>
    [Fact]
    public void What_is_being_presented_is_already_saved()
    {
        End(Condition.LevelComplete);
        unlocks.StartRoutine(unlocks.levelEndUnlocks[0].DoUnlock());
        match.Run(0.1f);
        Assert.True(unlocks.isPlayingExperience);
        var saved = match.World.Storage.Load(PersistentData.FileName, static () => new PersistentData())!;
        Assert.True(saved.unlocks.Find(static unlock => unlock.key == "Slowmo Unlocked")!.isUnlocked);
    }

    /// <summary>Whoever ends it before has the ability as well, and learns of it after his next win.</summary>
    [Fact]
    public void What_nobody_was_told_of_is_still_to_be_presented()
    {
        ProgressManager.SetLevelProgress(new() { levelName = UnlockManager.SLOWMO_LEVEL_NAME, pass = true });
        for (int start = 0; start < 2; start++)
        {
            using var next = new World { Storage = match.World.Storage };
            var again = new GameObject("Unlocks").Add<UnlockManager>();
            again.slowmoUnlockExperience = Page;
            again.Object.Enter();
            Assert.True(UnlockManager.hasSlowmo);
            Assert.Same(again.slowmoUnlock, Assert.Single(again.levelEndUnlocks));
            PersistentData.Save();
        }
    }

    /// <summary>A presentation that somebody takes away must not hold the game for ever.</summary>
    [Fact]
    public void A_presentation_that_is_cut_short_lets_the_next_one_come()
    {
        unlocks.StartRoutine(unlocks.unlocks[0].DoUnlock());
        match.Run(0.1f);
        SimplePool.Despawn(match.World.FindAny<Showing>()!.Object);
        match.Run(0.1f);
        Assert.False(unlocks.isPlayingExperience);
    }

    /// <summary>The key that pulls on a rope also uses buttons.</summary>
    [Fact]
    public void What_was_pressed_for_the_fight_sends_no_presentation_away()
    {
        unlocks.StartRoutine(unlocks.unlocks[0].DoUnlock());
        match.Run(1);
        var button = match.World.FindAny<Showing>()!.continueButton!;
        Assert.False(button.canBeHovered);
        match.Run(1);
        Assert.True(button.canBeHovered);
        button.Interact();
        match.Run(0.1f);
        Assert.False(unlocks.isPlayingExperience);
    }

    private sealed class Showing : UnlockExperience
    {
        public override bool canPlay => true;

        public override IEnumerator<Wait> DoUnlock()
        {
            OfferToContinue();
            while (!pressedContinue)
                yield return Wait.Frame;
        }
    }
}
