uniform vec4 _AmbientTop;
uniform vec4 _AmbientBottom;
uniform vec4 _RimColor;
uniform float _GlowCount;
uniform mat4 _GlowPlaces; // place and 1 / squared range in each column
uniform mat4 _GlowColors;
uniform mat4 _ShadowMatrix;
uniform sampler2DShadow _ShadowMap;

// Only from inside a triangle: near the eye, what is carried on beyond its edge grows without end.
centroid in vec3 position;
centroid in vec3 normal;
centroid in vec3 local;
centroid in vec4 color;
centroid in vec2 uv;

// Also from beyond a triangle's edge, so that neighbours on the screen always tell its slope; from the camera.
in vec3 onPlane;

out vec4 result;

const float BRIGHTEST = 64.0; // that a mesh is painted

struct Point
{
    vec3 position; // in the world
    vec3 normal;
    vec3 local;    // in the mesh
    vec3 view;     // towards the camera
    vec4 color;    // of the mesh
    vec2 uv;
};

struct Surface
{
    vec3 color;    // under light
    vec3 emission; // light of its own
    vec4 overlay;  // covers colour and light by its opacity
    float alpha;
    float fog;     // share of the fog that it takes
    float accent;  // share of its colour that the colour filter leaves alone
    vec3 normal;
};

// The way a triangle faces, after whatever has moved its corners; upwards rather than downwards.
vec3 facet()
{
    vec3 across = cross(dFdx(onPlane), dFdy(onPlane));
    float size = length(across);
    return size > 0.0 && size < 1e15 ? across * (across.y < 0.0 ? -1.0 : 1.0) / size : vec3(0.0, 1.0, 0.0);
}

#include values
#include body

float sunReaches(vec3 place, vec3 facing)
{
    vec3 at = (_ShadowMatrix * vec4(place + facing * 0.25, 1.0)).xyz;
    vec2 fromMiddle = abs(at.xy - 0.5) * 2.0;
    float edge = max(fromMiddle.x, fromMiddle.y);
    if (edge >= 1.0 || at.z >= 1.0)
        return 1.0;
    // Two looks tell light from shade; only at the edge between them it takes more to hide the pixels of the map.
    vec2 step = vec2(1.0, 0.4) / textureSize(_ShadowMap, 0);
    float lit = texture(_ShadowMap, at + vec3(step, 0.0)) + texture(_ShadowMap, at - vec3(step, 0.0));
    if (lit > 0.0 && lit < 2.0)
        lit += texture(_ShadowMap, at + vec3(-step.y, step.x, 0.0)) + texture(_ShadowMap, at + vec3(step.y, -step.x, 0.0));
    else
        lit *= 2.0;
    lit *= 0.25;
    return mix(lit, 1.0, smoothstep(0.8, 1.0, edge));
}

vec3 glows(vec3 place, vec3 facing)
{
    vec3 sum = vec3(0.0);
    for (int i = 0; i < int(_GlowCount); i++)
    {
        vec3 way = _GlowPlaces[i].xyz - place;
        float squared = dot(way, way);
        float near = 1.0 - squared * _GlowPlaces[i].w;
        // Wraps around a little: a glow is no point.
        if (near > 0.0)
            sum += _GlowColors[i].rgb * (near * near * max(dot(facing, way) * inversesqrt(squared) * 0.7 + 0.3, 0.0));
    }
    return sum;
}

vec3 light(Point p, Surface s)
{
    float facing = max(dot(s.normal, _MainLightDirection), 0.0);
    vec3 sum = mix(_AmbientBottom.rgb, _AmbientTop.rgb, s.normal.y * 0.5 + 0.5);
    if (facing > 0.0)
        sum += _MainLightColor.rgb * (facing * sunReaches(p.position, s.normal));
    sum += glows(p.position, s.normal);
    float edge = 1.0 - max(dot(s.normal, p.view), 0.0);
    // Ground seen flat is all edge; it would shine from end to end.
    float upright = 1.0 - 0.8 * max(s.normal.y, 0.0) * s.normal.y;
    return s.color * sum + _RimColor.rgb * (edge * edge * edge * upright);
}

void main()
{
    Point p;
    p.position = position;
    p.normal = normalize(gl_FrontFacing ? normal : -normal);
    p.local = local;
    p.view = normalize(_CameraPosition - position);
    p.color = clamp(color, 0.0, BRIGHTEST);
    p.uv = uv;

    Surface s;
    s.color = p.color.rgb;
    s.emission = vec3(0.0);
    s.overlay = vec4(0.0);
    s.alpha = 1.0;
    s.fog = 1.0;
    s.accent = 0.0;
    s.normal = p.normal;
    surface(p, s);

    #include shade
}
