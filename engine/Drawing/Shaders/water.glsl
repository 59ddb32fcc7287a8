// The surface of ponds and rivers: mirrors the sky, shows the ground where it is shallow, carries ripples and foam.
//
// vertex colour  red: depth up to _MaxDepth, alpha: 0 at the shore

#include "surface.glsl"

#ifndef DEPTH_ONLY
passed vec4 onMap;
#endif

uniform mat4 _OrthCamViewProj; // from the water's own space into the map of ripples

#ifdef VERTEX
void main()
{
    uv = meshUv;
    placeVertex(meshPosition, meshNormal);
#ifndef DEPTH_ONLY
    onMap = _OrthCamViewProj * vec4(meshPosition, 1.0);
#endif
}
#endif

#ifdef FRAGMENT
#undef LAMPS // they shed no light on it
#include "lighting.glsl"
#include "noise.glsl"
#include "waves.glsl"

uniform sampler2D reliefPicture;
uniform sampler2D _WorldNormal;
uniform vec4 _Color = vec4(0.055, 0.042, 0.028, 1.0);        // deep
uniform vec4 _ShallowColor = vec4(0.16, 0.11, 0.065, 1.0);
uniform vec4 _FoamColor = vec4(0.32, 0.27, 0.21, 1.0);
uniform vec4 _WindDirection = vec4(0.7, 0.0, 0.5, 0.0);
uniform float _Fade = 0.0;
uniform float _Glitter = 1.0;                                // strength of the sun's glitter on the waves

// The depth from which water has its deep colour, how far from the shore it hides the ground, and how much the sun glitters on each wave.
#if QUALITY == 0
const float DEEP = 0.7, COVERED = 0.25, SPARKLE = 1.0;
#else
const float DEEP = 0.85, COVERED = 0.8, SPARKLE = 0.45;
#endif

out vec4 fragment;

