// A picture as it is, or one value from it.

#include "full-screen.glsl"

#ifdef FRAGMENT
uniform sampler2D _MainTex;
uniform float _Alpha = 1.0;

out vec4 fragment;

void main()
{
#ifdef ONLY_ALPHA
    fragment = vec4(0.0, 0.0, 0.0, _Alpha);
#elif defined(MIXED)
    fragment = vec4(texture(_MainTex, uv).rgb, _Alpha);
#elif defined(NORMALS)
    // Shrinking a normal map shortens its normals.
    fragment = vec4(normalize(texture(_MainTex, uv).xyz * 2.0 - 1.0) * 0.5 + 0.5, 1.0);
#else
    fragment = texture(_MainTex, uv);
#endif
}
#endif
