// Hotter light: brighter, and paler the way glowing things are, orange over yellow to white.
vec3 heated(vec3 light, float heat)
{
    float peak = max(max(light.r, light.g), max(light.b, 0.0001));
    return peak * pow(max(light, vec3(0.0)) / peak, vec3(1.0 - 0.7 * heat));
}

// What only adds light must not add the fog's own.
vec4 seenThroughFog(vec3 light, float alpha, vec3 position, float glow)
{
    vec3 seen = throughFog(light, position, 1.0) - (glow > 0.5 ? throughFog(vec3(0.0), position, 1.0) : vec3(0.0));
    return vec4(seen * alpha, alpha * (1.0 - glow));
}
