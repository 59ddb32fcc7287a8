// The traces of use on a truck: scratches and mud. They lie over paint and decals alike, even over a decal that is still being placed.
// Needs ownPosition and ownNormal, those of the mesh.

#include "noise.glsl"

// The skin of a decal.
const float FOIL_COAT = 0.8, FOIL_ROUGHNESS = 0.4;

uniform vec4 _FirstCoat = vec4(0.0); // paint under the paint; alpha 0 for none
uniform float _MudCoverage = 0.0;

void findNoise(out vec4 noise, out vec4 fine)
{
    vec3 spot = ownPosition + _FirstCoat.rgb * 5.0; // no two models wear alike
    noise = noiseAt(spot, ownNormal, 0.55);
#if QUALITY == 0
    fine = noise.grba; // one lookup has to do
#else
    fine = noiseAt(spot, ownNormal, 2.3);
#endif
}

float opennessAt() { return vertexColor.a < 0.004 ? 1.0 : vertexColor.a; } // cleared colours say nothing about light

float scratchAt(vec4 noise, vec4 fine)
{
    float hurt = min(vertexColor.g * 1.25, 1.0) * 0.85; // even the worst place keeps flakes of its paint
    float scratch = smoothstep(1.0 - hurt, 1.25 - hurt, max(fine.b, noise.b)) * step(0.02, hurt);
    return max(scratch, smoothstep(0.0, 0.25, hurt + fine.r * 0.5 + noise.r * 0.5 - 1.25));
}

// Returns how thick the mud lies; below 0 there is only dust. On running gear it sits in corners and on what faces up.
float mudAt(vec4 noise, vec4 fine, vec3 normal, float openness, out float cover, out float film)
{
    float everywhere = _MudCoverage * (0.75 + 0.3 * normal.y + 0.35 * (1.0 - openness));
    everywhere *= mix(1.0, 0.3, smoothstep(1.6, 3.1, ownPosition.y)); // it comes from the wheels; panels are modelled from the ground up
    float mud = max(vertexColor.r * 1.15, everywhere);
    float height = mud * 1.25 - 0.1 - (noise.r * 0.65 + fine.r * 0.25 + noise.a * 0.15);
    cover = smoothstep(0.0, 0.1, height) * step(0.02, mud);
    film = smoothstep(-0.55, 0.05, height) * min(mud * 3.0, 1.0) * 0.45; // dust around it
    return height;
}
