// What lies between the sun, a surface and the camera. Plain settings find it at each vertex, the others at each pixel.

#include "frame.glsl"

// The colour of the haze before a place, and how much it covers.
vec4 hazeBefore(vec3 position)
{
    vec3 way = position - cameraPosition.xyz;
    float distance = length(way);
    // The mean thickness of the air along the way, which thins out with height.
    float height = max(0.0, (position.y + cameraPosition.y) * 0.5) * hazeSunColor.w;
    float cover = 1.0 - exp(-distance * hazeColor.w / (1.0 + height));
    float towardsSun = clamp(dot(way / distance, sunDirection.xyz), 0.0, 1.0);
    towardsSun *= towardsSun;
    return vec4(mix(hazeColor.rgb, hazeSunColor.rgb, towardsSun * towardsSun), cover);
}

// Where the near and the far map tell whether the sun reaches a place: a little off the surface, or it would shade itself.
void findShadows(vec3 position, vec3 normal, out vec3 near, out vec3 far)
{
    float slope = 1.0 - clamp(dot(normal, sunDirection.xyz), 0.0, 1.0);
    vec3 away = normal * (0.6 + 1.8 * slope);
    near = (sunShadowNear * vec4(position + away * shadowInfo.x, 1.0)).xyz;
    far = (sunShadowFar * vec4(position + away * shadowInfo.y, 1.0)).xyz;
}

#if QUALITY == 0 && defined(IS_SURFACE) && !defined(DEPTH_ONLY)
#define AIR_FROM_VERTEX
passed vec4 haze;
passed vec3 nearShadow, farShadow;
#endif
