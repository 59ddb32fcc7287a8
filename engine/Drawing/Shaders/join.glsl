// Lays the screens over what the cameras saw.

#include "full-screen.glsl"

#ifdef FRAGMENT
uniform sampler2D _MainTex, _Screen;

out vec4 fragment;

void main()
{
    vec4 above = texelFetch(_Screen, ivec2(gl_FragCoord.xy), 0);
    fragment = vec4(above.rgb + texture(_MainTex, uv).rgb * (1.0 - above.a), 1.0);
}
#endif
