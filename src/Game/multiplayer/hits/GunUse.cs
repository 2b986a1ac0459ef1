namespace Vorax.Multiplayer;

/// <summary>What a player does with a gun that is no pistol.</summary>
public enum GunUse : byte
{
    /// <summary>Something leaves it that flies by itself.</summary>
    Throw = 0,

    /// <summary>What he has thrown goes off.</summary>
    SetOff = 1,

    /// <summary>A beam stands before it, until he lets go.</summary>
    Hold = 2,
    LetGo = 3,

    /// <summary>What it has gathered leaves it at once. From now on it gathers anew.</summary>
    Release = 4,

    /// <summary>It begins to gather, which all may see.</summary>
    Gather = 5,
}
