// Waves that the wind drives over water, in metres and seconds.

#include "noise.glsl"

// How far the surface leans at a place in the world. Waves shorter than the given length are left out: within a pixel they would only flicker.
vec2 wavesAt(vec2 place, float time, float shortest)
{
    // Different waves are the highest in each patch, so that no pattern repeats.
    float patches = texture(noisePicture, place * 0.031 + time * 0.002).r * 16.0;
    vec2 lean = vec2(0.0);
    float size = 1.4;
    for (int i = 0; i < 7; i++)
    {
        float heading = 0.6 + 1.3 * sin(float(i) * 2.4), turns = 6.2832 / size;
        vec2 along = vec2(cos(heading), sin(heading));
        float phase = dot(place, along) * turns - time * sqrt(turns) * 1.9, height = 1.0 + 0.8 * sin(patches + float(i) * 2.1);
        // Crests are sharp and troughs wide.
        vec2 wave = along * (cos(phase) * exp(sin(phase) - 1.0) * height * smoothstep(1.0, 3.0, size / shortest));
        lean += wave * 0.08;
        place += wave * (size * 0.11); // long waves carry the short ones
        size *= 0.7;
    }
    return lean;
}
