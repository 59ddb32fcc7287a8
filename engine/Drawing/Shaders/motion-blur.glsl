// Smears the picture along the way that things have moved in it since the last one, as far as the camera moved.

#include "full-screen.glsl"

#ifdef FRAGMENT
#include "depth.glsl"

uniform sampler2D _MainTex;
uniform mat4 _ViewToFormerClip;
uniform float _Shutter = 0.5;

out vec4 fragment;

void main()
{
    vec4 former = _ViewToFormerClip * vec4(placeAt(uv), 1.0);
    vec2 way = (uv - (former.xy / former.w * 0.5 + 0.5)) * _Shutter;
    way *= min(1.0, 0.04 / max(length(way), 0.0001));
    vec4 sum = vec4(0.0);
    float start = dither(gl_FragCoord.xy) - 0.5;
    const int COUNT = 8;
    for (int i = 0; i < COUNT; i++) sum += texture(_MainTex, uv + way * ((float(i) + start) / float(COUNT) - 0.5));
    fragment = sum / float(COUNT);
}
#endif
