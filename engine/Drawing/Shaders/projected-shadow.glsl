// Lays a picture of a thing's outline on the ground under it, for machines without real shadows.

#include "surface.glsl"

uniform mat4 _Projector;
passed vec3 inBox;

#ifdef VERTEX
void main()
{
    uv = meshUv;
    placeVertex(meshPosition, meshNormal);
    inBox = (_Projector * (objectToWorld * vec4(meshPosition, 1.0))).xyz;
}
#endif

#ifdef FRAGMENT
uniform sampler2D _ShadowTex;
uniform vec4 _ProjectorDir = vec4(0.0, -1.0, 0.0, 0.0);
uniform float _BlurAmount = 0.0;

out vec4 fragment;

void main()
{
    if (any(greaterThan(abs(inBox - 0.5), vec3(0.5)))) discard;
    float cover = texture(_ShadowTex, inBox.xy).r;
#ifdef USE_BLUR
    for (int i = 0; i < 8; i++)
    {
        float angle = float(i) * 0.7853982;
        cover += texture(_ShadowTex, inBox.xy + vec2(cos(angle), sin(angle)) * _BlurAmount * 60.0).r;
    }
    cover /= 9.0;
#endif
#if defined(USE_DISTANCE) || defined(USE_BLUR)
    vec2 edge = abs(inBox.xy - 0.5) * 2.0;
    cover *= 1.0 - smoothstep(0.8, 1.0, max(edge.x, edge.y));
#endif
    cover *= smoothstep(0.0, 0.2, -dot(normalize(worldNormal), _ProjectorDir.xyz)); // only what faces the light
    fragment = vec4(mix(vec3(1.0), vec3(0.36, 0.38, 0.46), cover), 1.0);
}
#endif
