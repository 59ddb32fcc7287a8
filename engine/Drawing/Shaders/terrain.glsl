// The ground: packed track, loose dirt and wet mud, and bare layers where it is steep.
//
// vertex colour  red: mud, green: how high the mud lies, blue: loose dirt, alpha: openness to light
// _MainTex       optional colours over the whole place, laid out by the mesh's texture coordinates; its alpha may tell of loose dirt

#define MATT
#include "surface.glsl"

#ifdef VERTEX
uniform vec4 _MainTex_ST = vec4(1.0, 1.0, 0.0, 0.0);

void main()
{
    uv = meshUv * _MainTex_ST.xy + _MainTex_ST.zw;
    placeVertex(meshPosition, meshNormal);
#ifdef BAKE
    gl_Position = vec4(meshUv * 2.0 - 1.0, 0.0, 1.0);
#endif
}
#endif

#ifdef FRAGMENT
#include "lighting.glsl"
#include "noise.glsl"

out vec4 fragment;

#ifdef DEPTH_ONLY
void main() { fragment = vec4(1.0); }
#else
uniform sampler2D reliefPicture;
uniform sampler2D _GrainTex; // the relief of this ground from close by; for earth the same as reliefPicture
uniform sampler2D _MainTex;
uniform vec4 _PackedColor = vec4(0.25, 0.142, 0.092, 1.0);
uniform vec4 _LooseColor = vec4(0.40, 0.243, 0.155, 1.0);
uniform vec4 _SlopeColor = vec4(0.34, 0.17, 0.10, 1.0);
uniform vec4 _MudColor = vec4(0.105, 0.058, 0.032, 1.0);
uniform float _Relief = 1.0;  // how rough the ground is
uniform float _Wetness = 0.0; // rain
uniform float _MudLevel = 0.0; // the green of mud that no wheel has touched; 0 on ground that takes no ruts
uniform float _MudGain = 1.0;  // makes shallow mud look as wet as deep mud
uniform float _LooseInPicture = 0.0; // 1 takes it from _MainTex, which keeps the edges of a track in place however coarse the mesh

// The option for ground detail can make the ground plainer than everything else.
#if QUALITY >= 2 && !defined(TERRAIN_QUALITY_LOW) && !defined(TERRAIN_QUALITY_MEDIUM)
#define FINE
#endif

#ifdef FINE
// The side of a steep place, as a plane that stands upright.
struct Bank
{
    vec2 place, right, up; // and how it changes between neighbouring pixels
    vec2 sun;
    float cover;           // 0 is level ground
};

vec4 reliefOn(sampler2D relief, vec2 place, Bank bank, float size)
{
    vec4 level = texture(relief, place * size, -0.6);
    if (bank.cover <= 0.0) return level;
    return mix(level, textureGrad(relief, bank.place * size, bank.right * size, bank.up * size), bank.cover);
}
#endif

