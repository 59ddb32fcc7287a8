// Everyday surfaces: props, buildings, metal, glowing signs. With FOLIAGE also leaves and grass, which sway in the wind and let
// the sun through; there the vertices' alpha says how firmly they stand, from 0 to 1, and whatever has texture coordinates is a twig
// with small leaves. CROWN turns a smooth ball into a mass of leaves.
// CROWD makes people jump for joy, each at the moment given by their alpha, which is below 0.5; 0.5 more marks a hand that waves. Slow machines
// show portraits in place of bodies, marked by texture coordinates from 2 on. A FLOCK beats its wings, whose tips have an alpha of 0. A LAMP
// shines in the colour of its vertices.

#ifndef GLASS
#define MATT
#endif
#include "surface.glsl"

#ifdef VERTEX
uniform vec4 _MainTex_ST = vec4(1.0, 1.0, 0.0, 0.0);
uniform vec4 _WindDirection = vec4(0.7, 0.0, 0.5, 0.0);
uniform float _Excitement = 0.3; // 0 sits still, 1 is on its feet

#ifdef OUTLINE
uniform float _Outline = 0.0; // in metres
#endif

void main()
{
    uv = meshUv * _MainTex_ST.xy + _MainTex_ST.zw;
    vec3 position = meshPosition;
#ifdef FOLIAGE
    // Gusts run over the land; every leaf trembles a little by itself.
    float time = cameraPosition.w, gust = dot(position.xz, _WindDirection.xz) * 0.22 - time * 1.7;
#if QUALITY == 0
    float bend = 0.5 + 0.45 * sin(gust);
#else
    float bend = 0.5 + 0.35 * sin(gust) + 0.15 * sin(gust * 2.7 + position.x) + 0.12 * sin(time * 7.0 + position.z * 5.0 + position.x * 3.0);
#endif
    position.xz += _WindDirection.xz * (bend * 0.22 * (1.0 - meshColor.a));
#endif
#ifdef FLOCK
    // Each beats its wings a few times, and glides.
    float own = dot(position, vec3(0.11, 0.17, 0.13));
    float effort = 0.15 + smoothstep(-0.3, 0.4, sin(cameraPosition.w * 0.9 + own * 7.0));
    position += meshNormal * ((0.12 + 0.3 * effort * sin(cameraPosition.w * 9.0 + own)) * (1.0 - meshColor.a) * length(meshUv));
#endif
#ifdef CROWD
    float own = fract(meshColor.a * 1.99), beat = cameraPosition.w * (5.0 + 3.0 * own) + own * 40.0;
    float joy = smoothstep(0.0, 0.25, _Excitement - fract(own * 7.3) * 0.75); // some are easily pleased
    position.y += max(sin(beat), 0.0) * 0.14 * joy;
#if QUALITY == 0
    // All corners of a portrait lie above its foot, and are spread out here so that it faces the viewer. Texture coordinates from 4 on mirror it.
    // Eight portraits lie side by side in the picture, and each is 1.1776 m wide.
    if (meshUv.x > 1.5)
    {
        float aside = (fract(meshUv.x * 8.0) - 0.5) * (meshUv.x > 3.5 ? -1.1776 : 1.1776);
        vec2 ahead = normalize(position.xz - cameraPosition.xz);
        position.xz += vec2(ahead.y, -ahead.x) * aside;
        uv.x = fract(meshUv.x);
    }
#else
    position += vec3(cos(beat), -0.5 * abs(sin(beat)), sin(beat * 0.7)) * (0.09 * joy * step(0.5, meshColor.a)); // raised hands
#endif
#endif
#ifdef OUTLINE
    placeVertex(position + normalize(meshNormal) * _Outline / length(objectToWorld[0].xyz), meshNormal);
#else
    placeVertex(position, meshNormal);
#endif
}
#endif

#ifdef FRAGMENT
#include "lighting.glsl"
#include "noise.glsl"

out vec4 fragment;

#if defined(FOLIAGE) && !defined(CROWN)
#define TWIGS
// Whether a point lies in a gap between the leaves of a twig. They grow from its middle outwards and ahead, left and right in turn. Where they get
// too small for the picture, the gaps close, or a crown would sparkle and vanish.
bool isBetweenLeaves()
{
    if (uv.x < 0.5) return false;
    bool hasNeedles = uv.x > 4.0;
    vec2 place = uv - vec2(hasNeedles ? 6.0 : 2.0, 2.0);
    float aside = abs(place.x), rim = aside + abs(place.y);
    float row = (place.y - aside * 0.8) * (hasNeedles ? 5.0 : 2.5) + (place.x > 0.0 ? 0.5 : 0.0);
    return abs(fract(row) - 0.5) > 0.42 * (1.0 - rim * rim * rim) + max(fwidth(row) - 0.25, 0.0);
}
#endif

