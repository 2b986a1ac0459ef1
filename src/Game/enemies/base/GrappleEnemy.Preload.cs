namespace Vorax.Enemies;

public partial class GrappleEnemy : IPreloadablePrefab
{
    private const int ShotsInTheAir = 10;

    /// <summary>Sparks that scripts of this enemy throw; only named here so that they wait in the pool.</summary>
    public Template? sparkEffectPrefab;

    /// <summary>What else it brings into play.</summary>
    public List<Template> dependentPrefabsToPreload { get; } = [];

    public GameObject GetGameObject() => Object;

    public virtual Dictionary<Template, int> GetAllDependentPrefabsToPreload()
    {
        var map = new Dictionary<Template, int>();
        foreach (var template in dependentPrefabsToPreload)
            AddToMap(map, template, 1);
        AddToMap(map, spawnEffectPrefab, 1);
        AddToMap(map, deathEffectPrefab, 1);
        AddToMap(map, sparkEffectPrefab, 1);
        AddToMap(map, killSpherePrefab, 1);
        AddToMap(map, startingShield, 1);
        AddEnemiesIn(map, startingShield, exceptRoot: true);

        var launchers = new List<LauncherController>();
        Object.GetAllInChildren(launchers, includeInactive: true);
        foreach (var launcher in launchers)
        {
            AddToMap(map, launcher.projectileSettings.prefab, ShotsInTheAir);
            AddEnemiesIn(map, launcher.projectileSettings.prefab, exceptRoot: false);
        }

        var carried = new List<Gun>();
        Object.GetAllInChildren(carried, includeInactive: true);
        foreach (var gun in carried)
        {
            AddToMap(map, gun.gunData.muzzleFlashPrefab, gun.gunBarrelTransforms.Count + 1);
            AddToMap(map, gun.gunData.bulletTrailPrefab, ShotsInTheAir);
        }
        return map;
    }

    protected static void AddToMap(Dictionary<Template, int> map, Template? template, int count)
    {
        if (template is not null)
            map[template] = map.GetValueOrDefault(template) + count;
    }

    private static void AddEnemiesIn(Dictionary<Template, int> map, Template? template, bool exceptRoot)
    {
        if (template is null)
            return;
        var inside = new List<GrappleEnemy>();
        template.Specimen.GetAllInChildren(inside, includeInactive: true);
        foreach (var enemy in inside)
        {
            if (!exceptRoot || enemy.Object != template.Specimen)
                PrefabPreloadUtility.AddToMap(map, enemy.GetAllDependentPrefabsToPreload());
        }
    }
}
