// One step of the waves, or their slopes as a picture of normals.

#include "full-screen.glsl"

#ifdef FRAGMENT
#include "water-heights.glsl"

uniform sampler2D _MainTex, _PreviousTex;
uniform vec4 _Parameters = vec4(0.6714, -0.9955, 0.3310, 0.0);
uniform float _Damping = 0.95, _Fade = 1.0, _MaxDepth = 1.0;

out vec4 fragment;

float heightAt(vec2 offset)
{
    vec2 size = vec2(textureSize(_MainTex, 0));
    vec2 place = clamp(floor(uv * size) + offset, vec2(0.0), size - 1.0);
    return readHeight(texelFetch(_MainTex, ivec2(place), 0));
}

void main()
{
    float around = heightAt(vec2(1.0, 0.0)) + heightAt(vec2(-1.0, 0.0)) + heightAt(vec2(0.0, 1.0)) + heightAt(vec2(0.0, -1.0));
#ifdef NORMALS
    vec2 slope = vec2(heightAt(vec2(1.0, 0.0)) - heightAt(vec2(-1.0, 0.0)), heightAt(vec2(0.0, 1.0)) - heightAt(vec2(0.0, -1.0)));
    fragment = vec4(normalize(vec3(-slope * _Fade * 2.5, 1.0)) * 0.5 + 0.5, 1.0);
#else
    float former = readHeight(texelFetch(_PreviousTex, ivec2(uv * vec2(textureSize(_PreviousTex, 0))), 0));
    float next = _Parameters.x * heightAt(vec2(0.0)) + _Parameters.y * former + _Parameters.z * around;
    fragment = writeHeight(next * mix(1.0, _Damping, 0.25) * _Fade);
#endif
}
#endif
