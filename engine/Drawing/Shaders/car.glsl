// Trucks and their parts: paint, bare metal, rubber; scratches, rust, mud and water on top.
//
// _MainTex       colour; alpha says how much of _Color, the paint, goes over it
// _Decal         livery and decals over the paint; for PAINTABLE parts the shares of _Color1 to _Color4
// _SpecMap       red: gloss, green: openness to light, blue: metal; middle grey changes nothing
// vertex colour  red: mud, green: scratches and, in its last fifth, how near a tear is, blue: how much the place flexes, alpha: openness to light
//
// UNPAINTED is for the lamps and chrome of a panel, which are handed its paint and decals and must not wear them.

#include "surface.glsl"

#ifdef PAINTABLE
#define HAS_CHANNELS
#endif

#ifndef DEPTH_ONLY
passed vec3 ownPosition, ownNormal;
#if QUALITY == 0 && defined(PAINTABLE)
#define SHADED_BY_GROUND
passed float aboveGround; // on a tyre: 0 where it stands on the ground, 1 where light gets in
#endif
#endif

#ifdef VERTEX
uniform vec4 _MainTex_ST = vec4(1.0, 1.0, 0.0, 0.0);
uniform vec4 _OffsetUVPerSecond = vec4(0.0);
uniform vec4 _FlexDirection = vec4(0.0);
uniform float _Pressure = 1.0; // share of what the tyre can take
uniform float _Min = 0.0;      // height of the lowest lugs, seen from the hub
uniform float _Max = 0.0;      // height below which the tyre gives way, seen from the hub

#ifdef SHOW_TYRE_DEFORMATION
// Where a tyre stands it is pressed flat, and its walls bulge; the softer, the more.
vec3 squash(vec3 position)
{
    if (_Max <= _Min) return position;
    vec3 hub = objectToWorld[3].xyz;
    vec3 world = (objectToWorld * vec4(position, 1.0)).xyz;
    float depth = clamp((_Max - (world.y - hub.y)) / (_Max - _Min), 0.0, 1.0);
    float softness = mix(0.55, 0.12, clamp(_Pressure, 0.0, 1.0));
    position.x *= 1.0 + softness * 0.3 * depth * (2.0 - depth);
    world = (objectToWorld * vec4(position, 1.0)).xyz;
    world.y += (_Max - _Min) * softness * depth * depth;
    return inverse(mat3(objectToWorld)) * (world - hub);
}
#endif

void main()
{
    uv = meshUv * _MainTex_ST.xy + _MainTex_ST.zw + fract(_OffsetUVPerSecond.xy * cameraPosition.w);
    vec3 position = meshPosition + _FlexDirection.xyz * meshColor.b;
#ifdef SHOW_TYRE_DEFORMATION
    position = squash(position);
#endif
#ifndef DEPTH_ONLY
    ownPosition = meshPosition;
    ownNormal = meshNormal;
#endif
    placeVertex(position, meshNormal);
#ifdef SHADED_BY_GROUND
    aboveGround = _Max > _Min ? clamp((worldPosition.y - objectToWorld[3].y - _Min) / ((_Max - _Min) * 3.0) - 0.1, 0.0, 1.0) : 1.0;
#endif
}
#endif

#ifdef FRAGMENT
#include "lighting.glsl"

out vec4 fragment;

#ifdef DEPTH_ONLY
void main() { fragment = vec4(1.0); }
#else
#include "dirt.glsl"

uniform sampler2D _MainTex;
uniform vec4 _BaseColor = vec4(1.0);
uniform vec4 _Color = vec4(1.0);
uniform vec4 _PearlColor = vec4(0.0);
#ifdef UNPAINTED
const float _Glossiness = 0.5;
#else
uniform float _Glossiness = 0.5;
#endif
uniform float _RustStrength = 0.0;
uniform float _IsRubber = 0.0; // it goes grey with age, and never rusts
uniform float _Wetness = 0.0;
uniform vec4 _MudColor = vec4(0.105, 0.058, 0.032, 1.0);
#if defined(BUMP_MAP) && QUALITY >= 1
uniform sampler2D _BumpMap;
#endif
#ifdef SPEC_MAP
uniform sampler2D _SpecMap;
#endif
#if defined(DECAL_MAP) && !defined(UNPAINTED)
uniform sampler2D _Decal;
uniform float _DecalIsBaked = 0.0;
#endif
#ifdef HAS_CHANNELS
uniform vec4 _Color1 = vec4(1.0), _Color2 = vec4(1.0), _Color3 = vec4(1.0), _Color4 = vec4(1.0);
#endif

