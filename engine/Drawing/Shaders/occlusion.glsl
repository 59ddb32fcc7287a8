// How much of the sky each place on the screen sees, judged by its neighbours.

#include "full-screen.glsl"

#ifdef FRAGMENT
#include "depth.glsl"

uniform float _Radius = 0.7, _Intensity = 1.0;

out vec4 fragment;

void main()
{
    vec3 place = placeAt(uv);
    if (place.z > 120.0)
    {
        fragment = vec4(1.0);
        return;
    }
    vec3 normal = normalize(cross(dFdy(place), dFdx(place)));
    vec2 reach = _Radius / (place.z * _Lens.xy * 2.0);
    reach *= min(1.0, 0.12 / max(reach.x, 0.0001)); // limited near the lens, or the card's cache would be of no use
    float turn = dither(gl_FragCoord.xy) * 6.2832, hidden = 0.0;
    const int COUNT = 10;
    for (int i = 0; i < COUNT; i++)
    {
        float far = (float(i) + 0.5) / float(COUNT);
        float angle = turn + float(i) * 2.39996;
        vec3 way = placeAt(uv + vec2(cos(angle), sin(angle)) * far * reach) - place;
        float squared = dot(way, way);
        float fade = max(0.0, 1.0 - squared / (_Radius * _Radius));
        hidden += max(0.0, dot(way, normal) - 0.025 - place.z * 0.004) * inversesqrt(squared + 0.0001) * fade;
    }
    float open = max(0.0, 1.0 - hidden * 3.0 * _Intensity / float(COUNT));
    fragment = vec4(mix(open, 1.0, smoothstep(70.0, 120.0, place.z)));
}
#endif
