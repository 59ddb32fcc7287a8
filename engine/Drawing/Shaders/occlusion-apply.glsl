// Smooths the occlusion without crossing edges, and darkens the picture by it.

#include "full-screen.glsl"

#ifdef FRAGMENT
#include "depth.glsl"

uniform sampler2D _MainTex;
uniform vec4 _Texel;

out vec4 fragment;

void main()
{
    float own = distanceAt(uv), sum = 0.0001, weights = 0.0001; // open where no neighbour lies on the same surface
    for (int x = -2; x <= 1; x++)
        for (int y = -2; y <= 1; y++)
        {
            vec2 place = uv + (vec2(x, y) + 0.5) * _Texel.xy;
            float weight = max(0.0, 1.0 - abs(distanceAt(place) - own) * 4.0 / own);
            sum += texture(_MainTex, place).r * weight;
            weights += weight;
        }
    float open = sum / weights;
    // Shade keeps some of the colour that surfaces throw at each other.
    fragment = vec4(mix(vec3(0.06, 0.03, 0.02) + open, vec3(open), open), 1.0);
}
#endif
