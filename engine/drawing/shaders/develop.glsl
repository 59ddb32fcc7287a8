// From light to the finished picture.

#include "full-screen.glsl"

#ifdef FRAGMENT
#include "colors.glsl"

uniform sampler2D _MainTex;
uniform float _Exposure = 1.0;

out vec4 fragment;

void main()
{
    vec4 light = texture(_MainTex, uv);
#ifdef SCREEN_COLORS
    fragment = light;
#else
    fragment = vec4(develop(light.rgb * _Exposure), light.a);
#endif
}
#endif
