// A shaft of light in dusty air: the outside of a cone whose rim fades, so that it has no edge.
//
// vertex colour  alpha: how much of the light is left, from 1 at the lamp to 0

#include "surface.glsl"

#ifdef VERTEX
void main()
{
    uv = meshUv;
    placeVertex(meshPosition, meshNormal);
}
#endif

#ifdef FRAGMENT
#include "lighting.glsl"
#include "noise.glsl"

out vec4 fragment;

#ifdef DEPTH_ONLY
void main() { fragment = vec4(1.0); }
#else
void main()
{
    vec3 toViewer = cameraPosition.xyz - worldPosition;
    float away = length(toViewer), facing = clamp(dot(normalize(worldNormal), toViewer / away), 0.0, 1.0);
    float drift = cameraPosition.w * 0.012;
    float dust = texture(noisePicture, vec2(worldPosition.x + worldPosition.z, worldPosition.y) * 0.021 + drift).r;
    float strength = vertexColor.a * facing * facing * (0.45 + 1.1 * dust) * smoothstep(3.0, 20.0, away);
    fragment = vec4(toLinear(vertexColor.rgb) * strength * 0.75, 0.0);
}
#endif
#endif
