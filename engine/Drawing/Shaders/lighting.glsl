// Light on surfaces: sun with shadows, sky and ground, reflections, lamps, haze.

#include "air.glsl"
#include "colors.glsl"

uniform sampler2DShadow sunShadow;
uniform samplerCube reflectionPicture;

struct Surface
{
    vec3 color;      // in linear light
    vec3 normal;
    float roughness; // 0 is a mirror, 1 chalk
    float metal;
    float coat;      // clear lacquer over the rest
    float openness;  // how much of the sky reaches it
    vec3 glow;
};

#ifdef FRAGMENT
// Tilts a normal as if the surface were raised by a height in metres, judging by how that changes between neighbouring pixels.
vec3 raise(vec3 normal, vec3 position, float height)
{
    vec3 right = dFdx(position), up = dFdy(position);
    vec3 a = cross(up, normal), b = cross(normal, right);
    float size = dot(right, a);
    vec3 slope = sign(size) * (dFdx(height) * a + dFdy(height) * b);
    return normalize(max(abs(size), 1e-9) * normal - slope);
}

// Roughens a surface whose normal changes fast within a pixel, where a sharp highlight would sparkle.
float calm(float roughness, vec3 normal)
{
    vec3 x = dFdx(normal), y = dFdy(normal);
    return sqrt(min(roughness * roughness + min(dot(x, x) + dot(y, y), 0.35) * 0.6, 1.0));
}
#endif

// A map holds the near shadows on its left half and the far ones on its right half.
float readShadow(vec3 place)
{
#if SHADOWS == 2 && QUALITY >= 3
    // The mean of 6 x 6 pixels, the nearest ones counting most. Each read mixes two by two of them, by where it lies between them.
    vec2 texel = shadowInfo.z * vec2(1.0, 2.0), corner = floor(place.xy / texel - 0.5), part = place.xy / texel - 0.5 - corner;
    vec3 weightX = vec3(3.0 - 2.0 * part.x, 5.0, 1.0 + 2.0 * part.x), weightY = vec3(3.0 - 2.0 * part.y, 5.0, 1.0 + 2.0 * part.y);
    vec3 x = (corner.x + vec3(-1.5, 0.5, 2.5) + vec3(2.0 - part.x, 2.0 + part.x, part.x) / weightX) * texel.x;
    vec3 y = (corner.y + vec3(-1.5, 0.5, 2.5) + vec3(2.0 - part.y, 2.0 + part.y, part.y) / weightY) * texel.y;
    float sum = 0.0;
    for (int i = 0; i < 3; i++)
        for (int j = 0; j < 3; j++)
            sum += texture(sunShadow, vec3(x[i], y[j], place.z)) * weightX[i] * weightY[j];
    return sum / 81.0;
#elif SHADOWS == 2 && QUALITY >= 1
    float texel = shadowInfo.z;
    float sum = 0.0;
    const int reach = QUALITY >= 2 ? 1 : 0;
    for (int x = -reach; x <= reach; x++)
        for (int y = -reach; y <= reach; y++)
            sum += texture(sunShadow, place + vec3(float(x) * texel, float(y) * texel * 2.0, 0.0)) * float((1 + reach - abs(x)) * (1 + reach - abs(y)));
    return sum / float((reach + 1) * (reach + 1) * (reach + 1) * (reach + 1));
#else
    return texture(sunShadow, place);
#endif
}

#if QUALITY >= 1
// Finds a place in the finest half of the map that holds it, and turns a way in the world into one on that half. False if neither holds it.
bool findOnShadow(vec3 position, vec3 normal, inout vec3 way, out vec3 place)
{
    place = placeOnShadow(sunShadowNear, shadowInfo.x, position, normal);
    vec2 edge = abs(place.xy - vec2(0.25, 0.5)) * vec2(4.0, 2.0);
    if (max(edge.x, edge.y) <= 0.97)
    {
        way = mat3(sunShadowNear) * way;
        return true;
    }
    place = placeOnShadow(sunShadowFar, shadowInfo.y, position, normal);
    way = mat3(sunShadowFar) * way;
    edge = abs(place.xy - vec2(0.75, 0.5)) * vec2(4.0, 2.0);
    return max(edge.x, edge.y) <= 0.99;
}
#endif

