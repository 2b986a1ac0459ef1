namespace Vorax;

/// <summary>What the desk must know of the player whose head and hands it moves.</summary>
public interface IDeskPlayer
{
    IDeskGun? LeftGun { get; }

    IDeskGun? RightGun { get; }

    /// <summary>The game turns the player; the mouse has to wait.</summary>
    bool IsTurnedByGame { get; }

    /// <summary>A zip is left and allowed.</summary>
    bool HasZip { get; }

    bool IsBlinking { get; }

    bool IsSlowMotionActive { get; }

    /// <summary>The button that slows time is the booster's here, and who has no rope out may walk.</summary>
    bool HasBooster { get; }

    bool MayWalk { get; }

    /// <summary>Where the player aims, through the middle of the view.</summary>
    Vector3 FindAimPoint(Pose eye);
}