void main()
{
    float time = cameraPosition.w;
    vec2 place = worldPosition.xz, wind = _WindDirection.xz * 0.05;
    // Puffs of wind ruffle the water in lanes; between them it lies smooth.
    vec2 lane = vec2(place.x * 0.8 + place.y * 0.6, (place.y * 0.8 - place.x * 0.6) * 2.7);
    float puffs = texture(noisePicture, lane * 0.011 + wind * time * 0.06).r, ruffled = smoothstep(0.38, 0.66, puffs);
    // From high above, clouds of silt and crossing waves would show as an even grid: there only the lanes are left.
    float high = smoothstep(25.0, 60.0, cameraPosition.y - worldPosition.y);
    // Silt drifts in the water, and blurs where it gets deep.
    float silt = mix(texture(noisePicture, place * 0.037 + wind * time * 0.03).r, puffs, high) - 0.5;
#if QUALITY == 0
    vec2 waves = 0.5 * (texture(reliefPicture, place * 0.045 + wind * time).rg + texture(reliefPicture, place.yx * 0.071 - wind * time * 0.8).rg - 1.0);
#else
    vec2 pixel = fwidth(place);
    vec2 waves = wavesAt(place + silt * 1.5, time, max(pixel.x, pixel.y)) * mix(0.4, 1.2, ruffled) * (1.0 - high);
#endif
    float ripple = 0.0;
#ifndef STATIC
    vec2 map = onMap.xy / onMap.w * 0.5 + 0.5;
    vec3 pushed = texture(_WorldNormal, map).xyz * 2.0 - 1.0;
    if (all(lessThan(abs(map - 0.5), vec2(0.5)))) ripple = length(pushed.xy) * _Fade;
#endif
#if QUALITY > 0
    vec3 normal = normalize(vec3(waves.x, 1.0, waves.y));
#else
    vec3 normal = normalize(vec3(waves.x * 0.15, 1.0, waves.y * 0.15));
    // With no banks and trees to mirror, the water would be a pale sheet of horizon. Waves that lean towards the eye show the sky above instead.
    normal = normalize(normal + vec3(waves.x, 0.0, waves.y) * 0.16 + normalize(cameraPosition.xyz - worldPosition) * 0.14);
#endif
#ifndef STATIC
    // The map may lie turned over the water.
    mat3 mapAxes = transpose(mat3(_OrthCamViewProj));
    vec3 lean = normalize(mapAxes[0] + 1e-9) * pushed.x + normalize(mapAxes[1] + 1e-9) * pushed.y;
    normal = normalize(normal + lean * step(0.0001, ripple) * _Fade * 1.3);
#endif
    float depth = vertexColor.r, shore = vertexColor.a;
    vec3 color = mix(_ShallowColor.rgb, _Color.rgb, smoothstep(0.0, DEEP, depth + silt * 0.9)) * (1.0 + silt * 0.5);
    float grain = texture(noisePicture, place * 0.5 + waves * 0.15).r;
    float foam = smoothstep(0.55, 0.8, grain + min(ripple, 0.3) * 1.4 - 0.25) * smoothstep(0.12, 0.5, ripple);
    foam = max(foam, smoothstep(0.35, 0.0, shore) * smoothstep(0.5, 0.7, grain) * 0.5) * smoothstep(0.02, 0.15, shore);
    color = mix(color, _FoamColor.rgb, foam);
    vec3 toViewer = normalize(cameraPosition.xyz - worldPosition);
    float facing = clamp(dot(normal, toViewer), 0.0, 1.0);
    // The flatter the angle of view, the more water mirrors. Seen from afar, each patch holds many waves, and those that lean towards the eye count
    // most: so even at the horizon some of the water's own colour is left, and it mirrors what stands higher up.
    float away = distance(cameraPosition.xyz, worldPosition);
    float grazing = 1.0 - max(facing, 0.1 + 0.1 * smoothstep(5.0, 60.0, away));
#if QUALITY == 0
    float share = (0.02 + 0.98 * grazing * grazing * grazing * grazing * grazing) * (1.0 - foam) * mix(0.95, 0.6, ruffled);
#else
    // More than still water would mirror: the reflection of the whole sky is what tells water from paint.
    float share = (0.07 + 0.93 * grazing * grazing * grazing * grazing) * (1.0 - foam) * mix(0.95, 0.7, ruffled);
#endif
    vec3 mirror = reflect(-toViewer, normalize(normal + toViewer * 0.06));
    mirror.y = abs(mirror.y) + 0.02;
    // The sharp shadows of reeds would lie on the even water as rows of lines, so they are blurred across the sun's direction, along the rows of the
    // map. Steps of exactly one texel leave no gaps; any others would show each line many times over, as fine rings.
    float sunlit = 1.0;
#if QUALITY == 0 && SHADOWS > 0
    // A processor can't do that many steps. A few tell a truck from a single blade, where light outweighs shade.
    sunlit = sunReaches(worldPosition, vec3(0.0, 1.0, 0.0));
    if (sunlit < 1.0)
    {
        vec3 aside = vec3(0.05 * shadowInfo.z / shadowInfo.x, 0.0, 0.0); // metres
        float reached = 0.0;
        for (int i = -3; i <= 3; i++) reached += texture(sunShadow, onShadow + aside * float(i));
        sunlit = smoothstep(0.0, 4.0, reached);
    }
#elif SHADOWS > 0
    vec3 onShadow, blur = normalize(vec3(sunDirection.z, 0.0001, -sunDirection.x)) * 0.16;
    if (findOnShadow(worldPosition, vec3(0.0, 1.0, 0.0), blur, onShadow))
    {
        int steps = int(abs(blur.x) / shadowInfo.z) + 1;
        float reached = 0.0;
        for (int i = 1 - steps; i < steps; i++)
            reached += texture(sunShadow, onShadow + vec3(float(i) * shadowInfo.z, 0.0, 0.0)) * float(steps - abs(i));
        sunlit = mix(1.0, reached / float(steps * steps), sunLight.w);
    }
#endif
    vec3 own = color * (sunLight.rgb * sunlit * max(sunDirection.y, 0.0) + skyLight.rgb);
#if QUALITY > 0
    own *= 0.8 + dot(waves, normalize(sunDirection.xz + 0.0001)) * 1.0; // each wave shows a lit and a shaded side
#endif
    vec3 glitter = sunLight.rgb * _Glitter * sunlit * share * min(highlight(normal, sunDirection.xyz, toViewer, 0.2), 60.0) * SPARKLE;
#if QUALITY == 0
    vec3 mirrored = reflected(mirror, 0.04);
#else
    vec3 mirrored = texture(reflectionPicture, mirror).rgb; // where waves crowd together it blurs, or lamps would sparkle
#endif
    vec3 light = mix(own, mirrored, share) + glitter;
    float cover = mix(0.45, 1.0, max(smoothstep(0.0, 0.5, depth), 1.0 - facing));
    fragment = finish(addHaze(light, worldPosition), max(cover * smoothstep(0.0, COVERED, shore), foam));
}
#endif
