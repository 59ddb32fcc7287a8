// Turns light into the finished picture, with its colours.

#include "full-screen.glsl"

#ifdef FRAGMENT
#include "colors.glsl"

uniform sampler2D _MainTex;
uniform float _Exposure = 1.0;
#ifdef BLOOM
uniform sampler2D _Bloom;
uniform float _BloomIntensity = 0.07;
#endif
#ifdef AUTO_EXPOSURE
uniform sampler2D _ExposureTex;
#endif
#ifdef GRADING
uniform vec4 _Grading; // contrast, saturation, split, vignette
uniform vec4 _Balance; // factors for red, green and blue
#endif

out vec4 fragment;

void main()
{
    vec4 source = texture(_MainTex, uv);
    vec3 light = source.rgb;
#ifdef BLOOM
    light += texture(_Bloom, uv).rgb * _BloomIntensity;
#endif
    light *= _Exposure;
#ifdef AUTO_EXPOSURE
    light *= exp2(texture(_ExposureTex, vec2(0.5)).r);
#endif
#ifdef GRADING
    light *= _Balance.rgb;
    vec2 corner = (uv - 0.5) * vec2(1.15, 1.0);
    light *= 1.0 - _Grading.w * smoothstep(0.1, 0.62, dot(corner, corner) * 1.35);
#endif
    vec3 color = develop(light);
#ifdef GRADING
    float brightness = dot(color, LUMINANCE);
    color = mix(vec3(brightness), color, 1.0 + _Grading.y);
    color = mix(color, color * color * (3.0 - 2.0 * color), _Grading.x);
    // Warm lights, cool shades: the oldest trick of the cinema.
    color += _Grading.z * mix(vec3(-0.022, 0.0, 0.034), vec3(0.03, 0.008, -0.03), smoothstep(0.15, 0.75, brightness)) * min(brightness * 6.0, 1.0);
#endif
    fragment = vec4(color, min(source.a * 2.0, 1.0)); // from a half on it is solid: the rest of the range tells how much it mirrors
}
#endif
