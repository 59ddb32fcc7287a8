// Stands in for a shader that doesn't exist.

#include "surface.glsl"

#ifdef VERTEX
void main()
{
    uv = meshUv;
    placeVertex(meshPosition, meshNormal);
}
#endif

#ifdef FRAGMENT
out vec4 fragment;
void main() { fragment = vec4(1.0, 0.0, 1.0, 1.0); }
#endif
