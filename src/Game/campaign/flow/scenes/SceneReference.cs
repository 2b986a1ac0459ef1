namespace Vorax.Campaign;

/// <summary>Names a scene.</summary>
public readonly record struct SceneReference(string scenePath);
