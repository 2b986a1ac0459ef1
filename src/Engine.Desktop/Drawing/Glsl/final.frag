#version 330 core

uniform sampler2D scene;
uniform sampler2D bloom;
uniform vec4 _ScreenSize;
uniform float exposure;
uniform float bloomAmount;
uniform float vignette;
uniform vec4 edgeColor;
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

// Leaves colours as they are up to the last fifth, then bends them so that the brightest turn white instead of flat.
vec3 toScreen(vec3 color)
{
    const float start = 0.76;
    const float room = 1.0 - start;
    float peak = max(color.r, max(color.g, color.b));
    if (peak < start)
        return color;
    float bent = 1.0 - room * room / (peak + room - start);
    return mix(color * (bent / peak), vec3(bent), 1.0 - 1.0 / (0.12 * (peak - bent) + 1.0));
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

// Maps brightness onto the colours of the filter.
vec3 filtered(vec3 color)
{
    color *= exp2(_ColorFilterExposure * min(_ColorFilterAmount, 1.0));
    float brightness = sqrt(clamp(dot(color, vec3(0.2126, 0.7152, 0.0722)), 0.0, 1.0));
    vec3 mapped = gradient(pow(brightness, max(_GradientMapPower, 0.01)));
    return mix(color, mapped, clamp(_GradientMapAmount * _ColorFilterAmount, 0.0, 1.0));
}

vec3 toStored(vec3 linear)
{
    return mix(linear * 12.92, 1.055 * pow(linear, vec3(1.0 / 2.4)) - 0.055, step(0.0031308, linear));
}

void main()
{
    vec2 fromMiddle = place * 2.0 - 1.0;
    float corner = dot(fromMiddle, fromMiddle) * 0.5;

    vec3 color = texture(scene, place).rgb;
    if (speed > 0.0)
    {
        vec2 pull = fromMiddle * (corner * speed * 0.03);
        color = (color + texture(scene, place - pull * 0.5).rgb + texture(scene, place - pull).rgb) / 3.0;
    }
    color = color * exposure + texture(bloom, place).rgb * bloomAmount;
    color = toScreen(color);
    if (_ColorFilterAmount > 0.0)
        color = filtered(color);
    color *= 1.0 - vignette * corner * corner;
    color = mix(color, edgeColor.rgb, edgeColor.a * smoothstep(0.15, 1.0, corner));
    color = mix(color, fade.rgb, fade.a);

    // A trace of noise hides the steps in dark gradients.
    float noise = fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(0.06711056, 0.00583715)))) - 0.5;
    result = vec4(toStored(clamp(color, 0.0, 1.0)) + noise / 255.0, 1.0);
}
