namespace Vorax.Engine;

/// <summary>A scene on its way. It comes up when it is built and its activation is allowed.</summary>
public sealed class SceneLoad
{
    /// <summary>What <see cref="Progress"/> shows when only the activation is missing.</summary>
    public const float Built = 0.9f;

    internal SceneLoad(string name) => Name = name;

    public string Name { get; }

    public float Progress { get; internal set; }

    public bool AllowActivation { get; set; } = true;

    /// <summary>True once the scene has come up or failed.</summary>
    public bool IsDone { get; internal set; }

    /// <summary>Why the scene could not be built; the old one stays then.</summary>
    public string? Error { get; internal set; }
}
