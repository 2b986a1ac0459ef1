#version 330 core

uniform mat4 _ViewProjection;
uniform vec3 _CameraPosition;
uniform vec4 _ScreenSize;
uniform vec2 _Time;      // game seconds, real seconds since the scene came up
uniform float _GameTime;

uniform vec4 _SkyTop;
uniform vec4 _SkyHorizon;
uniform vec4 _SkyBottom;
uniform float _SunSize;    // cosine of its radius; above 1 for none
uniform float _StarAmount;
uniform vec3 _MainLightDirection; // towards the sun
uniform vec4 _MainLightColor;

uniform float _FogLinearStart;
uniform float _FogLinearEnd;
uniform vec4 _FogLinearDefaultColor;
uniform float _FogHeightFactor1; // density at height 0, for each metre
uniform float _FogHeightFactor2; // how fast it thins with height, for each metre
uniform vec4 _FogHeightDefaultColor;
uniform vec4 _FogLightColor;
uniform float _FogLightExponent;

float towardsSun(vec3 direction)
{
    return pow(max(dot(direction, _MainLightDirection), 0.0), max(_FogLightExponent, 1.0));
}

// What the sky shows in a direction.
vec3 sky(vec3 direction)
{
    float up = direction.y;
    vec3 color = up > 0.0
        ? mix(_SkyTop.rgb, _SkyHorizon.rgb, exp(-5.0 * up))
        : mix(_SkyBottom.rgb, _SkyHorizon.rgb, exp(8.0 * up));
    return color + _FogLightColor.rgb * towardsSun(direction);
}

// How much of the light is lost in the ground fog on the way from the camera, over the whole way at once.
float groundFog(vec3 way, float metres)
{
    float rise = way.y * _FogHeightFactor2;
    float thinning = abs(rise) > 0.001 ? (1.0 - exp(-rise)) / rise : 1.0;
    float density = _FogHeightFactor1 * exp(-_FogHeightFactor2 * _CameraPosition.y);
    return 1.0 - exp(-density * thinning * metres);
}

vec3 throughFog(vec3 color, vec3 position, float share)
{
    vec3 way = position - _CameraPosition;
    float metres = length(way);
    vec3 glow = _FogLightColor.rgb * towardsSun(way / metres);
    float far = clamp((metres - _FogLinearStart) / max(_FogLinearEnd - _FogLinearStart, 0.01), 0.0, 1.0);
    color = mix(color, _FogHeightDefaultColor.rgb + glow, groundFog(way, metres) * share);
    return mix(color, _FogLinearDefaultColor.rgb + glow, far * far * share);
}

float starAt(vec3 direction)
{
    vec3 cell = floor(direction * 90.0);
    vec3 chance = fract(sin(vec3(dot(cell, vec3(12.99, 78.23, 37.72)), dot(cell, vec3(39.35, 11.14, 83.16)), dot(cell, vec3(73.16, 52.24, 9.15)))) * 43758.55);
    if (chance.x > 0.06)
        return 0.0;
    float away = length(direction * 90.0 - cell - 0.3 - 0.4 * chance);
    float twinkle = 0.7 + 0.3 * sin(_Time.y * (1.0 + chance.y * 3.0) + chance.z * 40.0);
    return max(1.0 - away * (4.0 + chance.y * 6.0), 0.0) * twinkle;
}

// The whole sky: stars, sun, and the ground fog before them.
vec3 distantSky(vec3 direction)
{
    vec3 color = sky(direction);
    if (_StarAmount > 0.0 && direction.y > 0.0)
        color += _StarAmount * starAt(direction) * smoothstep(0.0, 0.5, direction.y);
    if (_SunSize < 1.0)
        color = mix(color, _MainLightColor.rgb, smoothstep(_SunSize, mix(_SunSize, 1.0, 0.06), dot(direction, _MainLightDirection)));
    vec3 fog = _FogHeightDefaultColor.rgb + _FogLightColor.rgb * towardsSun(direction);
    return mix(color, fog, groundFog(direction * _FogLinearEnd, _FogLinearEnd));
}
