namespace Vorax.Tests;

public class DebugSequenceTests
{
    [Fact]
    public void Only_the_whole_sequence_opens_the_game()
    {
        using var world = new World();
        int[] sequence = [4, 4, 8, 4, 8, 8, 4, 8, 4, 4];
        var processor = new DebugSequenceProcessor(world.Create("Settings"), sequence);
        // One press too many in front spoils it: a wrong press is not the first of a new attempt.
        foreach (int button in sequence.Take(8).Append(1).Concat(sequence.Skip(8)))
            processor.ValidateDebugButtonInput(button);
        Assert.Equal(GameSettingsManager.GameModes.Standard, GameSettingsManager.gameMode);
        processor.ValidateDebugButtonInput(1);
        foreach (int button in sequence)
            processor.ValidateDebugButtonInput(button);
        Assert.Equal(GameSettingsManager.GameModes.Debug, GameSettingsManager.gameMode);
    }

    [Fact]
    public void Another_sequence_shows_the_levels_that_are_tried_and_opens_nothing_else()
    {
        using var world = new World();
        var processor = new DebugSequenceProcessor(world.Create("Settings"), [4, 4, 8], [8, 4, 4]);
        // Both go on side by side: the same presses belong to either.
        foreach (int button in (int[])[8, 4, 4])
            processor.ValidateDebugButtonInput(button);
        Assert.True(LevelManager.Instance.showsTestLevels);
        Assert.Equal(GameSettingsManager.GameModes.Standard, GameSettingsManager.gameMode);
        processor.ValidateDebugButtonInput(8);
        Assert.Equal(GameSettingsManager.GameModes.Debug, GameSettingsManager.gameMode);
    }
}
