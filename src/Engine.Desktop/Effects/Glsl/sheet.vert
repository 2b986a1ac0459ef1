#version 330 core

// Forms on sheets: canvases over the picture, panels and texts in the world.
const int SHEETS = 32;

uniform mat4 sheets[SHEETS]; // from a sheet to the picture
uniform vec4 _ScreenSize;

layout(location = 0) in vec4 inPlaceAndAxis;
layout(location = 1) in vec4 inSize;  // half width, half height, corner, line
layout(location = 2) in vec4 inShape; // form, unused, shape, blur
layout(location = 3) in vec4 inUv;    // left, top, right, bottom
layout(location = 4) in vec4 inFrom;
layout(location = 5) in vec4 inTo;
layout(location = 6) in vec4 inMix;   // way of the gradient, glow, sheet
layout(location = 7) in vec4 inClip;

flat out vec4 size;
flat out vec4 shape;
flat out vec4 uvs;
flat out vec4 from;
flat out vec4 to;
flat out vec4 mixing;
flat out vec4 clip;
out vec2 place; // in the form's own units, around its middle
out vec2 onSheet;

const float ARC = 1.0;
const float LETTER = 2.0;
const float SEAM = 1.5; // pixels beyond the edge, for smoothing it

vec4 toPicture(vec2 point)
{
    return sheets[int(inMix.z)] * vec4(point, 0.0, 1.0);
}

// Only the arc itself: most of its circle is empty, and a HUD has many.
vec2 aroundArc(vec2 corner, float seam)
{
    float radius = inSize.x;
    float angle = min(inShape.z, 3.1415927);
    float inner = inSize.w > 0.0 ? radius - inSize.w : 0.0;
    float left = min(inner * cos(angle), radius * cos(angle)) - seam;
    float up = radius * sin(min(angle, 1.5707963)) + seam;
    return vec2(corner.x < 0.0 ? left : radius + seam, corner.y * up);
}

void main()
{
    vec2 corner = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0 - 1.0;
    vec2 axis = inPlaceAndAxis.zw;
    vec4 middle = toPicture(inPlaceAndAxis.xy);
    vec4 aside = toPicture(inPlaceAndAxis.xy + axis);
    float pixels = length((aside.xy / aside.w - middle.xy / middle.w) * _ScreenSize.xy) * 0.5;

    vec2 extent = inSize.xy;
    if (inShape.x != LETTER)
        extent += vec2(inShape.w + SEAM / max(pixels, 0.0001));
    if (inShape.x == 0.0)
        extent.x += abs(inShape.z) * inSize.y;
    place = corner * extent;
    if (inShape.x == ARC)
        place = aroundArc(corner, extent.x - inSize.x);
    onSheet = inPlaceAndAxis.xy + place.x * axis + place.y * vec2(-axis.y, axis.x);
    gl_Position = toPicture(onSheet);

    size = inSize;
    shape = inShape;
    uvs = inUv;
    from = inFrom;
    to = inTo;
    mixing = inMix;
    clip = inClip;
}
