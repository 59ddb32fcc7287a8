// Draws whatever moves through water into the map of heights, seen from above: it presses the water down.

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
