uniform sampler2D _SceneDepth;
uniform vec2 _DepthRange;

in vec2 place;
in vec3 position;
in float depth;
flat in vec4 color;
flat in vec4 kind;
flat in float radius;
flat in float stretched;

out vec4 result;

const float GLOW = 0.0;
const float SPARK = 1.0;
const float DISC = 2.0;
const float RING = 3.0;
const float SMOKE = 4.0;
const float FLARE = 5.0;
const float SHARD = 6.0;

float chance(vec2 cell)
{
    return fract(sin(dot(cell, vec2(127.1, 311.7))) * 43758.5453);
}

float noise(vec2 at)
{
    vec2 cell = floor(at);
    vec2 share = fract(at);
    share = share * share * (3.0 - 2.0 * share);
    return mix(
        mix(chance(cell), chance(cell + vec2(1.0, 0.0)), share.x),
        mix(chance(cell + vec2(0.0, 1.0)), chance(cell + vec2(1.0, 1.0)), share.x),
        share.y);
}

// Where solid things stand close behind, it thins out instead of being cut.
float clearance()
{
    float stored = texture(_SceneDepth, gl_FragCoord.xy * _ScreenSize.zw).r * 2.0 - 1.0;
    float near = _DepthRange.x;
    float far = _DepthRange.y;
    float behind = 2.0 * near * far / (far + near - stored * (far - near));
    float soft = max(radius, 0.05);
    return clamp((behind - depth) / soft, 0.0, 1.0) * clamp((depth - near) / soft, 0.0, 1.0);
}

void main()
{
    // A stretched one is a capsule: its ends stay as round as they were.
    float beyond = max(abs(place.y) - (stretched - 1.0), 0.0);
    float away = length(vec2(place.x, beyond));
    float pixel = max(fwidth(place.x), 0.0001);
    vec3 light = color.rgb;
    float alpha;
    if (kind.x == SPARK)
    {
        float taper = 1.0 - pow(abs(place.y) / stretched, 2.0);
        float thin = abs(place.x) / max(taper, 0.001);
        float core = smoothstep(0.5, 0.1, thin) * taper;
        float halo = pow(max(1.0 - thin, 0.0), 2.0) * taper;
        light = mix(light, vec3(max(light.r, max(light.g, light.b))), core * 0.7);
        alpha = max(core, halo * 0.5);
    }
    else if (kind.x == DISC)
    {
        alpha = clamp((1.0 - away) / pixel, 0.0, 1.0);
    }
    else if (kind.x == RING)
    {
        float line = mix(0.16, 0.02, kind.z);
        alpha = smoothstep(line + pixel, line * 0.2, abs(away - 1.0 + line + pixel));
    }
    else if (kind.x == SMOKE)
    {
        vec2 at = place * 1.6 + kind.w * 57.0;
        float cloud = noise(at) * 0.6 + noise(at * 2.3 + kind.z * 1.5) * 0.4;
        float body = 1.0 - away * away;
        alpha = smoothstep(0.05 + kind.z * 0.45, 0.75 + kind.z * 0.2, body * (0.55 + cloud)) ;
    }
    else if (kind.x == FLARE)
    {
        vec2 ray = abs(place);
        float star = 0.035 / (ray.x * ray.y * 6.0 + 0.035);
        alpha = star * pow(max(1.0 - away, 0.0), 1.5) + pow(max(1.0 - away * 2.2, 0.0), 2.0);
    }
    else if (kind.x == SHARD)
    {
        // A triangle that turns over as it flies.
        float squeeze = cos(kind.z * (8.0 + 20.0 * kind.w) + kind.w * 40.0);
        vec2 at = vec2(place.x / max(abs(squeeze), 0.15), place.y);
        float inside = min(at.y + 0.5, 0.5 - at.y * 0.5 - abs(at.x) * 0.9);
        alpha = clamp(inside / pixel, 0.0, 1.0);
        light *= 0.55 + 0.45 * squeeze;
    }
    else if (kind.x == GLOW)
    {
        float body = max(1.0 - away, 0.0);
        alpha = body * body * (0.4 + 0.6 * body);
    }
    else
    {
        alpha = clamp((0.7 - max(abs(place.x), abs(place.y))) / pixel, 0.0, 1.0);
    }
    alpha *= color.a * clearance();
    vec3 clear = throughFog(light, position, 1.0) - (kind.y > 0.5 ? throughFog(vec3(0.0), position, 1.0) : vec3(0.0));
    result = vec4(clear * alpha, alpha * (1.0 - kind.y));
}