#ifdef DEPTH_ONLY
void main()
{
#ifdef TWIGS
    if (isBetweenLeaves()) discard;
#endif
    fragment = vec4(1.0);
}
#elif defined(OUTLINE)
uniform vec4 _OutlineColor = vec4(1.0, 0.144, 0.0065, 1.0);
void main() { fragment = finish(_OutlineColor.rgb * 2.0, 1.0); }
#else
uniform sampler2D _MainTex;
#ifdef GLASS // windows are handed the paint of their panel, and must not wear it
const vec4 _Color = vec4(0.0, 0.0, 0.0, 0.55);
const float _Glossiness = 0.97;
#else
uniform vec4 _Color = vec4(1.0);
uniform float _Glossiness = 0.3;
#endif
uniform vec4 _InstanceColor = vec4(1.0);
uniform float _Metallic = 0.0;
#if defined(BUMP_MAP) && QUALITY >= 1
uniform sampler2D _BumpMap;
#endif
#ifdef EMISSION_MAP
uniform sampler2D _EmissionMap;
#endif
uniform vec4 _EmissionColor = vec4(0.0);

void main()
{
#ifdef TWIGS
    if (isBetweenLeaves()) discard;
#endif
    vec4 texel = texture(_MainTex, uv);
    Surface s;
    vec3 ownColor = toLinear(vertexColor.rgb);
#ifdef CROWD
#if QUALITY == 0
    if (texel.a < 0.36) discard; // beside a portrait
    ownColor = mix(ownColor, vec3(1.0), smoothstep(0.76, 0.96, texel.a)); // all but its shirt is coloured already
#endif
    texel.a = 1.0;
#endif
    s.color = toLinear(texel.rgb) * _Color.rgb * _InstanceColor.rgb * ownColor;
    s.normal = normalize(worldNormal);
#if defined(BUMP_MAP) && QUALITY >= 1
    vec3 along = normalize(worldTangent.xyz);
    vec3 bump = texture(_BumpMap, uv).xyz * 2.0 - 1.0;
    s.normal = normalize(along * bump.x + cross(s.normal, along) * (worldTangent.w * bump.y) + s.normal * bump.z);
#endif
#ifdef CROWN
    // Bunches of leaves, with dark gaps between them. At the outline one sees past them.
    vec4 bunches = noiseAt(worldPosition, s.normal, 0.13);
    float leaves = smoothstep(0.35, 0.95, bunches.a * 0.55 + noiseAt(worldPosition.yzx, s.normal.yzx, 0.41).a * 0.45);
    float facing = abs(dot(s.normal, normalize(cameraPosition.xyz - worldPosition)));
    if (leaves < 0.8 - facing * 1.7) discard;
    s.color *= (0.3 + 1.05 * leaves) * (0.7 + 0.6 * bunches.r) * (gl_FrontFacing ? 1.0 : 0.5);
#endif
    s.roughness = 1.0 - _Glossiness;
    s.metal = _Metallic;
    s.coat = 0.0;
    s.openness = 1.0;
    s.glow = _EmissionColor.rgb;
#ifdef LAMP
    s.glow = s.color * 4.5;
    s.color *= 0.1;
#endif
#ifdef EMISSION_MAP
    s.glow *= toLinear(texture(_EmissionMap, uv).rgb);
#endif
    mirroring = smoothstep(0.55, 0.95, _Glossiness) * step(0.98, worldNormal.y); // polished floors
#if QUALITY >= 1 && !defined(GLASS)
    if (mirroring > 0.0)
    {
        // Boots and tyres have polished them in some places and dulled them in others. Lamps and walls are drawn out towards the viewer.
        vec4 worn = texture(noisePicture, worldPosition.xz * 0.13), scuffed = texture(noisePicture, worldPosition.zx * 0.71);
        float dull = clamp(worn.r * 0.75 + scuffed.r * 0.4 - 0.25, 0.0, 1.0);
        vec3 toViewer = normalize(cameraPosition.xyz - worldPosition), smoothed = normalize(mix(worldNormal, s.normal, 0.2));
        vec3 mirror = reflect(-toViewer, smoothed);
        float grazing = 1.0 - clamp(toViewer.y, 0.0, 1.0), blur = 0.02 + 0.1 * dull;
        vec3 image = vec3(0.0);
        for (int i = 0; i < 4; i++)
            image += min(reflected(throughRoom(worldPosition, normalize(mirror * vec3(1.0, 0.72 + 0.2 * float(i), 1.0))), blur), 3.0);
        float share = mirroring * (0.09 + 0.55 * grazing * grazing * grazing * grazing) * (1.0 - 0.6 * dull);
        s.color *= 0.75 - share;
        s.glow += image * (0.25 * share);
        mirroring *= 1.0 - 0.5 * dull;
        s.roughness = max(s.roughness, 0.45); // the lamps themselves are in the image, and need no second highlight
        s.normal = smoothed;
    }
#endif
#ifdef FOLIAGE
    float againstSun = clamp(dot(normalize(worldPosition - cameraPosition.xyz), sunDirection.xyz), 0.0, 1.0);
    s.glow += s.color * vec3(1.0, 1.0, 0.5) * sunLight.rgb * (0.06 + 0.34 * againstSun * againstSun * againstSun);
#endif
    fragment = finish(addHaze(lightSurface(s, worldPosition), worldPosition), texel.a * _Color.a);
}
#endif
#endif
