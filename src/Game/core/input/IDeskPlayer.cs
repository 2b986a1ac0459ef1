namespace Vorax;

/// <summary>What the desk must know of the player whose head and hands it moves.</summary>
public interface IDeskPlayer
{
    IDeskGun? leftGun { get; }

    IDeskGun? rightGun { get; }

    /// <summary>The game turns the player; the mouse has to wait.</summary>
    bool isTurnedByGame { get; }

    /// <summary>A zip is left and allowed.</summary>
    bool hasZip { get; }

    bool isBlinking { get; }

    bool isSlowMotionActive { get; }

    /// <summary>The button that slows time is the booster's here, and who has no rope out may walk.</summary>
    bool hasBooster { get; }

    bool mayWalk { get; }

    /// <summary>Where the player aims, through the middle of the view.</summary>
    Vector3 FindAimPoint();
}
