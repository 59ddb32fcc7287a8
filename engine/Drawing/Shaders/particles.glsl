// Particles as flat pictures that face the camera. Their shapes come from noise, so that no two look alike.
//
// CLOUD dust, smoke, spray   FLAME fire   SPARK glowing streaks   CLOD lumps of earth   PAPER confetti   SPLASH sheets of water
// SHARD splinters, which tumble like PAPER   EARTH a handful of crumbs, which fly apart   SHREDS lumps of mud, which tear into strings
// SPLAT crumbs where they have come down: the particle's way stands upright on the ground

#include "frame.glsl"

passed vec2 corner;
passed vec4 tint;
passed vec3 worldPosition, light;
flat passed vec3 life; // age from 0 to 1, own number, size
#if defined(EARTH) || defined(SPLAT) || defined(SHREDS) || defined(CLOD) && QUALITY >= 1
#define ROUGH
flat passed vec3 sunward; // the sun's direction along the sides of the picture, and towards the viewer
flat passed vec4 upward;  // the same for straight up; w: how much longer than wide the particle is
#endif

#include "lighting.glsl"

uniform vec4 _Color = vec4(1.0);

#ifdef VERTEX
layout(location = 0) in vec4 place;
layout(location = 1) in vec4 way;
layout(location = 2) in vec4 ownColor;
layout(location = 3) in vec2 ownLife;

void main()
{
    corner = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0 - 1.0;
    vec3 right = vec3(toView[0].x, toView[1].x, toView[2].x), up = vec3(toView[0].y, toView[1].y, toView[2].y);
    float turn = way.w + ownLife.x * (ownLife.y - 0.5) * 2.5;
#ifdef PAPER
    turn += ownLife.x * 30.0 * (ownLife.y - 0.5);
#endif
    vec3 across = right * cos(turn) + up * sin(turn), along = up * cos(turn) - right * sin(turn);
    vec3 path = way.xyz;
    float away = distance(cameraPosition.xyz, place.xyz), size = place.w;
#if defined(SHREDS) || defined(CLOD)
    // Right in front of a camera, a single lump would fill a part of the picture.
    size = min(size, away * 0.075);
    path *= size / max(place.w, 0.0001);
#endif
#ifdef CLOD
    path *= min(1.0, away * 0.02 / max(length(path), 0.0001)); // drops look like streaks from afar, and like drops from close by
#endif
#if defined(EARTH) || defined(SHREDS)
    // Lumps are as thick as they are long: those that fly at the viewer don't look flat.
    vec3 sight = (cameraPosition.xyz - place.xyz) / max(away, 0.001);
    path -= sight * dot(path, sight);
#endif
    float length = length(path);
#ifdef SPLAT
    vec3 upright = path / length;
    across = normalize(cross(upright, vec3(cos(way.w), 0.01, sin(way.w))));
    along = cross(upright, across);
#else
    if (length > 0.0001)
    {
        along = path / length;
        across = normalize(cross(along, cameraPosition.xyz - place.xyz));
        along *= 1.0 + length / size;
    }
#endif
#ifdef PAPER
    across *= cos(ownLife.x * 40.0 + ownLife.y * 6.0);
#endif
    worldPosition = place.xyz + (across * corner.x + along * corner.y) * size * 0.5;
    gl_Position = toClip * vec4(worldPosition, 1.0);
#if defined(SPLAT) || defined(CLOUD) && QUALITY == 0
    // Without soft edges, the ground would cut the particle off in a straight line, so it is drawn in front of what it rises from.
    vec4 before = toClip * vec4(worldPosition + normalize(cameraPosition.xyz - worldPosition) * place.w * 0.5, 1.0);
    if (before.w > 0.1) gl_Position.z = before.z / before.w * gl_Position.w;
#endif
    tint = vec4(toLinear(ownColor.rgb) * _Color.rgb, ownColor.a * _Color.a);
    life = vec3(ownLife, size);

    // Lit as a whole; the side towards the sun is a little brighter.
    float shade = sunReaches(place.xyz, sunDirection.xyz);
    vec3 outwards = normalize(worldPosition - place.xyz + up * 0.0001);
    light = sunLight.rgb * shade * (0.34 + 0.22 * dot(outwards, sunDirection.xyz)) + skyAndGround(vec3(0.0, 0.6, 0.0));
#if defined(CLOUD) && QUALITY >= 1
    // Dust in front of the sun lights up. Right in front of the eye it would only hide the truck behind it.
    float towardsSun = max(dot(place.xyz - cameraPosition.xyz, sunDirection.xyz) / max(away, 0.01), 0.0);
    light += sunLight.rgb * shade * 0.45 * towardsSun * towardsSun * towardsSun;
    tint.a *= smoothstep(1.5, 6.5, away);
#endif
#if defined(SPLASH) || defined(CLOD)
    tint.a *= smoothstep(0.7, 2.6, away); // a driver sees them over the hood, not right in front of the eyes
#endif
#ifdef ROUGH
    mat3 axes = mat3(across, normalize(along), normalize(cameraPosition.xyz - place.xyz));
#ifdef SPLAT
    axes[2] = upright;
#endif
    sunward = sunDirection.xyz * axes;
    upward = vec4(vec3(0.0, 1.0, 0.0) * axes, 1.0);
#if defined(EARTH) || defined(SHREDS)
    upward.w += length / size;
    tint.a *= smoothstep(place.w * 2.0, place.w * 5.0, away); // none hits the eye
#endif
#if defined(EARTH) || defined(SPLAT)
    light = sunLight.rgb * shade; // each crumb turns another side towards it
#endif
#endif
}
#endif

