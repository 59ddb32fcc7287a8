// Everyday surfaces: props, buildings, metal, glowing signs.

#include "surface.glsl"

#ifdef VERTEX
uniform vec4 _MainTex_ST = vec4(1.0, 1.0, 0.0, 0.0);

#ifdef OUTLINE
uniform float _Outline = 0.0; // in metres
#endif

void main()
{
    uv = meshUv * _MainTex_ST.xy + _MainTex_ST.zw;
#ifdef OUTLINE
    placeVertex(meshPosition + normalize(meshNormal) * _Outline / length(objectToWorld[0].xyz), meshNormal);
#else
    placeVertex(meshPosition, meshNormal);
#endif
}
#endif

#ifdef FRAGMENT
#include "lighting.glsl"

out vec4 fragment;

#ifdef DEPTH_ONLY
void main() { fragment = vec4(1.0); }
#elif defined(OUTLINE)
uniform vec4 _OutlineColor = vec4(1.0, 0.144, 0.0065, 1.0);
void main() { fragment = finish(_OutlineColor.rgb * 2.0, 1.0); }
#else
uniform sampler2D _MainTex;
uniform vec4 _Color = vec4(1.0), _InstanceColor = vec4(1.0);
uniform float _Glossiness = 0.3;
uniform float _Metallic = 0.0;
#ifdef BUMP_MAP
uniform sampler2D _BumpMap;
#endif
#ifdef EMISSION_MAP
uniform sampler2D _EmissionMap;
#endif
uniform vec4 _EmissionColor = vec4(0.0);

void main()
{
    vec4 texel = texture(_MainTex, uv);
    Surface s;
    s.color = toLinear(texel.rgb) * _Color.rgb * _InstanceColor.rgb * toLinear(vertexColor.rgb);
    s.normal = normalize(worldNormal);
#ifdef BUMP_MAP
    vec3 along = normalize(worldTangent.xyz);
    vec3 bump = texture(_BumpMap, uv).xyz * 2.0 - 1.0;
    s.normal = normalize(along * bump.x + cross(s.normal, along) * (worldTangent.w * bump.y) + s.normal * bump.z);
#endif
    s.roughness = 1.0 - _Glossiness;
    s.metal = _Metallic;
    s.coat = 0.0;
    s.openness = 1.0;
    s.glow = _EmissionColor.rgb;
#ifdef EMISSION_MAP
    s.glow *= toLinear(texture(_EmissionMap, uv).rgb);
#endif
    mirroring = smoothstep(0.55, 0.95, _Glossiness) * step(0.98, worldNormal.y); // polished floors
    fragment = finish(addHaze(lightSurface(s, worldPosition), worldPosition), texel.a * _Color.a);
}
#endif
#endif
