// Smooths the mirror images without crossing edges, and lays them over the picture. Surfaces say in the alpha of their light how
// much they mirror: 1 not at all, 0.5 like still water.

#include "full-screen.glsl"

#ifdef FRAGMENT
#include "depth.glsl"

uniform sampler2D _MainTex, _Light;
uniform vec4 _Texel;
uniform float _Intensity = 1.0;

out vec4 fragment;

void main()
{
    vec4 own = texture(_Light, uv);
    float mirror = clamp((1.0 - own.a) * 2.0, 0.0, 1.0) * _Intensity;
    fragment = vec4(own.rgb, 1.0);
    if (mirror < 0.1) return;

    float distance = distanceAt(uv), weights = 0.0001;
    vec4 sum = vec4(0.0);
    for (int x = -2; x <= 1; x++)
        for (int y = -2; y <= 1; y++)
        {
            vec2 place = uv + (vec2(x, y) + 0.5) * _Texel.xy;
            float weight = max(0.0, 1.0 - abs(distanceAt(place) - distance) * 4.0 / distance);
            sum += texture(_MainTex, place) * weight;
            weights += weight;
        }
    vec4 mirrored = sum / weights * mirror;
    fragment.rgb = own.rgb * (1.0 - mirrored.a) + mirrored.rgb;
}
#endif
