namespace Vorax.Campaign;

/// <summary>Lets its object, with all managers on it and below it, live on through every change of scenes.</summary>
public sealed class PersistentSystems : Singleton<PersistentSystems>
{
    protected override void Initialize() => Object.KeepAcrossScenes();
}
