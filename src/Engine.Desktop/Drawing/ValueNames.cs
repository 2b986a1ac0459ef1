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

    /// <summary>vec2: game seconds and real seconds since the scene came up.</summary>
    public static readonly ValueName Time = "_Time";

    /// <summary>vec2: nearest and farthest depth of the camera.</summary>
    public static readonly ValueName DepthRange = "_DepthRange";

    /// <summary>float: samples for each pixel of the scene.</summary>
    public static readonly ValueName Samples = "_Samples";

    /// <summary>sampler2D: depth of what solid things show, for passes in the world.</summary>
    public static readonly ValueName SceneDepth = "_SceneDepth";

    /// <summary>float: 1 where nothing that goes off may light up the whole picture.</summary>
    public static readonly ValueName SoftensFlashes = "_SoftensFlashes";

    /// <summary>vec3: towards the sun.</summary>
    public static readonly ValueName SunDirection = "_MainLightDirection";

    /// <summary>vec4</summary>
    public static readonly ValueName SunColor = "_MainLightColor";

    /// <summary>float: how many glows there are, 4 at most.</summary>
    public static readonly ValueName GlowCount = "_GlowCount";

    /// <summary>mat4: place and 1 / squared range of the strongest glows, one in each column.</summary>
    public static readonly ValueName GlowPlaces = "_GlowPlaces";

    /// <summary>mat4</summary>
    public static readonly ValueName GlowColors = "_GlowColors";

    /// <summary>mat4: from the world to places on the map of shadows.</summary>
    public static readonly ValueName ShadowMatrix = "_ShadowMatrix";

    /// <summary>float: metres that a pixel of a picture 2160 high covers at one metre.</summary>
    public static readonly ValueName PixelSize = "_PixelSize";
}
