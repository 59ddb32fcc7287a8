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
#elif defined(NORMALS)
    // Flat places add nothing, so that normal maps can be laid over each other.
    vec4 texel = texture(_MainTex, uv);
    fragment = vec4(texel.rgb - vec3(0.50196, 0.50196, 1.0), 0.0);
#else
    fragment = texture(_MainTex, uv);
#endif
}
#endif
