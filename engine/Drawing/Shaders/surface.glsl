// The vertices of ordinary surfaces: what comes from the mesh, and what goes on to the fragments.

#define IS_SURFACE
#include "air.glsl"

#ifndef DEPTH_ONLY
passed vec3 worldPosition;
passed vec3 worldNormal;
passed vec4 worldTangent;
// At a smoothed edge the middle of a pixel may lie outside the triangle. On a board seen edge-on, the colour there comes from far beyond its ends.
centroid passed vec4 vertexColor;
#endif
passed vec2 uv;

#ifdef VERTEX
layout(location = 0) in vec3 meshPosition;
layout(location = 1) in vec3 meshNormal;
layout(location = 2) in vec4 meshTangent;
layout(location = 3) in vec4 meshColor;
layout(location = 4) in vec2 meshUv;
layout(location = 5) in vec2 meshUv2;

uniform mat4 objectToWorld;

// Turns a normal into the world, even if the object is stretched or mirrored.
vec3 normalToWorld(vec3 normal)
{
    vec3 x = objectToWorld[0].xyz, y = objectToWorld[1].xyz, z = objectToWorld[2].xyz;
    vec3 yz = cross(y, z);
    vec3 turned = mat3(yz, cross(z, x), cross(x, y)) * normal;
    return normalize(dot(x, yz) < 0.0 ? -turned : turned);
}

void placeVertex(vec3 position, vec3 normal)
{
    vec4 world = objectToWorld * vec4(position, 1.0);
    gl_Position = toClip * world;
#ifndef DEPTH_ONLY
    worldPosition = world.xyz;
    worldNormal = normalToWorld(normal);
    worldTangent = vec4(mat3(objectToWorld) * meshTangent.xyz, meshTangent.w);
    vertexColor = meshColor;
#ifdef AIR_FROM_VERTEX
    haze = hazeBefore(worldPosition);
#if SHADOWS > 0
    onShadow = placeOnShadow(sunShadowNear, shadowInfo.x, worldPosition, worldNormal);
#endif
#endif
#endif
}
#endif
