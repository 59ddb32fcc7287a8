// The sky behind everything, read from its cube, with the disc of the sun.

#include "full-screen.glsl"
#include "frame.glsl"

#ifdef FRAGMENT
#include "lighting.glsl"

uniform samplerCube skyPicture;

out vec4 fragment;

void main()
{
    vec4 far = fromClip * vec4(uv * 2.0 - 1.0, 1.0, 1.0);
    vec3 way = normalize(far.xyz / far.w - cameraPosition.xyz);
    vec3 light = textureLod(skyPicture, way, 0.0).rgb;
    float sun = dot(way, sunDirection.xyz);
    light += sunLight.rgb * 30.0 * smoothstep(0.99993, 0.99997, sun);
#ifdef HAZE
    // The horizon melts into the haze before it.
    float towardsSun = clamp(sun, 0.0, 1.0);
    towardsSun *= towardsSun;
    light = mix(light, mix(hazeColor.rgb, hazeSunColor.rgb, towardsSun * towardsSun),
        clamp(hazeColor.w * 90.0, 0.0, 0.9) * exp(-max(way.y, 0.0) * 9.0));
#endif
    fragment = finish(light, 1.0);
}
#endif
