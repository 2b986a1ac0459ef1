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
        float thickness = 0.35 * taper;
        float side = abs(place.x);
        float core = clamp((min(side + pixel * 0.5, thickness) - max(side - pixel * 0.5, -thickness)) / pixel, 0.0, 1.0);
        float halo = pow(max(1.0 - side / max(taper, 0.001), 0.0), 2.0) * taper;
        light = heated(light, core);
        alpha = max(core, halo * 0.4);
    }
    else if (kind.x == DISC)
    {
        alpha = clamp((1.0 - away) / pixel, 0.0, 1.0);
    }
    else if (kind.x == RING)
    {
        // Sharp at its front, fading inwards, thinner the further it has come.
        float line = mix(0.5, 0.06, sqrt(kind.z));
        float behind = 1.0 - away;
        float front = clamp(behind / (pixel * 2.0), 0.0, 1.0);
        float tail = clamp(1.0 - behind / line, 0.0, 1.0);
        alpha = front * tail * tail;
        light = heated(light, tail * tail);
    }
    else if (kind.x == SMOKE)
    {
        // A puff with a clear outline that is eaten from its edge inwards; light from above shapes it.
        vec2 at = place * 1.5 + kind.w * 57.0;
        float cloud = noise(at) * 0.6 + noise(at * 2.1 + 9.0) * 0.3 + noise(at * 4.3) * 0.1;
        float left = 1.0 - away - (cloud - 0.35) * 0.9 - smoothstep(0.25, 1.0, kind.z) * 0.75;
        alpha = smoothstep(0.0, max(0.07, pixel * 1.5), left);
        vec3 bulge = vec3(place, sqrt(max(1.0 - dot(place, place), 0.0)));
        float lit = dot(bulge, vec3(0.25, 0.75, 0.6)) + (cloud - 0.5) * 1.1;
        float shade = smoothstep(0.15, 0.45, lit);
        float heat = clamp(max(light.r, max(light.g, light.b)) - 1.0, 0.0, 1.0);
        light = heated(light, heat * (0.35 + 0.5 * shade)) * (0.5 + 0.6 * shade);
    }
    else if (kind.x == FLARE)
    {
        vec2 ray = abs(place);
        float star = 0.02 / (ray.x * ray.y * 6.0 + 0.02);
        float core = pow(max(1.0 - away * 1.8, 0.0), 3.0);
        alpha = star * pow(max(1.0 - away, 0.0), 1.5) + core;
        light = heated(light, core);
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
        alpha = body * body * (0.3 + 0.7 * body);
        light = heated(light, body * body);
    }
    else
    {
        alpha = clamp((0.7 - max(abs(place.x), abs(place.y))) / pixel, 0.0, 1.0);
    }
    alpha *= color.a * clearance();
    result = seenThroughFog(light, alpha, position, kind.y);
}
