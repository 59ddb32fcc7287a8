// One pixel that remembers how bright the picture has been lately.

#include "full-screen.glsl"

#ifdef FRAGMENT
#include "colors.glsl"

uniform sampler2D _MainTex; // the picture's light, with mipmaps
uniform sampler2D _PreviousTex;
uniform vec4 _Range;        // x: lowest and y: highest exposure, in stops; z: share of the way to go now

out vec4 fragment;

void main()
{
    float sum = 0.0;
    for (int x = 0; x < 8; x++)
        for (int y = 0; y < 8; y++)
            sum += log2(max(dot(textureLod(_MainTex, (vec2(x, y) + 0.5) / 8.0, 3.0).rgb, LUMINANCE), 0.0005));
    float wanted = clamp(-1.7 - sum / 64.0, _Range.x, _Range.y);
    fragment = vec4(mix(texture(_PreviousTex, vec2(0.5)).r, wanted, _Range.z));
}
#endif
