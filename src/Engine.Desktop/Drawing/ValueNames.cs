namespace Vorax.Engine.Desktop;

/// <summary>
/// Uniforms that the renderer keeps up to date for every program that declares them, besides all of
/// <see cref="Drawing.Globals"/>.
/// </summary>
internal static class ValueNames
{
    /// <summary>mat4</summary>
    public static readonly ValueName View = "_View";

    /// <summary>mat4</summary>
    public static readonly ValueName Projection = "_Projection";

    /// <summary>mat4</summary>
    public static readonly ValueName ViewProjection = "_ViewProjection";

    /// <summary>vec3</summary>
    public static readonly ValueName CameraPosition = "_CameraPosition";

    /// <summary>vec4: width, height, 1 / width, 1 / height, in pixels.</summary>
    public static readonly ValueName ScreenSize = "_ScreenSize";

    /// <summary>vec2: game seconds and real seconds.</summary>
    public static readonly ValueName Time = "_Time";

    /// <summary>vec2: nearest and farthest depth of the camera.</summary>
    public static readonly ValueName DepthRange = "_DepthRange";

    /// <summary>sampler2D: depth of what solid things show, for passes in the world.</summary>
    public static readonly ValueName SceneDepth = "_SceneDepth";
}
