// What moves through water presses it down, drawn from above into the map of heights.

#include "surface.glsl"

#ifdef VERTEX
void main()
{
    uv = meshUv;
    placeVertex(meshPosition, meshNormal);
}
#endif

#ifdef FRAGMENT
#include "water-heights.glsl"

uniform float _Low = -0.25, _High = -0.05; // heights under the middle and under the rim

out vec4 fragment;

void main()
{
    vec2 side = abs(uv - 0.5) * 2.0;
    fragment = writeHeight(mix(_Low, _High, clamp(max(side.x, side.y), 0.0, 1.0)));
}
#endif