#ifdef FRAGMENT
#include "noise.glsl"
#ifdef SOFT
uniform sampler2D depthPicture;
#endif

out vec4 fragment;

void main()
{
    float middle = length(corner), alpha = tint.a;
    vec3 color = tint.rgb;
#if defined(CLOUD) || defined(FLAME)
    vec4 puff = texture(noisePicture, corner * 0.16 + life.y * vec2(7.3, 3.1) + vec2(0.0, -life.x * 0.12));
    float body = 1.0 - middle + (puff.r - 0.5) * 0.9;
#if defined(CLOUD) && QUALITY >= 1
    // Wisps tear its rim, or dust would look like so many balls.
    float wisps = texture(noisePicture, corner * 0.43 + life.y * vec2(3.9, 8.1) + vec2(0.0, -life.x * 0.2)).g;
    alpha *= smoothstep(0.0, 1.05, body + (wisps - 0.5) * 0.8) * smoothstep(1.0, 0.45, middle);
#elif defined(CLOUD)
    alpha *= smoothstep(0.0, 1.05, body + (puff.g - 0.5) * 0.8) * smoothstep(1.0, 0.45, middle);
#else
    alpha *= smoothstep(0.05, 0.65, body) * smoothstep(1.0, 0.75, middle);
#endif
#endif
#if defined(CLOUD)
    color *= light * (0.78 + 0.5 * puff.r);
#elif defined(FLAME)
    float heat = clamp(body * 1.5 - life.x * 0.8, 0.0, 1.0);
    color = mix(vec3(0.9, 0.10, 0.01), vec3(2.6, 1.15, 0.22), heat * heat) * tint.rgb;
    alpha *= 1.0 - life.x;
#elif defined(SPARK)
    float glow = max(0.0, 1.0 - middle);
    color *= 6.0 * (1.0 - life.x * 0.8);
    alpha *= glow * glow;
#elif defined(SPLASH)
    // It begins as a sheet, and tears into ever fewer drops.
    vec2 own = life.y * vec2(7.3, 3.1);
    float sheet = texture(noisePicture, corner * vec2(0.3, 0.1) + own).r, drops = texture(noisePicture, corner * vec2(0.5, 0.3) + own.yx).g;
    float whole = sheet * 0.7 + drops * 0.55 - middle * 0.36 - life.x * 0.22;
    alpha *= (0.75 * smoothstep(0.46, 0.62, whole) + 0.18 * (1.0 - middle) * (1.0 - life.x)) * smoothstep(1.0, 0.75, middle);
    color *= light * (0.45 + 1.3 * drops);
#elif defined(EARTH) && QUALITY == 0
    // As below, but without corners for each crumb and without any noise, which a processor would pay for at every pixel.
    vec2 cells = life.y < 0.12 ? vec2(1.0, 1.5) : life.y < 0.5 ? vec2(1.5, 2.0) : vec2(2.5, 3.0), at = (corner + 1.0) * cells;
    vec2 room = vec2(0.5, 0.5 * upward.w) * life.z / cells;
    vec3 dice = fract(sin(floor(at.x) * vec3(12.7, 26.9, 11.3) + floor(at.y) * vec3(31.1, 18.3, 24.7) + life.y * vec3(91.7, 47.3, 67.9)) * 4375.5);
    float radius = min(min(room.x, room.y) * mix(0.38, 0.24, life.x) * mix(0.25, 1.0, dice.z * dice.z), 0.08) * sqrt(alpha);
    vec2 off = ((fract(at) - 0.5) * room - (dice.xy - 0.5) * (room - 2.9 * radius)) / max(radius, 0.0001);
    vec2 side = abs(off + vec2(off.y, -off.x) * (dice.x * 2.0 - 1.0)); // turned, each its own way
    float within = 1.0 - max(side.x, side.x * 0.5 + side.y * 0.87);
    alpha = clamp(within / max(fwidth(corner.x) * 0.5 * life.z / max(radius, 0.0001), 0.1), 0.0, 1.0);
    vec3 normal = vec3(off, 0.7);
    color *= light * clamp(0.1 + 0.55 * dot(normal, sunward), 0.08, 0.7) + skyAndGround(vec3(0.0, dot(normal, upward.xyz), 0.0)) * 1.3;
#elif defined(EARTH) || defined(SPLAT)
    // Each crumb has a cell of its own. Most handfuls are many small ones, and some a few clods. They fly apart, but don't grow.
    vec2 cells = life.y < 0.12 ? vec2(1.0, 1.5) : life.y < 0.5 ? vec2(1.5, 2.0) : vec2(2.5, 3.0), at = (corner + 1.0) * cells;
    vec2 room = vec2(0.5, 0.5 * upward.w) * life.z / cells; // in metres
    vec3 dice = fract(sin(floor(at.x) * vec3(12.7, 26.9, 11.3) + floor(at.y) * vec3(31.1, 18.3, 24.7) + life.y * vec3(91.7, 47.3, 67.9)) * 4375.5);
    // Earth is solid, so crumbs shrink towards their end instead of letting the light through.
    float radius = min(min(room.x, room.y) * mix(0.38, 0.24, life.x) * mix(0.3, 1.0, dice.z * dice.z), 0.07) * sqrt(alpha);
    vec2 off = ((fract(at) - 0.5) * room - (dice.xy - 0.5) * (room - 2.9 * radius)) / max(radius, 0.0001);
    // Broken lumps have corners, and tumble.
    float turn = dice.x * 6.3 + life.x * (dice.y - 0.5) * 14.0;
    vec2 side = abs(mat2(cos(turn), sin(turn), -sin(turn), cos(turn)) * off * vec2(1.0, 1.0 + 0.5 * dice.y));
    float rough = texture(noisePicture, side * 0.13 + dice.yz * 5.0).r;
    float within = 1.0 - mix(length(side), max(side.x, side.x * 0.5 + side.y * 0.87), 0.7) + (rough - 0.5) * 0.9;
    alpha = clamp(within / max(fwidth(corner.x) * 0.5 * life.z / max(radius, 0.0001), 0.1), 0.0, 1.0);
    // Lit as the ball that it nearly is. The dust round it throws light into its shade, most when the sun is behind it.
    vec3 normal = normalize(vec3(off, sqrt(clamp(within, 0.01, 1.0))));
    float facing = 0.2 + 0.8 * dot(normal, sunward) + (rough - 0.5) * 0.9;
    color *= light * clamp(facing, 0.14 - 0.12 * min(sunward.z, 0.0), 1.0) + skyAndGround(vec3(0.0, dot(normal, upward.xyz), 0.0)) * (1.9 + 0.8 * rough);
#elif defined(SHREDS)
    // A lump as it leaves the tread. Then it tears, and only strings are left.
    vec2 own = life.y * vec2(7.3, 3.1), spot = corner * vec2(0.12, 0.055 * upward.w) + own;
    float grain = texture(noisePicture, spot).g, thick = texture(noisePicture, spot * 1.3 + own.yx).r;
    float within = grain * 0.75 + thick * 0.95 - middle * middle * 0.55 - 0.52 - 0.62 * sqrt(life.x) - (1.0 - alpha) * 0.5;
    alpha = smoothstep(0.0, max(0.1, fwidth(within)), within) * smoothstep(1.0, 0.8, middle);
    // Rough all over: bright where it faces the sun.
    float facing = grain - texture(noisePicture, spot + sunward.xy * 0.006).g;
    color *= light * (0.8 + 1.1 * clamp(within * 1.8, 0.0, 1.0)) * clamp(0.95 + 2.6 * facing, 0.4, 1.9) * (1.0 - min(sunward.z, 0.0));
#elif defined(CLOD) && QUALITY >= 1
    // A torn crumb: no two sides alike, and lit on the sun's side.
    vec2 own = life.y * vec2(5.7, 9.1);
    float lump = texture(noisePicture, corner * 0.17 + own).r, within = 0.66 - middle + (lump - 0.5) * 1.1;
    alpha *= smoothstep(0.0, max(0.08, fwidth(middle)), within);
    float facing = lump - texture(noisePicture, (corner + sunward.xy * 0.3) * 0.17 + own).r + dot(corner, sunward.xy) * 0.4;
    color *= light * 2.3 * clamp(0.6 + 0.4 * sqrt(clamp(within, 0.0, 1.0)) + 1.3 * facing, 0.25, 1.8);
#elif defined(CLOD)
    // A crumbling ball: light from above and from the sun's side, rough, and smooth at its rim however few pixels it has.
    vec4 lump = texture(noisePicture, corner * 0.11 + life.y * vec2(5.7, 9.1));
    float within = 0.74 - middle + (lump.r - 0.5) * 0.9;
    alpha *= smoothstep(0.0, max(0.08, fwidth(middle)), within);
    color *= light * 2.3 * (0.35 + 0.7 * sqrt(clamp(within, 0.0, 1.0)) + 0.5 * lump.g) * (0.8 + 0.4 * corner.y);
#elif defined(SHARD)
    // A torn wedge with a fold down its length, its tip somewhere else each time.
    float along = corner.y * 0.5 + 0.5, across = corner.x - (fract(life.y * 13.0) - 0.5) * 1.4 * along;
    float torn = texture(noisePicture, corner * 0.2 + life.y * vec2(5.7, 9.1)).r - 0.5;
    alpha *= step(abs(across), (1.0 - along) * mix(0.35, 0.9, life.y) + torn * 0.25) * step(abs(corner.x) * 0.3, along + torn * 0.3);
    color *= light * (across > 0.0 ? 2.1 : 0.9);
#else
    color *= light * 1.7;
#endif
#if defined(SOFT) && (defined(CLOUD) || defined(FLAME))
    // Fades where it cuts the ground or the truck, instead of showing its flat edge.
    float depth = texelFetch(depthPicture, ivec2(gl_FragCoord.xy), 0).r, near = picture.z, far = cameraForward.w;
    float behind = near * far / (far - depth * (far - near)) - near * far / (far - gl_FragCoord.z * (far - near));
    alpha *= clamp(behind / (life.z * 0.35), 0.0, 1.0);
#endif
#ifdef GLOWING
    fragment = vec4(finish(color, 1.0).rgb * alpha, alpha * 0.2);
#else
    vec4 result = finish(addHaze(color, worldPosition), 1.0);
    fragment = vec4(result.rgb * alpha, alpha);
#endif
}
#endif
