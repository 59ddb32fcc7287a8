// One tile of ready-made noise for everything that must not look even. Red: soft clouds; green: fine grain;
// blue: scratches; alpha: pebbles.

uniform sampler2D noisePicture;

// Lays noise on a body of any shape without texture coordinates: from the sides, from above and from the front, each where
// the surface faces that way.
vec4 noiseAt(vec3 place, vec3 normal, float size)
{
    vec3 share = normal * normal;
    share *= share;
    share /= share.x + share.y + share.z;
    place *= size;
#if QUALITY >= 2
    return texture(noisePicture, place.zy) * share.x + texture(noisePicture, place.xz) * share.y + texture(noisePicture, place.xy + 0.37) * share.z;
#elif QUALITY == 1
    return mix(texture(noisePicture, vec2(place.x + place.z, place.y)), texture(noisePicture, place.xz), share.y);
#else
    return texture(noisePicture, share.y > 0.5 ? place.xz : vec2(place.x + place.z, place.y));
#endif
}