float sunReaches(vec3 position, vec3 normal)
{
#if SHADOWS == 0
    return 1.0;
#elif QUALITY == 0
    // The lowest quality has only one map.
#ifndef AIR_FROM_VERTEX
    vec3 onShadow = placeOnShadow(sunShadowNear, shadowInfo.x, position, normal);
#endif
    vec2 edge = abs(onShadow.xy - 0.5);
    return max(edge.x, edge.y) > 0.49 ? 1.0 : texture(sunShadow, onShadow);
#else
    vec3 place, way = vec3(0.0);
    return findOnShadow(position, normal, way, place) ? mix(1.0, readShadow(place), sunLight.w) : 1.0;
#endif
}

#ifdef BODY_SHADE
uniform sampler2DShadow bodyShadow;
#endif

// The share of the sky that trucks leave open above a place.
float bodiesLeave(vec3 position, vec3 normal)
{
#ifdef BODY_SHADE
    vec3 place = (bodyShade * vec4(position + normal * 0.25 + vec3(0.0, 0.15, 0.0), 1.0)).xyz;
    vec2 edge = abs(place.xy - 0.5);
    if (max(edge.x, edge.y) > 0.46) return 1.0;
    float sum = 0.0;
    for (int x = 0; x < 4; x++)
        for (int y = 0; y < 4; y++)
            sum += texture(bodyShadow, place + vec3((vec2(x, y) - 1.5) * 0.0095, 0.0));
    return 0.22 + 0.78 * sum / 16.0;
#else
    return 1.0;
#endif
}

// The highlight of a light: the share that a rough surface throws towards the viewer.
float highlight(vec3 normal, vec3 toLight, vec3 toViewer, float roughness)
{
    vec3 middle = normalize(toLight + toViewer);
    float a = roughness * roughness;
    float a2 = a * a;
    float n = clamp(dot(normal, middle), 0.0, 1.0);
    float d = n * n * (a2 - 1.0) + 1.0;
    float l = clamp(dot(toLight, middle), 0.1, 1.0);
    return a2 / (d * d * (l * l) * (roughness * 4.0 + 2.0) * 3.1416);
}

// The sun in clear lacquer: a small bright disc, or flat panels would flash white all over. A pixel that holds a whole edge mirrors
// the sun in a little of it only. Lit in full, it would be one of a row of white dots.
float sunInLacquer(vec3 normal, vec3 toViewer, float bend)
{
    vec3 off = cross(normal, normalize(sunDirection.xyz + toViewer));
    float size = 0.00006 + 0.5 * bend;
    return min(0.0033 / size, 9.0) * exp(-dot(off, off) / size);
}

vec3 skyAndGround(vec3 normal)
{
    return mix(groundLight.rgb, skyLight.rgb, normal.y * 0.5 + 0.5);
}

// The same for a partly hidden surface: the sky is covered, while the lit ground around still shines in from the side.
vec3 skyAndGround(vec3 normal, float openness)
{
    float up = normal.y * 0.5 + 0.5;
    return groundLight.rgb * ((1.0 - up) * sqrt(openness)) + skyLight.rgb * (up * openness);
}

// In a room, mirrored things are near: follows the line of sight to the wall, and returns its direction from where the reflection picture was taken.
vec3 throughRoom(vec3 position, vec3 direction)
{
    if (roomLow.w < 0.5) return direction;
    vec3 walls = max((roomLow.xyz - position) / direction, (roomHigh.xyz - position) / direction);
    return position + direction * max(min(walls.x, min(walls.y, walls.z)), 0.0) - mirrorPoint.xyz;
}

