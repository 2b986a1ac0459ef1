#version 330 core

// Whether this form of the code smears and filters at all.
#include form

uniform sampler2D scene;
uniform sampler2D bloom;
uniform vec4 _ScreenSize;
uniform float exposure;
uniform float bloomAmount;
uniform float vignette;
uniform vec4 edgeColor;
uniform vec2 edgeSide;
uniform float edgeCoverage;
uniform vec4 fade;
uniform float speed;

uniform vec4 _GradientMap0;
uniform vec4 _GradientMap1;
uniform vec4 _GradientMap2;
uniform vec4 _GradientMap3;
uniform vec4 _GradientMap4;
uniform vec4 _GradientMap5;
uniform float _GradientMapPower;
uniform float _GradientMapAmount;
uniform float _ColorFilterExposure;
uniform float _ColorFilterAmount;

in vec2 place;
out vec4 result;

// Leaves light as it is up to three quarters and bends what is above, so that it never reaches 1.
vec3 bent(vec3 light)
{
    const float start = 0.76;
    const float room = 1.0 - start;
    return mix(light, 1.0 - room * room / (max(light, start) + room - start), step(start, light));
}

// Bright colours stay themselves, turn a little warmer, and only the brightest go white.
vec3 toScreen(vec3 color)
{
    float peak = max(color.r, max(color.g, color.b));
    float top = bent(vec3(peak)).x;
    vec3 shown = mix(color * (top / max(peak, 0.0001)), bent(color), 0.4);
    return mix(vec3(top), shown, 1.0 / (0.04 * max(peak - top, 0.0) + 1.0));
}

vec3 gradient(float at)
{
    at = clamp(at, 0.0, 1.0) * 5.0;
    vec3 color = mix(_GradientMap0.rgb, _GradientMap1.rgb, clamp(at, 0.0, 1.0));
    color = mix(color, _GradientMap2.rgb, clamp(at - 1.0, 0.0, 1.0));
    color = mix(color, _GradientMap3.rgb, clamp(at - 2.0, 0.0, 1.0));
    color = mix(color, _GradientMap4.rgb, clamp(at - 3.0, 0.0, 1.0));
    return mix(color, _GradientMap5.rgb, clamp(at - 4.0, 0.0, 1.0));
}

// Maps brightness onto the colours of the filter, save for what keeps its own.
vec3 filtered(vec3 color, float share)
{
    color *= exp2(_ColorFilterExposure * min(_ColorFilterAmount, 1.0));
    float brightness = sqrt(clamp(dot(color, vec3(0.2126, 0.7152, 0.0722)), 0.0, 1.0));
    vec3 mapped = gradient(pow(brightness, max(_GradientMapPower, 0.01)));
    return mix(color, mapped, clamp(_GradientMapAmount * _ColorFilterAmount, 0.0, 1.0) * share);
}

// Close to the curve that screens expect, for a fraction of its price.
vec3 toStored(vec3 linear)
{
    vec3 half1 = sqrt(linear);
    vec3 half2 = sqrt(half1);
    vec3 half3 = sqrt(half2);
    return max(0.6620027 * half1 + 0.6841221 * half2 - 0.3235836 * half3 - 0.0225411 * linear, 0.0);
}

// Even noise from -0.5 to 0.5.
float grain(vec2 pixel)
{
    return fract(52.9829189 * fract(dot(pixel, vec2(0.06711056, 0.00583715)))) - 0.5;
}

// Smears light away from the middle, over so short a way that small things stay whole. The start differs from pixel to pixel, so that few steps look smooth.
vec3 pulled(vec3 color, vec2 way, float start)
{
    vec3 sum = color;
    for (int i = 0; i < 4; i++)
        sum += texture(scene, place - way * ((float(i) + start) * 0.25)).rgb;
    return sum * 0.2;
}

void main()
{
    float noise = grain(gl_FragCoord.xy);
    vec2 fromMiddle = place * 2.0 - 1.0;
    float corner = dot(fromMiddle, fromMiddle) * 0.5;

    vec4 seen = texelFetch(scene, ivec2(gl_FragCoord.xy), 0);
    vec3 color = seen.rgb;
    if (smears && corner * speed > 0.05)
        color = pulled(color, fromMiddle * (corner * speed * 0.02), noise + 0.5);
    color = color * exposure + texture(bloom, place).rgb * bloomAmount;
    color = toScreen(color);
    if (filters && _ColorFilterAmount > 0.0)
        color = filtered(color, seen.a);
    color *= 1.0 - vignette * corner * corner;
    float allRound = smoothstep((1.0 - edgeCoverage) * (1.0 - edgeCoverage), 1.0, corner);
    float edge = mix(allRound, smoothstep(0.45, 1.25, dot(fromMiddle, normalize(edgeSide + 1e-5))), length(edgeSide));
    color = mix(color, edgeColor.rgb, edgeColor.a * edge);
    color = mix(color, fade.rgb, fade.a);

    // A trace of noise hides the steps in dark gradients.
    result = vec4(toStored(clamp(color, 0.0, 1.0)) + noise / 255.0, 1.0);
}
