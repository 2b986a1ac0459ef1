// One record for each object: three columns of its place in the world, then its values.
uniform samplerBuffer _Instances;
uniform int firstTexel;
uniform int recordLength;
uniform float _PixelSize; // of a picture 2160 high, at one metre

layout(location = 0) in vec3 inPosition;
layout(location = 1) in vec3 inNormal;
layout(location = 2) in vec3 inHull;
layout(location = 3) in vec4 inColor;
layout(location = 4) in vec2 inUv;

struct Vertex
{
    vec3 position; // in the world
    vec3 normal;
    vec3 hull;     // outwards where faces meet, long enough to move all of them by one
    vec3 local;    // in the mesh
    vec3 origin;   // the object's place in the world
    vec4 color;
    vec2 uv;
};

// Where a vertex goes when its form grows by so many pixels.
vec3 grown(Vertex v, float pixels)
{
    vec3 ahead = vec3(_ViewProjection[0].w, _ViewProjection[1].w, _ViewProjection[2].w);
    float depth = dot(ahead, v.position - _CameraPosition);
    vec3 aside = v.hull - ahead * dot(v.hull, ahead);
    return v.position + aside * (pixels * _PixelSize * max(depth, 0.0));
}

#include values
#include body

centroid out vec3 position;
centroid out vec3 normal;
centroid out vec3 local;
centroid out vec4 color;
centroid out vec2 uv;
out vec3 onPlane;

void main()
{
    int record = firstTexel + gl_InstanceID * recordLength;
    vec4 x = texelFetch(_Instances, record);
    vec4 y = texelFetch(_Instances, record + 1);
    vec4 z = texelFetch(_Instances, record + 2);
    #include fetch

    // Normals turn with the faces, however unevenly the object is scaled.
    vec3 a = vec3(x.x, y.x, z.x);
    vec3 b = vec3(x.y, y.y, z.y);
    vec3 c = vec3(x.z, y.z, z.z);
    mat3 turn = mat3(cross(b, c), cross(c, a), cross(a, b));
    if (dot(a, turn[0]) < 0.0)
        turn = -turn;

    Vertex v;
    vec4 place = vec4(inPosition, 1.0);
    v.position = vec3(dot(x, place), dot(y, place), dot(z, place));
    v.normal = normalize(turn * inNormal);
    v.hull = normalize(turn * inHull) * length(inHull);
    v.local = inPosition;
    v.origin = vec3(x.w, y.w, z.w);
    v.color = inColor;
    v.uv = inUv;
    #include vertex

    position = v.position;
    onPlane = v.position - _CameraPosition;
    normal = v.normal;
    local = v.local;
    color = v.color;
    uv = v.uv;
    gl_Position = _ViewProjection * vec4(v.position, 1.0);
}
