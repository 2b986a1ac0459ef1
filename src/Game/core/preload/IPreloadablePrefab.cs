namespace Vorax;

/// <summary>A part of a template that brings further templates into play, so that pools can be filled before the fight.</summary>
public interface IPreloadablePrefab
{
    /// <summary>A new map that the caller may change: how many of each may be in play for one of these.</summary>
    Dictionary<Template, int> GetAllDependentPrefabsToPreload();

    GameObject GetGameObject();
}
