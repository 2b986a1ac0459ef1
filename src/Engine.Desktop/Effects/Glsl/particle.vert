uniform mat4 _View;
uniform mat4 _Projection;

uniform float _SoftensFlashes;

const float THINNEST = 3.0; // pixels across; what is thinner fades instead, so that it does not flicker

// Whoever is close to a blast must still see who comes next. Radius by distance: from here on fire and smoke pale, and here nothing is left.
const float WIDEST_WHOLE = 0.1;
const float WIDEST_SEEN = 0.38;
const vec2 SMALL = vec2(0.4, 1.0); // metres; what is smaller belongs to the player's own hands
const float LEFT_OF_FLASH = 0.12;

const float SPARK = 1.0;
const float RING = 3.0;
const float FLARE = 5.0;

layout(location = 0) in vec4 inPlace;   // and radius
layout(location = 1) in vec4 inColor;
layout(location = 2) in vec4 inStretch; // and angle
layout(location = 3) in vec4 inKind;    // look, glow, age, character

out vec2 place;    // -1 to 1 across, up to length in its long direction
out vec3 position;
out float depth;
flat out vec4 color;
flat out vec4 kind;
flat out float radius;
flat out float stretched;

float seenClose(float away)
{
    if (inKind.x == SPARK)
        return 1.0;
    if (inKind.x == RING)
        return 1.0 - smoothstep(0.3, 0.8, inPlace.w / away);
    float share = 1.0 - smoothstep(WIDEST_WHOLE, WIDEST_SEEN, inPlace.w / away);
    if (inKind.x == FLARE && _SoftensFlashes < 0.5)
        share = max(share, LEFT_OF_FLASH);
    return mix(1.0, share, smoothstep(SMALL.x, SMALL.y, inPlace.w));
}

void main()
{
    vec2 corner = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0 - 1.0;
    vec3 center = inPlace.xyz;
    float away = max((_ViewProjection * vec4(center, 1.0)).w, 0.0001);
    radius = max(inPlace.w, away * THINNEST / (_Projection[1][1] * _ScreenSize.y));
    vec3 right = vec3(_View[0][0], _View[1][0], _View[2][0]);
    vec3 up = vec3(_View[0][1], _View[1][1], _View[2][1]);
    vec3 toEye = normalize(_CameraPosition - center);
    vec3 seen = inStretch.xyz - toEye * dot(inStretch.xyz, toEye);
    float halfLength = length(seen);
    if (halfLength > radius * 0.01)
    {
        up = seen / halfLength;
        right = cross(up, toEye);
    }
    else
    {
        vec2 turn = vec2(cos(inStretch.w), sin(inStretch.w));
        vec3 turned = right * turn.x + up * turn.y;
        up = up * turn.x - right * turn.y;
        right = turned;
    }
    stretched = 1.0 + halfLength / max(radius, 0.00001);
    place = vec2(corner.x, corner.y * stretched);
    position = center + (right * place.x + up * place.y) * radius;
    color = inColor;
    color.a *= inPlace.w / max(radius, 0.00001) * seenClose(away);
    if (_SoftensFlashes > 0.5 && inPlace.w > SMALL.x)
        color.rgb /= max(max(color.r, max(color.g, color.b)), 1.0);
    kind = inKind;
    gl_Position = _ViewProjection * vec4(position, 1.0);
    depth = gl_Position.w;
}
