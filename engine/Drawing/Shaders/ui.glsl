// Everything on screens: pictures, smooth shapes and letters, told apart by the kind of the vertex.

#include "colors.glsl"

#ifdef VERTEX
#define passed out
#else
#define passed in
#endif

passed vec2 uv;
passed vec4 color;
passed vec2 onCanvas;
flat passed vec4 shape; // half width, half height, corner radius, border width
flat passed vec2 kind;  // and softness

#ifdef VERTEX
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 vertexUv;
layout(location = 2) in vec4 vertexColor;
layout(location = 3) in vec4 vertexShape;
layout(location = 4) in vec2 vertexKind;

uniform mat4 objectToWorld; // from the canvas to the screen
uniform vec4 _Color = vec4(1.0);

void main()
{
    uv = vertexUv;
    color = vertexColor * vec4(toSrgb(_Color.rgb), _Color.a);
    onCanvas = position.xy;
    shape = vertexShape;
    kind = vertexKind;
    gl_Position = objectToWorld * vec4(position, 1.0);
}
#endif

#ifdef FRAGMENT

uniform sampler2D _MainTex;
uniform sampler2D glyphs;
uniform vec2 _ScreenSize = vec2(1.0);
uniform vec2 _PictureSize = vec2(1.0); // in its own pixels: a weak machine holds a smaller copy
uniform vec4 _ClipRect = vec4(-1e9, -1e9, 1e9, 1e9); // lower left, upper right

out vec4 fragment;

#ifdef DECAL_MODES
#include "decal-modes.glsl"
#if defined(MODE_GRAY)
const int MODE = GRAY;
#elif defined(MODE_SOLID)
const int MODE = SOLID;
#elif defined(MODE_OUTLINE)
const int MODE = OUTLINE;
#elif defined(MODE_OUTLINE_REVERSED)
const int MODE = OUTLINE_REVERSED;
#elif defined(MODE_GLOW)
const int MODE = GLOW;
#elif defined(MODE_PATTERN)
const int MODE = PATTERN;
#elif defined(MODE_PATTERN_GRAY)
const int MODE = PATTERN_GRAY;
#else
const int MODE = 0;
#endif
#endif

const float GLYPH_REACH = 6.0; // pixels of the atlas from the outline to black or white

// How much of the pixel lies inside, from the distance to the edge in the units of the shape.
float coverage(float inside, float softness)
{
    float pixel = max(length(vec2(dFdx(inside), dFdy(inside))), 1e-5);
    return clamp(inside / pixel + 0.5, 0.0, 1.0) * step(softness, 0.0) + step(1e-5, softness) * smoothstep(-softness, softness, inside);
}

float shapeCoverage()
{
    vec2 beyond = abs(uv) - shape.xy + shape.z;
    float inside = shape.z - length(max(beyond, 0.0)) - min(max(beyond.x, beyond.y), 0.0);
    float all = coverage(inside, kind.y);
    return shape.w > 0.0 ? all - coverage(inside - shape.w, kind.y) : all;
}

float glyphCoverage()
{
    float inside = (texture(glyphs, uv / vec2(textureSize(glyphs, 0))).r * 2.0 - 1.0) * GLYPH_REACH + kind.y;
    vec2 along = dFdx(uv), across = dFdy(uv);
    float pixel = sqrt(max(abs(along.x * across.y - along.y * across.x), 1e-8)); // size of a screen pixel in the atlas
    return clamp(inside / pixel + 0.5, 0.0, 1.0);
}

void main()
{
    if (any(lessThan(onCanvas, _ClipRect.xy)) || any(greaterThan(onCanvas, _ClipRect.zw))) discard;
    vec4 result = color;
#ifdef PICTURE_ALONE
    vec4 picture = texture(_MainTex, kind.x > 4.5 ? gl_FragCoord.xy / _ScreenSize : uv);
    // What a camera drew over an empty background is already multiplied by its alpha.
    result *= vec4(picture.rgb / max(picture.a, 1e-3), kind.x > 4.5 ? 1.0 : picture.a);
#else
    if (kind.x > 2.5) result.a *= glyphCoverage();
    else if (kind.x > 1.5) result.a *= shapeCoverage();
#if defined(DECAL_MODES)
    else result = decalColor(_MainTex, kind.x > 0.5 ? uv : uv / _PictureSize, color, MODE);
#elif !defined(NO_PICTURES) // most screens are drawn without any, and a software driver reads a texture for every pixel
    else result *= texture(_MainTex, kind.x > 0.5 ? uv : uv / _PictureSize);
#endif
#endif
#ifndef SCREEN_COLORS
    result.rgb = toLinear(result.rgb); // in the world, among surfaces that give light
#endif
    fragment = vec4(result.rgb * result.a, result.a);
}
#endif
