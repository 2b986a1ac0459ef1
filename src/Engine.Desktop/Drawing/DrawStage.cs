namespace Vorax.Engine.Desktop;

/// <summary>When a pass has its turn.</summary>
public enum DrawStage
{
    /// <summary>In the world, after all meshes: light above 1 glows, what stands before it hides it, nothing writes depth.</summary>
    World,

    /// <summary>
    /// Before all that stands in the world, such as menus: sharp however small the world is drawn. <see cref="Frame.IsFinished"/>
    /// tells whether its light still goes through the picture's finish or meets the screen as it is.
    /// </summary>
    Front,

    /// <summary>Over the finished picture, in the colours of the screen.</summary>
    Screen,
}
