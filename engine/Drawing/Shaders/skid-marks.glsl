// Tracks that tyres press into the ground. The tyre's own relief shows in them. ONLY_SHADE is the dark place below a tyre.

#define MATT
#include "surface.glsl"

#ifdef VERTEX
uniform vec4 _BumpMap_ST = vec4(1.0, 1.0, 0.0, 0.0);

void main()
{
    uv = meshUv * _BumpMap_ST.xy + _BumpMap_ST.zw;
    placeVertex(meshPosition, meshNormal);
    // The visible ground is a few centimetres off the one that wheels roll on. Moved towards the camera, a track keeps its place in
    // the picture, but comes out of the earth.
    vec3 world = (objectToWorld * vec4(meshPosition, 1.0)).xyz, way = cameraPosition.xyz - world;
    gl_Position = toClip * vec4(world + way * min(0.05 / max(way.y, 0.05), 0.2), 1.0);
#ifndef DEPTH_ONLY
    worldTangent = vec4(meshUv, 0.0, 0.0); // across and along the track
#endif
}
#endif

#ifdef FRAGMENT
#include "lighting.glsl"

uniform vec4 _MudColor = vec4(0.105, 0.058, 0.032, 1.0);
#ifdef BUMP_MAP
uniform sampler2D _BumpMap;
#endif

out vec4 fragment;

#ifdef ONLY_SHADE
void main() { fragment = vec4(finish(addHaze(vec3(0.0), worldPosition), 1.0).rgb, vertexColor.a); }
#else
void main()
{
    float side = abs(worldTangent.x * 2.0 - 1.0);
    float pressed = 1.0, cover = vertexColor.a * (1.0 - smoothstep(0.75, 1.0, side));
    vec3 normal = normalize(worldNormal);
#ifdef BUMP_MAP
    vec3 bump = texture(_BumpMap, uv).xyz * 2.0 - 1.0;
    pressed = 0.55 + 0.45 * smoothstep(0.6, 0.98, bump.z);
    normal = normalize(normal + vec3(bump.x, 0.0, bump.y) * 0.6);
#endif
    vec3 earth = mix(vec3(dot(_MudColor.rgb, LUMINANCE)), _MudColor.rgb, 0.65) * 1.1; // pressed earth loses some of its colour
    Surface s = Surface(earth, normal, 0.75, 0.0, 0.0, pressed, vec3(0.0));
    vec4 light = finish(addHaze(lightSurface(s, worldPosition), worldPosition), 1.0);
    fragment = vec4(light.rgb, cover * pressed * 0.65);
}
#endif
#endif
