using static Vorax.Places.MovingMiningLaser;

namespace Vorax.Places;

/// <summary>
/// Stands in a wave in place of an enemy and tells the arena's <see cref="MovingMiningLaser"/> what to do. Whatever is below 0
/// stays as it was.
/// </summary>
public sealed class MovingMiningLaserTrigger : Component, IPoolable, IPreloadablePrefab
{
    public enum MovingMiningLaserTriggerAction
    {
        NoChange = 0,
        Toggle = 1,
        Spawn = 2,
        Despawn = 3,
    }

    public enum MovingMiningLaserTriggerMode
    {
        NoChange = 0,
        Spirograph = 1,
        Straight = 2,
    }

    /// <summary>A change of form brings new beams, whatever this says.</summary>
    public MovingMiningLaserTriggerAction triggerAction;
    public MovingMiningLaserTriggerMode triggerMode;
    public Template? laserPrefab;
    public int laserCount = -1;
    public float laserSpawnRadius = -1;
    public float rotationSpeed = -1;
    public float subRadius = -1;
    public float subRotationSpeed = -1;
    public float subAngleOffset = -1;
    public float movementSpeed = -1;

    public void Initialize()
    {
        if (MovingMiningLaser.Instance is { } laser && IMatch.Now is { isActive: true })
        {
            ChangeSpeeds(laser);
            Act(laser, ChangeForm(laser) ? MovingMiningLaserTriggerAction.Spawn : triggerAction);
        }
        SimplePool.Despawn(Object);
    }

    public void Cleanup() { }

    public void Unload() { }

    private void ChangeSpeeds(MovingMiningLaser laser)
    {
        if (rotationSpeed >= 0)
            SetTurning(laser.Object, rotationSpeed);
        if (subRotationSpeed >= 0)
            laser.SetSubRotationSpeed(subRotationSpeed);
        if (movementSpeed >= 0)
            laser.SetMovementSpeed(movementSpeed);
    }

    private bool ChangeForm(MovingMiningLaser laser)
    {
        bool changed = triggerMode != MovingMiningLaserTriggerMode.NoChange;
        if (changed)
        {
            laser.movementMode = triggerMode == MovingMiningLaserTriggerMode.Straight
                ? MovingMiningLaserMode.Straight
                : MovingMiningLaserMode.Spirograph;
        }
        if (laserPrefab is not null)
        {
            laser.laserPrefab = laserPrefab;
            changed = true;
        }
        if (laserCount >= 0)
        {
            laser.laserCount = laserCount;
            changed = true;
        }
        return Set(ref laser.laserSpawnRadius, laserSpawnRadius)
            | Set(ref laser.subRadius, subRadius)
            | Set(ref laser.subAngleOffset, subAngleOffset)
            | changed;
    }

    private static bool Set(ref float value, float wanted)
    {
        if (wanted < 0)
            return false;
        value = wanted;
        return true;
    }

    private static void Act(MovingMiningLaser laser, MovingMiningLaserTriggerAction action)
    {
        if (action == MovingMiningLaserTriggerAction.Toggle)
            action = laser.lasersActive ? MovingMiningLaserTriggerAction.Despawn : MovingMiningLaserTriggerAction.Spawn;
        if (action == MovingMiningLaserTriggerAction.Spawn)
            laser.Spawn();
        else if (action == MovingMiningLaserTriggerAction.Despawn)
            laser.Despawn();
    }

    public Dictionary<Template, int> GetAllDependentPrefabsToPreload()
    {
        var map = new Dictionary<Template, int>();
        if (MovingMiningLaser.Instance is not { laserPrefab: { } beam } laser || laserCount <= 0)
            return map;
        foreach (var prefab in (ReadOnlySpan<Template?>)[beam, laser.prefabMovementControllerContainer, laser.prefabMovingLaserTarget, laser.prefabRotationalContainer])
        {
            if (prefab is not null)
                map[prefab] = laserCount;
        }
        if (beam.Specimen.GetInChildren<IPreloadablePrefab>(includeInactive: true) is { } part)
            PrefabPreloadUtility.AddToMap(map, part.GetAllDependentPrefabsToPreload());
        return map;
    }

    public GameObject GetGameObject() => Object;
}
