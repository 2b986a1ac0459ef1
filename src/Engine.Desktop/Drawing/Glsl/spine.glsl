// Lays a mesh that is straight along z along its joints, each of them two rows: place and width, then up.
// _Spine: the first row, how many joints, where the mesh begins, joints for each metre of it.
void followSpine(inout Vertex v)
{
    float last = max(_Spine.y - 1.0, 0.0);
    float along = clamp((v.local.z - _Spine.z) * _Spine.w, 0.0, last);
    float joint = min(floor(along), max(last - 1.0, 0.0));
    float t = along - joint;
    int row = int(_Spine.x) + int(joint) * 2;
    vec4 a = texelFetch(_Instances, row);
    vec4 b = texelFetch(_Instances, row + 2);
    vec4 c = texelFetch(_Instances, row + 4);
    vec4 d = last > 0.0 ? texelFetch(_Instances, row + 6) : c;
    vec3 up = mix(texelFetch(_Instances, row + 3).xyz, texelFetch(_Instances, row + 5).xyz, t);

    vec4 middle = b + 0.5 * t * (c - a + t * (2.0 * a - 5.0 * b + 4.0 * c - d + t * (3.0 * (b - c) + d - a)));
    vec3 ahead = (c - a + t * (2.0 * (2.0 * a - 5.0 * b + 4.0 * c - d) + t * 3.0 * (3.0 * (b - c) + d - a))).xyz;
    ahead = dot(ahead, ahead) > 1e-8 ? normalize(ahead) : vec3(0.0, 0.0, 1.0);
    vec3 side = cross(up, ahead);
    side = dot(side, side) > 1e-8 ? normalize(side) : vec3(1.0, 0.0, 0.0);
    mat3 turn = mat3(side, cross(ahead, side), ahead);

    v.position = middle.xyz + turn * vec3(inPosition.xy * middle.w, 0.0);
    v.normal = turn * inNormal;
    v.hull = turn * inHull;
}
