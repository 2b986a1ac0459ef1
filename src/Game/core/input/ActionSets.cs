namespace Vorax;

/// <summary>Where an action counts. Two actions may share a key when they never count in the same place.</summary>
[Flags]
public enum ActionSets
{
    Campaign = 1,
    Online = 2,
    Menu = 4,
    Play = Campaign | Online,
    Everywhere = Play | Menu,
}

public static class PlayerActionSets
{
    public static ActionSets Sets(this PlayerAction action) => action switch
    {
        PlayerAction.SlowMotion or PlayerAction.Bomb => ActionSets.Campaign,
        PlayerAction.Pause => ActionSets.Everywhere,
        // Lists roll by the stick that looks. All its ways go together, or exchanged sticks would share a menu's directions.
        >= PlayerAction.LookUp and <= PlayerAction.LookRight => ActionSets.Everywhere,
        PlayerAction.Boost or PlayerAction.Answer or PlayerAction.Talk => ActionSets.Online,
        >= PlayerAction.WalkForward and <= PlayerAction.WalkRight => ActionSets.Online,
        >= PlayerAction.MenuPoint => ActionSets.Menu,
        _ => ActionSets.Play,
    };
}
