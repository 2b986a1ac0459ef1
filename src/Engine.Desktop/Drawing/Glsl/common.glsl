#version 330 core

uniform mat4 _ViewProjection;
uniform vec3 _CameraPosition;
uniform vec4 _ScreenSize;
uniform vec2 _Time;

uniform vec4 _SkyTop;
uniform vec4 _SkyHorizon;
uniform vec4 _SkyBottom;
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

// The sky with the ground fog before it.
vec3 distantSky(vec3 direction)
{
    vec3 fog = _FogHeightDefaultColor.rgb + _FogLightColor.rgb * towardsSun(direction);
    return mix(sky(direction), fog, groundFog(direction * _FogLinearEnd, _FogLinearEnd));
}
