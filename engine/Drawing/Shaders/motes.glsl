// Dust, seeds and scraps of paper that drift through the air. Their mesh fills a cube of one metre, which is spread over a room that moves with the
// camera. What leaves it on one side comes in again on the other, so a few hundred are enough for the whole place.
//
// vertex colour  alpha: own number
// texture        from the middle of a mote to its corner, as a share of the common size

#include "frame.glsl"

passed vec2 corner;
passed vec4 tint;

#undef LAMPS // they shed no light on it
#include "lighting.glsl"

#ifdef VERTEX
layout(location = 0) in vec3 meshPosition;
layout(location = 3) in vec4 meshColor;
layout(location = 4) in vec2 meshUv;

uniform vec4 _Drift = vec4(0.3, -0.05, 0.2, 0.03); // metres a second; w: size in metres

const vec3 ROOM = vec3(24.0, 11.0, 24.0);

void main()
{
    float time = cameraPosition.w, number = meshColor.a;
    vec3 middle = cameraPosition.xyz + cameraForward.xyz * 9.0;
    vec3 place = meshPosition * ROOM + _Drift.xyz * (time * (0.6 + 0.8 * number)) + sin(vec3(0.9, 0.6, 0.8) * time + number * 40.0) * 0.3;
    place = middle + mod(place - middle, ROOM) - ROOM * 0.5;

    // They tumble, and show their edge now and then.
    float turn = time * (1.0 + 2.0 * number) + number * 30.0;
    vec2 bent = vec2(meshUv.x * (0.35 + 0.65 * abs(cos(turn * 1.7))), meshUv.y);
    bent = vec2(bent.x * cos(turn) - bent.y * sin(turn), bent.x * sin(turn) + bent.y * cos(turn)) * _Drift.w;
    vec3 right = vec3(toView[0].x, toView[1].x, toView[2].x), up = vec3(toView[0].y, toView[1].y, toView[2].y);
    vec3 position = place + right * bent.x + up * bent.y;
    gl_Position = toClip * vec4(position, 1.0);
    corner = sign(meshUv);

    // Sunlight makes them visible, most of all when looking towards the sun.
    vec3 way = place - cameraPosition.xyz;
    float distance = length(way), against = clamp(dot(way / distance, sunDirection.xyz), 0.0, 1.0);
    vec3 light = sunLight.rgb * sunReaches(place, sunDirection.xyz) * (0.35 + 1.6 * against * against * against) + skyLight.rgb * 0.6;
    float cover = smoothstep(1.2, 3.0, distance) * smoothstep(13.0, 8.0, distance);
    tint = vec4(toLinear(meshColor.rgb) * light, cover);
}
#endif

#ifdef FRAGMENT
out vec4 fragment;

void main()
{
    float cover = tint.a * smoothstep(1.0, 0.3, length(corner));
    fragment = vec4(finish(tint.rgb, 1.0).rgb * cover, cover);
}
#endif
