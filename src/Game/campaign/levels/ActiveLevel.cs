namespace Vorax.Campaign;

/// <summary>What the campaign adds to <see cref="LevelSettings"/>.</summary>
public static class ActiveLevel
{
    extension(LevelSettings)
    {
        /// <summary>The level that is played next or now; none in the menu.</summary>
        public static LevelData? activeLevelData
        {
            get => World.Current.Shared<Choice>().Level;
            set => World.Current.Shared<Choice>().Level = value;
        }
    }

    private sealed class Choice
    {
        public LevelData? Level;
    }
}
