// One piece of a ribbon for each instance, with the points before and after it so that pieces join without a gap.
uniform mat4 _Projection;

layout(location = 0) in vec3 inBefore;
layout(location = 1) in vec4 inFrom; // place and width
layout(location = 2) in vec4 inTo;
layout(location = 3) in vec3 inAfter;
layout(location = 4) in vec4 inFromColor;
layout(location = 5) in vec4 inToColor;
layout(location = 6) in vec4 inKind; // metres along at both ends, look, glow

const float THINNEST = 1.4; // pixels; what is thinner fades instead, so that it does not flicker
const float ROPE = 3.0;
const float THICKEST_ROPE = 0.0075; // of the picture's height: where a rope passes the eye it must not bar the view

out vec4 color;
out vec3 position;
out float across;
out float along;
out float width;
out float strength; // 1 in the distance, less where a rope is held thin
flat out vec2 kind;

vec3 sideways(vec3 way, vec3 point)
{
    vec3 side = cross(way, _CameraPosition - point);
    float size = length(side);
    return size > 0.00001 ? side / size : vec3(0.0);
}

void main()
{
    bool isEnd = gl_VertexID > 1;
    across = float(gl_VertexID & 1) * 2.0 - 1.0;
    vec4 point = isEnd ? inTo : inFrom;
    vec3 way = isEnd ? inAfter - inFrom.xyz : inTo.xyz - inBefore;

    float depth = max((_ViewProjection * vec4(point.xyz, 1.0)).w, 0.0001);
    float metresPerPixel = depth * 2.0 / (_Projection[1][1] * _ScreenSize.y);
    width = max(point.w, metresPerPixel * THINNEST);
    color = isEnd ? inToColor : inFromColor;
    color.a *= sqrt(point.w / width);
    float shown = inKind.z == ROPE ? min(width, metresPerPixel * _ScreenSize.y * THICKEST_ROPE) : width;
    strength = shown / width;
    position = point.xyz + sideways(way, point.xyz) * (across * shown * 0.5);
    along = isEnd ? inKind.y : inKind.x;
    kind = inKind.zw;
    gl_Position = _ViewProjection * vec4(position, 1.0);
}
