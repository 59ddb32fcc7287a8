// One character from an atlas of 4 x 4, chosen by its number, so that clocks change without a new mesh.

#include "surface.glsl"

#ifdef VERTEX
void main()
{
    placeVertex(meshPosition, meshNormal);
    uv = meshUv;
}
#endif

#ifdef FRAGMENT
#include "colors.glsl"

uniform sampler2D _MainTex;
uniform vec4 _Color = vec4(1.0);
uniform float _Number;

out vec4 fragment;

void main()
{
    vec2 cell = vec2(mod(_Number, 4.0), 3.0 - floor(_Number / 4.0));
    vec4 result = texture(_MainTex, (cell + uv) * 0.25);
#ifdef SCREEN_COLORS
    result.rgb *= toSrgb(_Color.rgb);
#else
    result.rgb = toLinear(result.rgb) * _Color.rgb;
#endif
    result.a *= _Color.a;
    fragment = vec4(result.rgb * result.a, result.a);
}
#endif
