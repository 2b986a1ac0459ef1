namespace Vorax;

/// <summary>What the desk must know of the gun in a hand to press its buttons at the right moment.</summary>
public interface IDeskGun
{
    /// <summary>A grip pressed now would throw the hook.</summary>
    bool canHook { get; }

    bool isAimingAtHookPoint { get; }

    /// <summary>Where the hook is that this gun threw; none while the gun holds it.</summary>
    Vector3? hookPosition { get; }

    /// <summary>The hook bit and the hand hangs on it.</summary>
    bool isHanging { get; }

    /// <summary>A zip button pressed now would begin to aim.</summary>
    bool canAimZip { get; }

    bool IsAimingZip { get; }

    /// <summary>The zip that is being aimed has found a target.</summary>
    bool hasZipTarget { get; }

    /// <summary>The weapon charges or detonates while its hand hangs on a rope.</summary>
    bool usesTriggerWhileHanging { get; }

    /// <summary>The weapon was picked up and can be dropped.</summary>
    bool canBeDropped { get; }

    /// <summary>How the barrel is turned within the hand.</summary>
    Quaternion barrelTurn { get; }

    /// <summary>Lets the player hear that he has no zip left.</summary>
    void RefuseZip();
}
