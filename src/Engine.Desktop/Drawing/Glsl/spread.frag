#version 330 core

// Twice the size, smoothed; added to what the larger picture holds.
uniform sampler2D source;
uniform vec2 texel;
uniform float share;

in vec2 place;
out vec4 result;

void main()
{
    vec3 sum = texture(source, place).rgb * 2.0;
    sum += texture(source, place + texel * vec2(-1.0, 0.0)).rgb;
    sum += texture(source, place + texel * vec2(1.0, 0.0)).rgb;
    sum += texture(source, place + texel * vec2(0.0, -1.0)).rgb;
    sum += texture(source, place + texel * vec2(0.0, 1.0)).rgb;
    result = vec4(sum / 6.0 * share, 1.0);
}
