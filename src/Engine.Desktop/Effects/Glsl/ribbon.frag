in vec4 color;
in vec3 position;
in float across;
in float along;
in float width;
in float strength;
flat in vec2 kind;

out vec4 result;

const float SOFT = 0.0;
const float FLAT = 1.0;
const float BEAM = 2.0;
const float ROPE = 3.0;

const float TWIST = 9.0; // strands that pass in a metre of a rope 0.1 m wide

void main()
{
    float away = abs(across);
    float pixel = max(fwidth(across), 0.0001);
    float edge = clamp((1.0 - away) / pixel, 0.0, 1.0);
    vec3 light = color.rgb;
    float alpha = color.a;
    if (kind.x == SOFT)
    {
        float depth = 1.0 - away * away;
        alpha *= depth * depth;
    }
    else if (kind.x == BEAM)
    {
        float core = smoothstep(0.34, 0.16, away);
        float halo = pow(1.0 - away, 2.0);
        light = heated(light, core) * (halo * 0.5 + core);
        alpha *= max(halo, core);
    }
    else if (kind.x == ROPE)
    {
        float bulge = sqrt(max(1.0 - across * across, 0.0));
        float turns = along * TWIST * 0.1 / max(width, 0.02) + asin(clamp(across, -1.0, 1.0)) * 0.64;
        float fromSeam = abs(fract(turns) * 2.0 - 1.0);
        float seen = clamp(0.7 / fwidth(turns) - 1.0, 0.0, 1.0) * strength;
        float strand = mix(0.8, smoothstep(0.0, 0.5, fromSeam), seen);
        // Under tension light breaks out between the strands and runs along.
        float peak = max(light.r, max(light.g, light.b));
        float heat = clamp(peak - 0.8, 0.0, 1.0);
        float seam = mix(0.4, exp(-6.0 * fromSeam), seen);
        float pulse = pow(fract(along * 0.12 - _Time.x * 2.5), 12.0);
        vec3 surface = light / max(peak, 1.0) * (0.25 + 0.6 * bulge) * (0.4 + 0.6 * strand) * (1.0 - 0.55 * heat);
        light = surface + heated(light, 0.3 * seam) * heat * bulge * (seam + 0.1 + pulse);
        alpha *= edge * (0.35 + 0.65 * strength);
    }
    else
    {
        alpha *= edge;
    }
    result = seenThroughFog(light, alpha, position, kind.y);
}