void main()
{
    vec2 place = worldPosition.xz;
    vec3 normal = normalize(worldNormal);
    float steep = smoothstep(0.80, 0.62, normal.y);

#ifdef FINE
    // Laid on from above, the tiles would be drawn out along steep banks; there they lie on the bank itself.
    vec3 right = dFdx(worldPosition) * 0.66, up = dFdy(worldPosition) * 0.66; // sharper than usual: flat angles blur the ground more than they should
    bool isAcross = abs(normal.x) > abs(normal.z);
    Bank bank = isAcross ? Bank(worldPosition.zy, right.zy, up.zy, sunDirection.zy, 0.0) : Bank(worldPosition.xy, right.xy, up.xy, sunDirection.xy, 0.0);
    bank.cover = smoothstep(0.92, 0.80, normal.y);
#endif

    // Two sizes without a common measure: the tiles never meet in the same way again.
#ifdef FINE
    vec4 near = reliefOn(_GrainTex, place, bank, 0.41);
    vec4 far = reliefOn(reliefPicture, vec2(place.x * 0.8 - place.y * 0.6, place.x * 0.6 + place.y * 0.8), bank, 0.073);
#else
    vec4 near = texture(_GrainTex, place * 0.41);
#if !defined(TERRAIN_QUALITY_LOW) && QUALITY >= 1
    vec4 far = texture(reliefPicture, vec2(place.x * 0.8 - place.y * 0.6, place.x * 0.6 + place.y * 0.8) * 0.073);
#else
    vec4 far = vec4(0.5, 0.5, 0.5, 0.95);
#endif
#endif
#if QUALITY >= 1
    vec4 wide = texture(noisePicture, place * 0.0093);
#else
    vec4 wide = vec4(0.5);
#endif
#ifdef FINE
    float height = near.b;
    // Grit that only shows from close by.
    float close = smoothstep(26.0, 5.0, distance(worldPosition, cameraPosition.xyz));
    vec4 grit = mix(vec4(0.5, 0.5, 0.5, 1.0), reliefOn(reliefPicture, vec2(place.x * 0.5 + place.y * 0.866, place.y * 0.5 - place.x * 0.866), bank, 1.83), close);
    near = vec4(mix(vec2(0.5), near.rg, 0.62) + (grit.rg - 0.5) * 0.95, near.b + (grit.b - 0.5) * 0.6, mix(1.0, near.a, 0.6) * mix(1.0, grit.a, 0.6));
    // Patches where dust has settled, and others that are still a little damp.
    vec4 patches = texture(noisePicture, vec2(place.x * 0.6 - place.y * 0.8, place.x * 0.8 + place.y * 0.6) * 0.027);
#endif

    // The higher material wins, so that gravel pokes out of the mud.
    float loose = vertexColor.b, mud = vertexColor.r * _MudGain;
#ifdef MAIN_TEXTURE
    vec4 tint = texture(_MainTex, uv);
    loose = mix(loose, tint.a, _LooseInPicture);
#endif
    // Crumbs fray the edge of the track, but it stays a line that can be followed.
    loose = smoothstep(0.35, 0.65, loose * 1.2 - 0.1 + (near.b - 0.5) * 0.3 + (wide.r - 0.5) * 0.12 + (far.b - 0.5) * 0.12);
    // Water gathers in ruts, and what is heaped up beside them drains.
    float rut = clamp((_MudLevel - vertexColor.g) * 3.5, -0.5, 1.0);
    float sunk = mud * 1.25 - near.b * 0.45 - far.b * 0.25 + rut * 0.3;
    mud = smoothstep(0.05, 0.22, sunk) * step(0.02, vertexColor.r);
    float water = smoothstep(0.53, 0.65, sunk + (wide.g - 0.5) * 0.1) * smoothstep(0.955, 0.99, normal.y); // it runs off the walls of a rut
    // Where wheels have torn the mud open and heaped it up, it is clods, and no film of water lies on it: that would mirror the low sky
    // along the whole rut.
    float torn = max(clamp(-rut * 4.0, 0.0, 1.0), 0.8 * smoothstep(0.97, 0.88, normal.y)) * step(0.02, vertexColor.r) * step(0.001, _MudLevel);
    float soaked = smoothstep(0.34, 0.56, sunk) * (1.0 - torn); // earth sinks smoothly into a puddle, without a rim that glitters
    float damp = max(_Wetness, smoothstep(-0.25, 0.15, sunk) * step(0.02, vertexColor.r));

    Surface s;
    s.color = mix(_PackedColor.rgb, _LooseColor.rgb, loose);
#if QUALITY == 0
    s.color = mix(s.color, _SlopeColor.rgb, steep);
#else
    if (steep > 0.0)
    {
        // Layers, and streaks where rain has run down.
        float layer = texture(noisePicture, vec2(wide.r * 0.2, worldPosition.y * 0.31)).r;
        float streak = texture(noisePicture, vec2((abs(normal.x) > abs(normal.z) ? place.y : place.x) * 0.9, worldPosition.y * 0.11)).r;
        s.color = mix(s.color, _SlopeColor.rgb * (0.6 + 0.65 * layer) * (0.8 + 0.4 * streak), steep);
    }
#endif
#ifdef MAIN_TEXTURE
    s.color *= toLinear(tint.rgb);
#endif
#if QUALITY >= 1
    // Earth that wheels have pressed is smooth, and so are salt and concrete: bumps everywhere would hide the way.
    float rough = mix(0.45, 1.0, loose) * clamp(_Relief * 0.8 - 0.3, 0.3, 1.0);
    s.color *= (0.70 + 0.22 * wide.r) * (0.88 + 0.2 * far.b) * (1.0 + (near.b - 0.5) * 0.5 * rough);
#else
    s.color *= (0.60 + 0.42 * wide.r) * (0.80 + 0.36 * far.b) * (0.78 + 0.42 * near.b);
#endif
#ifdef FINE
    float settled = smoothstep(0.5, 0.8, patches.r * 0.8 + near.b * 0.3), damper = smoothstep(0.5, 0.2, patches.r * 0.8 + near.b * 0.25);
    s.color = mix(s.color, s.color * vec3(1.25, 1.2, 1.12) + 0.012, settled * 0.4) * (1.0 - 0.12 * damper);
#endif
    s.color = mix(s.color, _MudColor.rgb * (0.8 + 0.5 * near.b) * (1.0 - 0.6 * rut), mud);
    s.color *= 1.0 - 0.45 * damp * (1.0 - mud * 0.6);
    s.color = mix(s.color, _MudColor.rgb * 0.45, water);

#if QUALITY == 0
    vec2 slope = (near.rg - 0.5) * mix(0.55, 1.0, loose) + (far.rg - 0.5) * 0.55;
    slope *= _Relief * (1.0 - mud * 0.45) * (1.0 - water) * 0.75;
#else
    vec2 slope = (near.rg - 0.5) * rough + (far.rg - 0.5) * 0.35;
#ifdef FINE
    slope += (grit.rg - 0.5) * (0.7 - 0.7 * rough); // the finest grain stays
#endif
    slope *= _Relief * (1.0 - mud * 0.45) * (1.0 - soaked);
    float bare = 1.0;
#ifdef MAIN_TEXTURE
    bare -= 0.7 * clamp((tint.g - tint.r) * 12.0, 0.0, 1.0); // grass lies softly over the clods
#endif
    slope *= bare;
#endif
    vec3 tilt = vec3(slope.x, 0.0, slope.y);
#ifdef FINE
    if (bank.cover > 0.5) tilt = isAcross ? vec3(0.0, slope.y, slope.x) : vec3(slope, 0.0);
#endif
    s.normal = normalize(normal - tilt);
#ifdef FINE
    // Clods cast shadows of their own, the longer the lower the sun: anything higher on the way towards the sun blocks it.
    vec2 towardsSun = mix(sunDirection.xz, bank.sun, step(0.5, bank.cover)) * (0.41 / max(dot(sunDirection.xyz, normal), 0.3));
    vec2 here = mix(place, bank.place, step(0.5, bank.cover)) * 0.41;
    float above = max(texture(_GrainTex, here + towardsSun * 0.018, 0.0).b - 0.07, texture(_GrainTex, here + towardsSun * 0.05, 0.0).b - 0.17);
    reliefLeaves = 1.0 - 0.6 * bare * rough * smoothstep(-0.02, 0.12, above - height) * (1.0 - soaked) * abs(bank.cover * 2.0 - 1.0);
#endif
    s.normal = normalize(mix(s.normal, vec3(0.0, 1.0, 0.0), water * 0.97));
    s.roughness = mix(0.93, 0.42, damp * 0.8);
#if QUALITY >= 1
    // Wet earth shines in patches: where it is smooth, not where it has been torn up.
    float smoothness = smoothstep(0.62, 0.30, near.b * 0.6 + far.b * 0.4);
    s.roughness = mix(s.roughness, mix(0.5, 0.16, smoothness), mud);
#else
    s.roughness = mix(s.roughness, 0.3, mud);
#endif
    s.roughness = mix(s.roughness, 1.0, torn);
    s.roughness = mix(s.roughness, 0.03, water);
    s.metal = 0.0;
    s.coat = 0.0;
    s.openness = vertexColor.a * mix(near.a * far.a, 1.0, water);
#if QUALITY == 0
    s.glow = skyLight.rgb * (water * 0.2 + mud * 0.03); // puddles mirror the sky even so
#else
    // A film of water over the mud throws the sky back, far more than earth does. A puddle has no brighter rim.
    vec3 toViewer = normalize(cameraPosition.xyz - worldPosition);
    float flat4 = 1.0 - clamp(dot(s.normal, toViewer), 0.0, 1.0);
    flat4 *= flat4;
    flat4 *= flat4;
    vec3 murky = mix(vec3(1.0), _MudColor.rgb / max(_MudColor.r, 0.001), 0.6); // or it would look like frost
    s.glow = reflected(reflect(-toViewer, s.normal), 0.25) * murky * ((0.12 + 0.9 * flat4) * mud * (1.0 - torn) * mix(0.25 + 0.75 * smoothness, 0.2, soaked));
#endif
#ifdef BAKE
    fragment = vec4(toSrgb(s.color), 1.0);
#else
    mirroring = water;
    fragment = finish(addHaze(lightSurface(s, worldPosition), worldPosition), 1.0);
#endif
}
#endif
#endif
