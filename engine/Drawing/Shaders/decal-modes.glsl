// The ways in which a decal's picture can be coloured. All colours here are sRGB, as in the picture.

uniform float _Outline = 0.0, _Brightness = 1.0, _Glow = 1.0;

float grayOf(vec3 color) { return dot(color, vec3(0.299, 0.587, 0.114)); }

// How much of the picture lies within a distance, in shares of its width.
float spread(sampler2D picture, vec2 place, float distance)
{
    float most = 0.0;
    for (int i = 0; i < 8; i++)
    {
        float angle = float(i) * 0.7853982;
        most = max(most, texture(picture, place + vec2(cos(angle), sin(angle)) * distance).a);
    }
    return most;
}

vec4 decalColor(sampler2D picture, vec2 place, vec4 tint)
{
#if defined(MODE_PATTERN) || defined(MODE_PATTERN_GRAY)
    // The jump from one repetition to the next must not count as a change of size.
    vec4 texel = textureGrad(picture, fract(place * 4.0), dFdx(place) * 4.0, dFdy(place) * 4.0);
#else
    vec4 texel = texture(picture, place);
#endif
#if defined(MODE_GRAY) || defined(MODE_PATTERN_GRAY)
    texel.rgb = vec3(grayOf(texel.rgb)) * tint.rgb;
#elif defined(MODE_SOLID)
    texel.rgb = tint.rgb;
#elif defined(MODE_OUTLINE)
    float line = max(spread(picture, place, 0.005 + _Outline * 0.04), texel.a);
    texel = vec4(mix(tint.rgb, texel.rgb, texel.a), line);
#elif defined(MODE_OUTLINE_REVERSED)
    float line = max(spread(picture, place, 0.005 + _Outline * 0.04), texel.a);
    texel = vec4(tint.rgb, line * (1.0 - texel.a));
#elif defined(MODE_GLOW)
    float halo = 0.0;
    for (int ring = 1; ring <= 3; ring++) halo += spread(picture, place, float(ring) * 0.022 * _Glow) * 0.25;
    texel = vec4(mix(tint.rgb, texel.rgb, texel.a), max(texel.a, halo));
#else
    texel.rgb *= tint.rgb;
#endif
    return vec4(texel.rgb * _Brightness, texel.a * tint.a);
}
