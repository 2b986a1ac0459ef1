namespace Vorax;

/// <summary>How far a fight with a boss has come. The music follows this state.</summary>
public static class BossPhase
{
    public const string Group = "Boss_Phase";

    public const string Hunt = "hunt";
    public const string Wounded = "wounded";
    public const string Last = "last";

    /// <summary>He is beaten: the music takes its leave and ends.</summary>
    public const string Fall = "fall";
}
