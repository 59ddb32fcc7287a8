// Finds the places that the camera sees, from the depth they were drawn with.

uniform sampler2D depthPicture;
uniform vec4 _Lens; // half width and height of the view one metre away; near and far plane
uniform vec4 _LensShift; // by how many halves of its size the picture is moved right and up

float distanceAt(vec2 place)
{
    float depth = texture(depthPicture, place).r;
    return _Lens.z * _Lens.w / (_Lens.w - depth * (_Lens.w - _Lens.z));
}

// A place in view space: x right, y up, z away from the camera.
vec3 placeAt(vec2 place)
{
    return vec3((place * 2.0 - 1.0 - _LensShift.xy) * _Lens.xy, 1.0) * distanceAt(place);
}

// Where a place in view space is on the screen, 0..1.
vec2 screenAt(vec3 place)
{
    return (place.xy / (place.z * _Lens.xy) + _LensShift.xy) * 0.5 + 0.5;
}

// A different number for each pixel, spread evenly among neighbours.
float dither(vec2 pixel)
{
    return fract(52.9829189 * fract(dot(pixel, vec2(0.06711056, 0.00583715))));
}