vec3 reflected(vec3 direction, float roughness)
{
#if QUALITY == 0
    // Sky above, ground below, and the horizon between them as sharp as the surface.
    float blur = roughness + 0.03;
    return mix(groundLight.rgb * 1.5, skyLight.rgb * (1.15 - 0.3 * direction.y), clamp(direction.y / blur * 0.5 + 0.5, 0.0, 1.0));
#else
    return textureLod(reflectionPicture, direction, sqrt(roughness) * picture.y).rgb;
#endif
}

#ifdef LAMPS
#ifdef LAMP_SHADOWS
uniform sampler2DShadow lampShadow;
#endif
uniform int lampCount;
uniform ivec2 lampNumbers; // four numbers of a byte in each

void addLamps(Surface s, vec3 position, vec3 toViewer, vec3 reflectance, inout vec3 diffuse, inout vec3 shine)
{
    int i = 0; // there is at least one; checked at the end, or a software driver would pay for one more round
    do
    {
        Lamp lamp = lamps[((i < 4 ? lampNumbers.x : lampNumbers.y) >> ((i & 3) * 8)) & 255];
        vec3 way = lamp.position.xyz - position;
        float distance2 = dot(way, way);
        vec3 toLight = way * inversesqrt(distance2);
        float reach = distance2 * lamp.position.w * lamp.position.w;
        float fade = clamp(1.0 - reach * reach, 0.0, 1.0);
        float cone = lamp.direction.w;
        fade *= fade * smoothstep(cone, cone + (1.0 - cone) * 0.35, dot(-toLight, lamp.direction.xyz) + (cone < -0.99 ? 2.0 : 0.0));
#ifdef LAMP_SHADOWS
        if (lamp.light.w >= 0.0 && fade > 0.0)
        {
            vec4 place = lampShadows[int(lamp.light.w)] * vec4(position + s.normal * 0.03, 1.0);
            // Beyond its quarter of the map a lamp casts no shadows.
            vec2 inside = abs(place.xy / place.w - vec2(mod(lamp.light.w, 2.0), floor(lamp.light.w * 0.5)) * 0.5 - 0.25);
            if (place.w > 0.0 && max(inside.x, inside.y) < 0.249) fade *= texture(lampShadow, place.xyz / place.w - vec3(0.0, 0.0, 0.0004));
        }
#endif
        vec3 light = lamp.light.rgb * fade / max(distance2, 0.01) * clamp(dot(s.normal, toLight), 0.0, 1.0);
        diffuse += light;
        shine += light * reflectance * min(highlight(s.normal, toLight, toViewer, max(s.roughness, 0.08)), 40.0);
        if (s.coat > 0.0) shine += light * s.coat * 0.04 * min(highlight(s.normal, toLight, toViewer, 0.16), 120.0);
    } while (++i < lampCount);
}
#endif

// The share of the sun that a surface's own relief lets through.
float reliefLeaves = 1.0;

