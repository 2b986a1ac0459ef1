#version 330 core

// Takes the steps out of edges that were drawn with a single sample.
uniform sampler2D source;
uniform vec4 _ScreenSize;

in vec2 place;
out vec4 result;

vec3 seen(vec2 pixels)
{
    return texture(source, place + pixels * _ScreenSize.zw).rgb;
}

float brightness(vec2 pixels)
{
    return dot(seen(pixels), vec3(0.3, 0.55, 0.15));
}

void main()
{
    // Each look takes in the four pixels around a corner.
    float a = brightness(vec2(-0.5, -0.5));
    float b = brightness(vec2(0.5, -0.5));
    float c = brightness(vec2(-0.5, 0.5));
    float d = brightness(vec2(0.5, 0.5));
    vec2 rise = vec2(b + d - a - c, c + d - a - b);
    float steepness = length(rise);
    // Whoever blurs along an edge only mixes its steps.
    vec2 along = vec2(-rise.y, rise.x) / max(steepness, 0.0001);
    float blur = 0.85 * smoothstep(0.04, 0.16, steepness);
    // Most pixels lie at no edge and need only the first look. Drivers without a graphics card leave a loop early, but work
    // through both sides of a branch.
    int looks = blur > 0.0 ? 5 : 1;
    int look = 0;
    float way = 0.0;
    float weight = 1.0 - blur;
    vec3 sum = vec3(0.0);
    do
    {
        sum += weight * textureLod(source, place + along * way * _ScreenSize.zw, 0.0).rgb;
        weight = blur * 0.25;
        way = look == 0 ? 0.6 : look == 2 ? 1.6 : -way;
        look++;
    }
    while (look < looks);
    result = vec4(sum, 1.0);
}