void main()
{
    vec3 toViewer = normalize(cameraPosition.xyz - worldPosition);
    vec4 texel = texture(_MainTex, uv);
    vec4 noise, fine;
    findNoise(noise, fine);
#ifdef BOTH_SIDES
    // Torn sheet metal ends in rags.
    if (vertexColor.g * 5.0 - 4.0 > 0.1 + 0.8 * noise.r) discard;
#endif

    Surface s;
    s.normal = normalize(worldNormal);
#ifdef BOTH_SIDES
    if (!gl_FrontFacing) s.normal = -s.normal;
#endif
    vec3 smoothNormal = s.normal;
#if defined(BUMP_MAP) && QUALITY >= 1
    vec3 along = normalize(worldTangent.xyz);
    vec3 bump = texture(_BumpMap, uv).xyz * 2.0 - 1.0;
    s.normal = normalize(along * bump.x + cross(s.normal, along) * (worldTangent.w * bump.y) + s.normal * bump.z);
#endif

    // The material. Pearl paint shows its second colour where the surface turns away.
    float turned = 1.0 - clamp(dot(s.normal, toViewer), 0.0, 1.0);
    vec3 paint = _Color.rgb;
    float pearl = clamp(dot(abs(_PearlColor.rgb - _Color.rgb), vec3(4.0)), 0.0, 1.0) * _PearlColor.a;
    paint = mix(paint, _PearlColor.rgb, pearl * turned * turned * sqrt(turned));
    s.color = toLinear(texel.rgb) * mix(vec3(1.0), paint, texel.a);
    float gloss = _Glossiness;
    s.metal = 0.0;
    s.openness = opennessAt();
#ifdef SPEC_MAP
    vec3 spec = texture(_SpecMap, uv).rgb;
    gloss = clamp(gloss + (spec.r - 0.5) * 2.0, 0.0, 1.0);
    s.openness *= min(spec.g * 2.0, 1.0);
    s.metal = clamp(spec.b * 2.0 - 1.0, 0.0, 1.0);
#endif
#ifdef HAS_CHANNELS
#ifdef DECAL_MAP
    vec4 share = texture(_Decal, uv);
    vec3 chosen = _Color1.rgb * share.r + _Color2.rgb * share.g + _Color3.rgb * share.b + _Color4.rgb * share.a;
    // Rubber is dark, so paint is added on top, and black means no paint.
    if (_IsRubber > 0.5) s.color += chosen * 0.7;
    else s.color *= mix(vec3(1.0), chosen / max(dot(share, vec4(1.0)), 0.01), min(dot(share, vec4(1.0)), 1.0));
#endif
#elif defined(DECAL_MAP) && !defined(UNPAINTED)
    vec4 decal = texture(_Decal, uv);
    if (_DecalIsBaked < 0.5) s.color = mix(s.color, toLinear(decal.rgb), decal.a); // a livery is paint
#endif
#ifndef USE_FADE_TO_BLACK
    s.color *= _BaseColor.rgb;
#endif
    s.coat = smoothstep(0.35, 0.75, gloss) * (1.0 - s.metal);
    s.roughness = mix(0.72, s.metal > 0.5 ? 0.12 : 0.38, gloss);
#if QUALITY == 0
    s.roughness = mix(s.roughness, 0.98, _IsRubber); // from afar, lugs whose edges mirror the sky would be a row of pale dots
#endif
    // Matte paint scatters light in its skin: it looks chalky, the more so at a flat angle.
    float chalk = (1.0 - smoothstep(0.25, 0.45, _Glossiness)) * texel.a;
    s.color = mix(s.color, vec3(dot(s.color, vec3(0.3)) + 0.1), chalk * (0.06 + 0.25 * turned * turned));

    // Wear: first the shine goes, then the paint, then the metal.
    float wear = clamp(_RustStrength, 0.0, 1.0);
    float dull = wear * (0.35 + 0.65 * noise.r);
    s.coat *= 1.0 - dull;
    s.roughness = mix(s.roughness, 0.7, dull * 0.7);
    s.color = mix(s.color, vec3(dot(s.color, vec3(0.33))) * 0.9 + 0.012, dull * (0.2 + 0.2 * max(smoothNormal.y, 0.0))); // the sun bleaches it

    // Rust begins where water stays: along seams, in corners, and on a body from the sills up. From there it runs down in streaks.
    float sill = 1.0 - smoothstep(0.0, 0.55, abs(ownPosition.y - 1.75)), upright = 1.0 - abs(ownNormal.y);
    float dark = min(1.0 - s.openness, 0.55);
#if QUALITY == 0
    const float streaks = 0.5; // from the same lookup as the patches, they would only make those harder
#else
    float streaks = texture(noisePicture, vec2((ownPosition.x + ownPosition.z) * 1.7, ownPosition.y * 0.11) + _FirstCoat.rg).r;
#endif
    float damp = dark * (0.9 + 0.9 * streaks * upright) + sill * 0.22 + (streaks - 0.5) * 0.3 * upright + noise.r * 0.55 + fine.r * 0.3;
    float eaten = damp + wear * 0.8 - 1.46;
    // At the rim of a hole the older coat shows, in flakes.
    float flaked = smoothstep(-0.1, 0.0, eaten + (fine.b - 0.5) * 0.25) * smoothstep(0.25, 0.45, wear);
    s.color = mix(s.color, _FirstCoat.rgb * (0.55 + 0.5 * noise.g), flaked * 0.6 * _FirstCoat.a * texel.a);
    float iron = step(0.01, wear) * (1.0 - _IsRubber);
    float stain = smoothstep(-0.42, 0.08, eaten) * iron, rust = smoothstep(0.0, 0.32, eaten + (fine.g - 0.5) * 0.2) * step(0.01, wear);
    s.color *= mix(vec3(1.0), vec3(0.72, 0.47, 0.30), stain * 0.9);
    vec3 aged = mix(mix(vec3(0.20, 0.075, 0.026), vec3(0.055, 0.024, 0.014), smoothstep(0.1, 0.55, eaten + (fine.g - 0.5) * 0.5)), s.color + 0.012, _IsRubber);
    s.color = mix(s.color, aged, rust);
    s.metal *= 1.0 - rust;
    s.coat *= 1.0 - rust;
    s.roughness = mix(s.roughness, 0.88, rust);

#if defined(DECAL_MAP) && !defined(HAS_CHANNELS) && !defined(UNPAINTED)
    // The player's decals are foil, stuck over all that age has done.
    if (_DecalIsBaked > 0.5)
    {
        // A bake lays its decals over white, which shows through their soft edges and is taken out again here.
        decal.rgb = clamp((decal.rgb - (1.0 - decal.a)) / max(decal.a, 0.004), 0.0, 1.0);
        s.color = mix(s.color, toLinear(decal.rgb), decal.a);
        s.metal *= 1.0 - decal.a;
        s.coat = mix(s.coat, FOIL_COAT, decal.a);
        s.roughness = mix(s.roughness, FOIL_ROUGHNESS, decal.a);
    }
#endif

    // Scratches go through to the primer, the deepest to the sheet.
    float scratch = scratchAt(noise, fine);
    s.color = mix(s.color, mix(vec3(0.30, 0.29, 0.27), vec3(0.07), fine.g * 0.7), scratch);
    s.coat *= 1.0 - scratch;
    s.roughness = mix(s.roughness, 0.55, scratch);

    // Mud has a hard, thick edge and a surface of its own. Where the reflector is strong, as at night, mud is paler than the ground that
    // it came from: a truck on its roof may show nothing else, and would be a black heap.
    float cover, film;
    float height = mudAt(noise, fine, smoothNormal, s.openness, cover, film);
    vec3 earth = _MudColor.rgb * (0.75 + 0.6 * fine.r);
    s.color = mix(s.color, earth * 1.9, film);
    s.coat *= 1.0 - film;
    s.color = mix(s.color, earth * max(skyLight.w, 1.0), cover);
    s.coat *= 1.0 - cover;
    s.metal *= 1.0 - cover;
    s.roughness = mix(s.roughness, 0.92, max(cover, film));
#if QUALITY >= 1
    if (cover > 0.0) s.normal = normalize(mix(s.normal, raise(smoothNormal, worldPosition, (min(height, 0.25) + fine.g * 0.12) * 0.05), cover));
#endif

    // Water darkens what soaks it up and lays a skin over the rest.
    float soaked = max(_Wetness * 2.0 - 1.0, 0.0); // up to a half is dry
    float wet = soaked * smoothstep(0.0, 0.5, soaked + noise.r - 0.45);
    s.color *= 1.0 - 0.5 * wet * max(cover, s.roughness - 0.3);
    s.roughness = mix(s.roughness, 0.2, wet * 0.85);

#if QUALITY >= 2
    s.roughness = calm(s.roughness, s.normal);
#endif
#ifdef SHADED_BY_GROUND
    s.openness *= aboveGround;
    reliefLeaves = 0.4 + 0.6 * aboveGround;
#endif
    s.glow = s.color * (1.0 - s.metal) * skyAndGround(vec3(0.0)) * (skyLight.w * s.openness * (1.0 - turned));
    vec3 light = lightSurface(s, worldPosition);
#ifdef USE_FADE_TO_BLACK
    light *= _BaseColor.rgb;
#endif
    fragment = finish(addHaze(light, worldPosition), 1.0);
}
#endif
#endif
