// Follows the mirrored line of sight over the screen until it meets something, and returns the colour there and how strongly it is mirrored.
// Neighbouring pixels take steps of slightly different length; reflections-apply.glsl smooths that, and lays the result over what mirrors.

#include "full-screen.glsl"
#include "frame.glsl"

#ifdef FRAGMENT
#include "depth.glsl"
#include "waves.glsl"

uniform sampler2D _MainTex;
uniform float _Distance = 25.0;
uniform float _Waves = 0.0; // 0 indoors, 1 where the wind moves the water
uniform vec4 _Up; // in view space: what mirrors is level, such as puddles and polished floors

const float FARTHEST = 120.0; // metres

out vec4 fragment;

void main()
{
    vec3 place = placeAt(uv);
    fragment = vec4(0.0);
    if (texture(_MainTex, uv).a > 0.95 || place.z > FARTHEST) return;

    vec3 toPlace = normalize(place), normal = _Up.xyz;
    if (_Waves > 0.0)
    {
        float pixel = 4.0 * place.z * _Lens.y / float(textureSize(_MainTex, 0).y) / max(-dot(toPlace, normal), 0.05);
        vec2 lean = wavesAt(cameraPosition.xz + (place * mat3(toView)).xz, cameraPosition.w, pixel) * (0.5 * _Waves);
        normal = normalize(mat3(toView) * vec3(lean.x, 1.0, lean.y));
    }
    vec3 way = reflect(toPlace, normal);
    way += _Up.xyz * max(0.02 - dot(way, _Up.xyz), 0.0); // never down into the water
    float step = _Distance / 32.0 * (0.85 + 0.3 * dither(gl_FragCoord.xy)), length = 0.15;
    for (int i = 0; i < 32; i++)
    {
        length += step * (0.2 + float(i) / 18.0);
        vec3 at = place + way * length;
        if (at.z < _Lens.z) return;
        vec2 screen = screenAt(at);
        if (any(greaterThan(abs(screen - 0.5), vec2(0.5)))) return;
        float behind = at.z - distanceAt(screen);
        if (behind > 0.0 && behind < step * 2.5 + 0.3)
        {
            // The place lies between this step and the last one: halve the way a few times.
            float low = length - step * (0.2 + float(i) / 18.0), high = length;
            for (int j = 0; j < 5; j++)
            {
                float middle = (low + high) * 0.5;
                at = place + way * middle;
                screen = screenAt(at);
                if (at.z > distanceAt(screen)) high = middle;
                else low = middle;
            }
            vec2 edge = smoothstep(vec2(0.5), vec2(0.4), abs(screen - 0.5));
            float grazing = 1.0 + dot(toPlace, normal), grazing3 = grazing * grazing * grazing;
            float share = mix(0.16 + 0.84 * grazing3, 0.07 + 0.93 * grazing3 * grazing, _Waves);
            // What stands farther above the floor is mirrored less sharply, most of all up and down.
            vec2 blur = vec2(0.35, 1.0) * min(0.0018 * length / at.z * 8.0, 0.014);
            float turn = dither(gl_FragCoord.yx) * 6.2832;
            vec3 mirrored = vec3(0.0);
            for (int j = 0; j < 8; j++)
            {
                float angle = turn + float(j) * 2.39996;
                mirrored += min(textureLod(_MainTex, screen + vec2(cos(angle), sin(angle)) * sqrt((float(j) + 0.5) / 8.0) * blur, 0.0).rgb, 4.0);
            }
            fragment = vec4(mirrored / 8.0, 1.0) * edge.x * edge.y * share * smoothstep(FARTHEST, FARTHEST * 0.7, place.z);
            return;
        }
    }
}
#endif
