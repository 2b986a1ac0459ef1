namespace Vorax.Campaign;

/// <summary>A place that endless levels are played in.</summary>
public sealed class EndlessLevelDefinition
{
    public LevelData.LevelEnvironments levelEnvironment;
    public AudioManager.MusicEvents levelMusic;
    public List<EndlessLevelLayout> levelLayouts = [];
}
