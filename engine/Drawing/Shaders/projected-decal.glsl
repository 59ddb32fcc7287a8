// A decal projected onto whatever is in front of a projector: lit on the truck, or as plain colours into the truck's texture.

#include "surface.glsl"

uniform mat4 _Projector; // from the world into the box of the projector, 0..1

passed vec3 inBox;
#ifndef DEPTH_ONLY
passed vec3 ownPosition, ownNormal;
#endif

#ifdef VERTEX
void main()
{
    uv = meshUv;
    placeVertex(meshPosition, meshNormal);
    inBox = (_Projector * (objectToWorld * vec4(meshPosition, 1.0))).xyz;
#ifndef DEPTH_ONLY
    ownPosition = meshPosition;
    ownNormal = meshNormal;
#endif
#ifdef RENDER_TEXTURE
    gl_Position = vec4(meshUv * 2.0 - 1.0, 0.0, 1.0);
#endif
}
#endif

#ifdef FRAGMENT
#include "lighting.glsl"
#include "decal-modes.glsl"
#include "dirt.glsl"

uniform sampler2D _DecalMap, _Falloff;
uniform vec4 _DecalColor = vec4(1.0);
uniform vec4 _Forward = vec4(0.0, 0.0, 1.0, 0.0);
uniform float _Scale = 1.0, _Aspect = 1.0;
uniform sampler2D _Normal; // in the truck's own space, smooth across panels
uniform sampler2D _UVMask; // decals that lie above this one
uniform int choices;       // the first bits say how to colour it
const int MODES = 127, HAS_NORMALS = 128, HAS_MASK = 256, ANGLE_CUTOFF = 512;

out vec4 fragment;

void main()
{
#ifndef RENDER_TEXTURE
    // The bare inside of a panel lies on a single point of the texture. Baking puts nothing there, so a decal that is still being placed must
    // not show there either.
    bool isBare = all(lessThan(fwidth(uv), vec2(1e-7)));
#endif
    vec2 place = (inBox.xy - 0.5) / (_Scale * vec2(_Aspect, 1.0)) + 0.5;
    if (any(greaterThan(abs(place - 0.5), vec2(0.5))) || abs(inBox.z - 0.5) > 0.5) discard;
#ifndef RENDER_TEXTURE
    if (isBare) discard;
#endif
    vec4 tint = vec4(toSrgb(_DecalColor.rgb), _DecalColor.a);
    vec4 decal = decalColor(_DecalMap, place, tint, choices & MODES);
    decal.a *= texture(_Falloff, vec2(inBox.z, 0.5)).a;

    vec3 normal = normalize(worldNormal);
    // The texture's normal, turned as the mesh's own normal was turned into the world.
    vec3 smoothed = normalize(texture(_Normal, uv).xyz * 2.0 - 1.0);
    vec3 facing = (choices & HAS_NORMALS) != 0 ? normalize(normal + (smoothed - normalize(ownNormal)) * 0.5) : normal;
    decal.a *= (choices & ANGLE_CUTOFF) != 0 ? smoothstep(0.05, 0.2, -dot(facing, _Forward.xyz))
        : step(dot(normal, _Forward.xyz), 0.02); // round the edges, but not through to the far side
    if ((choices & HAS_MASK) != 0) decal.a *= 1.0 - texture(_UVMask, uv).a;
#ifdef RENDER_TEXTURE
    fragment = vec4(decal.rgb * decal.a, decal.a);
#else
    // Dirt and scratches lie over it already, as they will once it is baked.
    vec4 noise, fine;
    findNoise(noise, fine);
    float cover, film;
    mudAt(noise, fine, normal, opennessAt(), cover, film);
    decal.a *= (1.0 - scratchAt(noise, fine)) * (1.0 - film) * (1.0 - cover);
    Surface s = Surface(toLinear(decal.rgb), normal, FOIL_ROUGHNESS, 0.0, FOIL_COAT, opennessAt(), vec3(0.0));
    vec4 result = finish(addHaze(lightSurface(s, worldPosition), worldPosition), 1.0);
    fragment = vec4(result.rgb * decal.a, decal.a);
#endif
}
#endif
