namespace Vorax.Engine.Desktop;

/// <summary>When a pass has its turn.</summary>
public enum DrawStage
{
    /// <summary>In the world, after all meshes: light above 1 glows, what stands before it hides it, nothing writes depth.</summary>
    World,

    /// <summary>Over the finished picture, in the colours of the screen.</summary>
    Screen,
}
