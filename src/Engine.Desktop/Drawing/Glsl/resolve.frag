#version 330 core

// Several samples to one. Bright ones count less, or an edge between light and dark would stay jagged.
uniform sampler2DMS source;
uniform float _Samples;

out vec4 result;

void main()
{
    vec4 sum = vec4(0.0);
    float weights = 0.0;
    for (int i = 0; i < int(_Samples); i++)
    {
        vec4 one = texelFetch(source, ivec2(gl_FragCoord.xy), i);
        // One that is endless or no number, and so not below anything, must not cost the others.
        if (!(one.r + one.g + one.b < 100000.0))
            continue;
        float weight = 1.0 / (1.0 + max(one.r, max(one.g, one.b)));
        sum += one * weight;
        weights += weight;
    }
    result = sum / max(weights, 0.00001);
}
