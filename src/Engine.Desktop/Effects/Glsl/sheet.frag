#version 330 core

uniform sampler2D _Letters;
uniform sampler2D picture;
uniform float reach;      // distance at which the values in _Letters end
uniform float isOnScreen; // colours leave as the screen wants them instead of as light

flat in vec4 size;
flat in vec4 shape;
flat in vec4 uvs;
flat in vec4 from;
flat in vec4 to;
flat in vec4 mixing;
flat in vec4 clip;
in vec2 place;
in vec2 onSheet;

out vec4 result;

const float BOX = 0.0;
const float ARC = 1.0;
const float LETTER = 2.0;
const float PICTURE = 3.0;
const float HEXAGON = 4.0;

float box(vec2 point, vec2 halfSize, float corner)
{
    vec2 beyond = abs(point) - halfSize + corner;
    return length(max(beyond, 0.0)) + min(max(beyond.x, beyond.y), 0.0) - corner;
}

// A hexagon that stands on a corner, given the way from its middle to a side.
float hexagon(vec2 point, float way, float corner)
{
    const vec3 k = vec3(-0.8660254, 0.5, 0.5773503);
    way -= corner;
    point = abs(point.yx);
    point -= 2.0 * min(dot(k.xy, point), 0.0) * k.xy;
    point -= vec2(clamp(point.x, -k.z * way, k.z * way), way);
    return length(point) * sign(point.y) - corner;
}

// How much of a pixel a band covers whose middle line is that far away.
float band(float away, float halfWidth, float pixel)
{
    float inner = max(away - pixel * 0.5, -halfWidth);
    float outer = min(away + pixel * 0.5, halfWidth);
    return clamp((outer - inner) / pixel, 0.0, 1.0);
}

float coverage(float distance, float line, float blur, float pixel)
{
    if (blur > 0.0)
    {
        float depth = line > 0.0 ? abs(distance + line * 0.5) - line * 0.5 : distance;
        float share = clamp((blur - depth) / (2.0 * blur), 0.0, 1.0);
        return share * share * (3.0 - 2.0 * share);
    }
    if (line > 0.0)
        return band(abs(distance + line * 0.5), line * 0.5, pixel);
    return clamp(0.5 - distance / pixel, 0.0, 1.0);
}

float letter(vec2 uv, float pixel)
{
    float away = (1.0 - texture(_Letters, uv).r) * reach;
    float halfWidth = shape.z * 0.5;
    float blur = shape.w;
    if (blur > 0.0)
    {
        float share = clamp(1.0 - (away - halfWidth) / blur, 0.0, 1.0);
        return share * share;
    }
    // Nothing is known beyond the reach: wide outlines of small letters end before it, else they fill their boxes.
    return band(away, min(halfWidth, max(reach - pixel * 0.5, 0.0)), pixel);
}

vec3 toScreen(vec3 light)
{
    light = clamp(light, 0.0, 1.0);
    vec3 stored = mix(light * 12.92, 1.055 * pow(light, vec3(1.0 / 2.4)) - 0.055, step(0.0031308, light));
    // A grain finer than the screen's steps keeps gradients from showing them.
    float grain = fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(0.06711056, 0.00583715))));
    return stored + (grain - 0.5) / 255.0;
}

void main()
{
    float pixel = (length(dFdx(place)) + length(dFdy(place))) * 0.5;
    if (any(lessThan(onSheet, clip.xy)) || any(greaterThan(onSheet, clip.zw)))
        discard;

    vec2 inside = place / size.xy * 0.5 + 0.5;
    vec2 uv = mix(uvs.xy, uvs.zw, inside);
    float covered;
    vec4 texel = vec4(1.0);
    if (shape.x == LETTER)
    {
        covered = letter(uv, pixel / size.z);
    }
    else if (shape.x == ARC)
    {
        float radius = length(place);
        covered = coverage(radius - size.x, size.w, shape.w, pixel);
        if (shape.z < 3.1415)
        {
            float beyond = abs(place.y) * cos(shape.z) - place.x * sin(shape.z);
            covered *= clamp(0.5 - beyond / pixel, 0.0, 1.0);
        }
    }
    else if (shape.x == HEXAGON)
    {
        covered = coverage(hexagon(place, size.x, size.z), size.w, shape.w, pixel);
    }
    else
    {
        vec2 upright = place;
        float lean = shape.x == BOX ? shape.z : 0.0;
        upright.x += lean * place.y;
        covered = coverage(box(upright, size.xy, size.z), size.w, shape.w, pixel * sqrt(1.0 + lean * lean));
        if (shape.x == PICTURE)
            texel = texture(picture, uv);
    }

    float share = mixing.x == 1.0 ? inside.x
        : mixing.x == 2.0 ? inside.y
        : mixing.x == 3.0 ? length(place / size.xy)
        : 0.0;
    vec4 color = mix(from, to, clamp(share, 0.0, 1.0)) * texel;
    vec3 light = isOnScreen > 0.0 ? toScreen(color.rgb) : color.rgb;
    float alpha = color.a * covered;
    result = vec4(light * alpha, alpha * (1.0 - mixing.y));
}
