// Light that spreads around bright things: down through ever smaller pictures, and up again.

#include "full-screen.glsl"

#ifdef FRAGMENT
#include "colors.glsl"

uniform sampler2D _MainTex;
uniform vec4 _Texel;         // of the picture that is read
uniform float _Threshold = 1.0;
uniform float _Strength = 1.0;

out vec4 fragment;

void main()
{
#ifdef UPWARDS
    vec3 sum = vec3(0.0);
    vec2 d = _Texel.xy;
    sum += texture(_MainTex, uv + vec2(-d.x, -d.y)).rgb + texture(_MainTex, uv + vec2(d.x, -d.y)).rgb;
    sum += texture(_MainTex, uv + vec2(-d.x, d.y)).rgb + texture(_MainTex, uv + vec2(d.x, d.y)).rgb;
    sum += (texture(_MainTex, uv + vec2(d.x * 2.0, 0.0)).rgb + texture(_MainTex, uv - vec2(d.x * 2.0, 0.0)).rgb
        + texture(_MainTex, uv + vec2(0.0, d.y * 2.0)).rgb + texture(_MainTex, uv - vec2(0.0, d.y * 2.0)).rgb) * 0.5;
    fragment = vec4(sum / 6.0 * _Strength, 1.0);
#else
    vec3 sum = vec3(0.0);
    float weights = 0.0;
    for (int x = 0; x < 2; x++)
        for (int y = 0; y < 2; y++)
        {
            vec3 light = texture(_MainTex, uv + (vec2(x, y) * 2.0 - 1.0) * _Texel.xy).rgb;
#ifdef FIRST
            light = max(light - _Threshold, 0.0);
            float weight = 1.0 / (1.0 + dot(light, LUMINANCE)); // or a single sparkling pixel would flicker over the screen
#else
            float weight = 1.0;
#endif
            sum += light * weight;
            weights += weight;
        }
    fragment = vec4(sum / weights, 1.0);
#endif
}
#endif
