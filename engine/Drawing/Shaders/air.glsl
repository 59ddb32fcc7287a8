// Haze and shadows between the sun, a surface and the camera. The lowest quality computes them per vertex, the others per pixel.

#include "frame.glsl"

// The colour of the haze in front of a place, and how much it covers.
vec4 hazeBefore(vec3 position)
{
    vec3 way = position - cameraPosition.xyz;
    float distance = length(way);
    // The mean thickness of the air along the way, which thins out with height.
    float height = max(0.0, (position.y + cameraPosition.y) * 0.5) * hazeSunColor.w;
    // Near the ground lies the dust that wheels have thrown up.
    float dust = 2.0 / (1.0 + height * height * 90.0);
    float cover = 1.0 - exp(-distance * hazeColor.w * (1.0 / (1.0 + height) + dust));
    float towardsSun = clamp(dot(way / distance, sunDirection.xyz), 0.0, 1.0);
    towardsSun *= towardsSun;
    return vec4(mix(hazeColor.rgb, hazeSunColor.rgb, towardsSun * towardsSun), cover);
}

// Where to look up a place on a map of the sun's shadows: a little off the surface, or it would cast a shadow on itself.
vec3 placeOnShadow(mat4 toMap, float texel, vec3 position, vec3 normal)
{
    float slope = 1.0 - clamp(dot(normal, sunDirection.xyz), 0.0, 1.0);
    return (toMap * vec4(position + normal * ((0.6 + 1.8 * slope) * texel), 1.0)).xyz;
}

#if QUALITY == 0 && defined(IS_SURFACE) && !defined(DEPTH_ONLY)
#define AIR_FROM_VERTEX
passed vec4 haze;
#if SHADOWS > 0
passed vec3 onShadow;
#endif
#endif
