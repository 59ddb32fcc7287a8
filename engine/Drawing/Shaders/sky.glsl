// The sky as a function of the direction. It is drawn into the sides of a cube once, then read from there.

#include "full-screen.glsl"

#ifdef FRAGMENT
uniform vec4 _SkyHigh, _SkyLow, _Ground, _Cloud; // linear light; _Cloud.a: how much of the sky is covered
uniform vec4 _SunDirection, _SunLight;
uniform float _Banks = 0.0;                       // how high heaped clouds stand round the horizon, from 0 to 1
uniform vec3 _Right, _Up, _Forward;              // of the side that is drawn

out vec4 fragment;

float hash(vec2 p)
{
    p = fract(p * vec2(123.34, 345.45));
    p += dot(p, p + 34.345);
    return fract(p.x * p.y);
}

float noise(vec2 p)
{
    vec2 cell = floor(p), f = fract(p);
    f = f * f * (3.0 - 2.0 * f);
    return mix(mix(hash(cell), hash(cell + vec2(1.0, 0.0)), f.x), mix(hash(cell + vec2(0.0, 1.0)), hash(cell + vec2(1.0, 1.0)), f.x), f.y);
}

float clouds(vec2 p)
{
    float sum = 0.0, weight = 0.5;
    for (int i = 0; i < 6; i++)
    {
        sum += noise(p) * weight;
        p = mat2(1.6, 1.2, -1.2, 1.6) * p + 7.3;
        weight *= 0.5;
    }
    return sum;
}

float hash(vec3 p)
{
    p = fract(p * vec3(123.34, 345.45, 267.19));
    p += dot(p, p.yzx + 34.345);
    return fract((p.x + p.y) * p.z);
}

float noise(vec3 p)
{
    vec3 cell = floor(p), f = fract(p);
    f = f * f * (3.0 - 2.0 * f);
    const vec2 next = vec2(0.0, 1.0);
    vec4 low = vec4(hash(cell), hash(cell + next.yxx), hash(cell + next.xyx), hash(cell + next.yyx));
    vec4 high = vec4(hash(cell + next.xxy), hash(cell + next.yxy), hash(cell + next.xyy), hash(cell + next.yyy));
    vec4 both = mix(low, high, f.z);
    return mix(mix(both.x, both.y, f.x), mix(both.z, both.w, f.x), f.y);
}

// Heaped clouds like cauliflowers on a flat base, as thick as the result is above 0. They stand all round the horizon, in groups.
float heaped(vec3 way)
{
    vec3 p = vec3(way.x, way.y * 2.1, way.z) * 3.3 + 11.0;
    float sum = 0.0, weight = 0.5;
    for (int i = 0; i < 6; i++)
    {
        float fold = abs(noise(p) * 2.0 - 1.0);
        sum += (i < 2 ? noise(p + 3.7) : 1.0 - fold) * weight;
        p = p.zxy * 2.07 + 5.1;
        weight *= 0.48;
    }
    float group = noise(vec3(way.x, 0.0, way.z) * 1.9 + 4.2);
    float top = 0.04 + 0.75 * _Banks * group * group * group; // how high they reach here
    return sum - 0.45 - 0.4 * smoothstep(top * 0.4, top + 0.07, way.y) - 0.3 * smoothstep(0.03, 0.01, way.y) + 0.3 * (group - 0.5);
}

vec3 sky(vec3 way)
{
    float sun = max(dot(way, _SunDirection.xyz), 0.0);
    float height = max(way.y, 0.0);
    vec3 light = mix(_SkyLow.rgb, _SkyHigh.rgb, 1.0 - exp(-height * 2.8));
    // Towards the sun the air glows, most of all near the horizon.
    light += _SunLight.rgb * (0.05 * pow(sun, 6.0) * exp(-height * 2.0) + 0.09 * pow(sun, 60.0));

    // Thin clouds, drawn out by the wind; flat ones far away lie closer together.
    vec2 plane = way.xz / (height + 0.09);
    vec2 towardsSun = normalize(_SunDirection.xz + 0.001) * 0.22;
    float shape = clouds(plane * vec2(0.55, 1.5) + clouds(plane * 0.6) * 0.9);
    float nearSun = clouds((plane + towardsSun) * vec2(0.55, 1.5) + clouds((plane + towardsSun) * 0.6) * 0.9);
    float edge = 1.0 - _Cloud.a * 0.95;
    float cover = smoothstep(edge * 0.72, edge * 0.72 + 0.34, shape) * smoothstep(0.0, 0.12, way.y);
    // What the sun reaches first is bright, and the thick of a closed sky is dark.
    float lit = clamp(0.5 + (shape - nearSun) * 2.6, 0.0, 1.0);
    vec3 cloud = _Cloud.rgb * mix(0.62, 1.12, lit) * (1.0 - 0.3 * _Cloud.a * smoothstep(0.45, 0.8, shape)) + _SunLight.rgb * 0.12 * pow(sun, 10.0);
    light = mix(light, cloud, cover * 0.88);

    // Towers of cloud behind the hills, with the sun on one flank.
    if (_Banks > 0.0 && way.y > 0.0 && way.y < 0.6)
    {
        float thick = heaped(way), sunwards = heaped(normalize(way + _SunDirection.xyz * 0.045 + vec3(0.0, 0.012, 0.0)));
        float flank = clamp(0.42 + (thick - sunwards) * 4.5, 0.0, 1.0);
        vec3 shaded = mix(light, _Cloud.rgb * 0.62, 0.55), sunlit = _Cloud.rgb * 1.12 + _SunLight.rgb * (0.08 + 0.16 * pow(sun, 6.0));
        // Seen through so much air they pale towards their foot.
        vec3 heap = mix(mix(shaded, sunlit, flank), light, 0.25 + 0.5 * exp(-way.y * 14.0));
        light = mix(light, heap, smoothstep(0.0, 0.075, thick));
    }

    // A soft line at the horizon: haze lies there.
    return mix(light, _Ground.rgb, smoothstep(0.0, -0.05, way.y));
}

void main()
{
    vec2 side = uv * 2.0 - 1.0;
    fragment = vec4(sky(normalize(_Forward + _Right * side.x + _Up * side.y)), 1.0);
}
#endif
