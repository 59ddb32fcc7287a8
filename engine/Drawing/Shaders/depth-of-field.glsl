// Blurs whatever is nearer or farther than the distance the lens is set to.

#include "full-screen.glsl"

#ifdef FRAGMENT
#include "depth.glsl"

uniform sampler2D _MainTex;
uniform vec4 _Texel;
uniform vec4 _Focus; // x: distance in metres; y: blur of what is infinitely far, in pixels; z: most blur

out vec4 fragment;

float blurAt(vec2 place)
{
    return clamp(abs(1.0 - _Focus.x / distanceAt(place)) * _Focus.y, 0.0, _Focus.z);
}

void main()
{
    float own = blurAt(uv), ownDistance = distanceAt(uv);
    vec4 sum = texture(_MainTex, uv);
    float weights = 1.0, turn = dither(gl_FragCoord.xy) * 6.2832;
    const int COUNT = 24;
    for (int i = 0; i < COUNT; i++)
    {
        float far = sqrt((float(i) + 0.5) / float(COUNT)) * _Focus.z, angle = turn + float(i) * 2.39996;
        vec2 place = uv + vec2(cos(angle), sin(angle)) * far * _Texel.xy;
        float theirs = blurAt(place);
        // Sharp things in front keep their light; what lies behind them can't spread over them.
        if (distanceAt(place) > ownDistance) theirs = min(theirs, own * 2.0);
        float weight = clamp(theirs - far + 1.0, 0.0, 1.0);
        sum += texture(_MainTex, place) * weight;
        weights += weight;
    }
    fragment = sum / weights;
}
#endif
