// A picture as it is.

#include "full-screen.glsl"

#ifdef FRAGMENT
uniform sampler2D _MainTex;
out vec4 fragment;
void main() { fragment = texture(_MainTex, uv); }
#endif
