namespace Vorax;

/// <summary>Begins the scene anew, for whoever changes something in it and wants to see it.</summary>
public sealed class ResetLevel : Component
{
    public void RestartLevel() => World.Scenes.Load(World.Scenes.ActiveName);
}
