#version 330 core

// Half the size; the first time only what shines is kept.
uniform sampler2D source;
uniform vec2 texel;
uniform float threshold;

in vec2 place;
out vec4 result;

// One pixel that a glint hits for a single frame must not light up half the view.
const float BRIGHTEST = 64.0;

vec3 shining(vec3 color)
{
    // What is endless or no number, and so not below anything, would spread over all that the glow reaches.
    if (!(color.r + color.g + color.b < 100000.0))
        return vec3(0.0);
    float strongest = max(color.r, max(color.g, color.b));
    return color * (clamp(strongest - threshold, 0.0, BRIGHTEST) / max(strongest, 0.0001));
}

void main()
{
    vec3 sum = vec3(0.0);
    sum += shining(texture(source, place + texel * vec2(-1.0, -1.0)).rgb);
    sum += shining(texture(source, place + texel * vec2(1.0, -1.0)).rgb);
    sum += shining(texture(source, place + texel * vec2(-1.0, 1.0)).rgb);
    sum += shining(texture(source, place + texel * vec2(1.0, 1.0)).rgb);
    result = vec4(sum * 0.25, 1.0);
}
