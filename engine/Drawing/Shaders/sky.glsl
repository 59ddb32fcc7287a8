// The sky as a function of the direction. It is drawn into the sides of a cube once, then read from there.

#include "full-screen.glsl"

#ifdef FRAGMENT
uniform vec4 _SkyHigh, _SkyLow, _Ground, _Cloud; // linear light; _Cloud.a: how much of the sky is covered
uniform vec4 _SunDirection, _SunLight;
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

vec3 sky(vec3 way)
{
    float sun = max(dot(way, _SunDirection.xyz), 0.0);
    float height = max(way.y, 0.0);
    vec3 light = mix(_SkyLow.rgb, _SkyHigh.rgb, 1.0 - exp(-height * 2.8));
    // Towards the sun the air glows, most of all near the horizon.
    light += _SunLight.rgb * (0.05 * pow(sun, 6.0) * exp(-height * 2.0) + 0.09 * pow(sun, 60.0));

    // Thin clouds, drawn out by the wind; flat ones far away lie closer together.
    vec2 plane = way.xz / (height + 0.09);
    float shape = clouds(plane * vec2(0.55, 1.5) + clouds(plane * 0.6) * 0.9);
    float edge = 1.0 - _Cloud.a * 0.95;
    float cover = smoothstep(edge * 0.72, edge * 0.72 + 0.34, shape) * smoothstep(0.0, 0.12, way.y);
    vec3 cloud = _Cloud.rgb * (0.75 + 0.25 * smoothstep(0.3, 0.8, shape)) + _SunLight.rgb * 0.12 * pow(sun, 10.0);
    light = mix(light, cloud, cover * 0.85);

    // A soft line at the horizon: haze lies there.
    return mix(light, _Ground.rgb, smoothstep(0.0, -0.05, way.y));
}

void main()
{
    vec2 side = uv * 2.0 - 1.0;
    fragment = vec4(sky(normalize(_Forward + _Right * side.x + _Up * side.y)), 1.0);
}
#endif
