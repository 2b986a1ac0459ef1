namespace Vorax;

/// <summary>What the desk must know of the gun in a hand to press its buttons at the right moment.</summary>
public interface IDeskGun
{
    /// <summary>A grip pressed now would throw the hook.</summary>
    bool CanHook { get; }

    bool IsAimingAtHookPoint { get; }

    /// <summary>Where the hook is that this gun threw; none while the gun holds it.</summary>
    Vector3? HookPosition { get; }

    /// <summary>The hook bit and the hand hangs on it.</summary>
    bool IsHanging { get; }

    /// <summary>A zip button pressed now would begin to aim.</summary>
    bool CanAimZip { get; }

    bool IsAimingZip { get; }

    /// <summary>The zip that is being aimed has found a target.</summary>
    bool HasZipTarget { get; }

    /// <summary>The weapon charges or detonates while its hand hangs on a rope.</summary>
    bool UsesTriggerWhileHanging { get; }

    /// <summary>The weapon was picked up and can be dropped.</summary>
    bool CanBeDropped { get; }

    /// <summary>How the barrel is turned within the hand.</summary>
    Quaternion BarrelTurn { get; }
}
