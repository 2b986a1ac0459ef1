namespace Vorax.Multiplayer;

public enum Team
{
    Neutral = 0,
    Red = 1,
    Blue = 2,
}

/// <summary>A choice of teams: bit n stands for team n.</summary>
[Flags]
public enum TeamMask
{
    Neutral = 1 << Team.Neutral,
    Red = 1 << Team.Red,
    Blue = 1 << Team.Blue,
}
