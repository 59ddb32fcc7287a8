// One colour for everything: outlines for projected shadows, heights for maps, colours of vertices for tools.

#include "surface.glsl"

#ifdef VERTEX
void main()
{
    uv = meshUv;
    placeVertex(meshPosition, meshNormal);
}
#endif

#ifdef FRAGMENT
uniform float _HeightMap_MinHeight = 0.0, _HeightMap_MaxHeight = 1.0;

out vec4 fragment;

void main()
{
#ifdef HEIGHT
    float height = clamp((worldPosition.y - _HeightMap_MinHeight) / max(_HeightMap_MaxHeight - _HeightMap_MinHeight, 0.0001), 0.0, 1.0);
    fragment = vec4(vec3(height), 1.0);
#elif defined(VERTEX_ALPHA)
    fragment = vec4(mix(vertexColor.rgb, vec3(vertexColor.a), 0.5), 1.0);
#else
    fragment = vec4(1.0);
#endif
}
#endif