#if QUALITY == 0 && defined(MATT)
// Earth, wood and leaves hardly shine; here they don't at all.
vec3 lightSurface(Surface s, vec3 position)
{
    float sunlit = clamp(dot(s.normal, sunDirection.xyz), 0.0, 1.0) * sunReaches(position, s.normal);
    vec3 diffuse = sunLight.rgb * sunlit + skyAndGround(s.normal) * s.openness, shine = vec3(0.0);
#ifdef LAMPS
    addLamps(s, position, s.normal, vec3(0.0), diffuse, shine);
#endif
    return s.color * diffuse + s.glow;
}
#else
vec3 lightSurface(Surface s, vec3 position)
{
    vec3 toViewer = normalize(cameraPosition.xyz - position);
    float bend = 0.0; // the square of how far the surface turns within a pixel
#ifdef FRAGMENT
    vec3 bendRight = dFdx(s.normal), bendUp = dFdy(s.normal);
    bend = dot(bendRight, bendRight) + dot(bendUp, bendUp);
#endif
    float facing = clamp(dot(s.normal, toViewer), 0.0, 1.0);
    float grazing = 1.0 - facing;
    float grazing5 = grazing * grazing;
    grazing5 *= grazing5 * grazing;

    float sunlit = clamp(dot(s.normal, sunDirection.xyz), 0.0, 1.0);
    // Where the sun only grazes, a map can't tell light from shadow: the last of the light goes early.
    sunlit *= min(sunlit * 5.0, 1.0);
    if (sunlit > 0.0) sunlit *= sunReaches(position, s.normal) * reliefLeaves;
    vec3 sun = sunLight.rgb * sunlit;

    s.openness *= bodiesLeave(position, s.normal);
    vec3 reflectance = mix(vec3(0.04 - 0.03 * s.coat), s.color, s.metal); // under lacquer it is the lacquer that shines
    vec3 diffuse = sun + skyAndGround(s.normal, s.openness);
    vec3 shine = sun * reflectance * min(highlight(s.normal, sunDirection.xyz, toViewer, max(s.roughness, 0.08)), 40.0);
#ifdef LAMPS
    addLamps(s, position, toViewer, reflectance, diffuse, shine);
#endif

    vec3 mirror = reflect(-toViewer, s.normal);
    vec3 edge = reflectance + (max(vec3(1.0 - s.roughness), reflectance) - reflectance) * grazing5 * (1.0 - s.coat);
    vec3 seen = throughRoom(position, mirror);
    vec3 result = s.color * (1.0 - s.metal) * diffuse + shine + reflected(seen, s.roughness) * edge * s.openness;
    if (s.coat > 0.0)
    {
        // More than real lacquer gives, and with more contrast: a bright sky and lamps stand out, while dull ground leaves the colour deep.
        float share = (0.1 + 0.22 * grazing * grazing + 0.6 * grazing5) * s.coat;
        vec3 mirrored = reflected(seen, 0.003 + min(sqrt(bend), 1.0));
        bool isOutside = roomLow.w < 0.5;
        mirrored *= clamp(dot(mirrored, vec3(0.6)), 0.3, isOutside ? 1.2 : 1.7);
        // Two bands of light, as from a photographer's screens: they run along every shoulder, also in a place that has little to mirror.
        // Under the open sky they are softer and weaker, or they would wash the colour out of every hood.
        float soft = isOutside ? 0.08 : 0.0;
        float bands = 1.7 - smoothstep(0.13 - soft, 0.17 + soft, abs(mirror.y - 0.3)) - 0.7 * smoothstep(0.06 - soft * 0.5, 0.09 + soft, abs(mirror.y - 0.72));
        mirrored += skyLight.rgb * bands * (2.6 + 1.6 * sin(mirror.x * 5.0 + mirror.z * 3.0)) * (isOutside ? 0.45 : 1.0);
        result = result * (1.0 - share) + mirrored * share * s.openness
            + sun * s.coat * sunInLacquer(s.normal, toViewer, bend);
    }
    return result + s.glow;
}
#endif

vec3 addHaze(vec3 light, vec3 position)
{
#ifdef HAZE
#ifndef AIR_FROM_VERTEX
    vec4 haze = hazeBefore(position);
#endif
    return mix(light, haze.rgb, haze.a);
#else
    return light;
#endif
}

// How much a surface mirrors what is on the screen, 0..1. Only the effects read it.
float mirroring = 0.0;

// The last step of every surface: light for the effects to come, or finished colours where there are none.
vec4 finish(vec3 light, float alpha)
{
#ifdef SCREEN_COLORS
    return vec4(develop(light * picture.x), alpha);
#else
    return vec4(min(light, 500.0), alpha * (1.0 - 0.5 * mirroring));
#endif
}
